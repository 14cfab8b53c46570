// Static scenery made of many small meshes becomes one mesh, which costs one draw.
#pragma once
#include "engine/render/MeshRenderer.h"

class RuntimeBakedGroup : public Component {
    COMPONENT(RuntimeBakedGroup, Component)
public:
    enum class ActionWithTypes { Object, Renderer };

    // ---- The baked mesh
    ShadowModes ShadowCast = ShadowModes::Off;
    bool ShadowReceive = false;
    bool AddCollider = false;

    // ---- What it is made of
    bool DeleteSources = false;                           // else they are hidden
    ActionWithTypes SourcesAs = ActionWithTypes::Object;  // whole objects, or only their renderers
    bool DisableBake = false;
    std::vector<Ref<MeshRenderer>> BakeList;  // the first one's material is used for all

    bool IsBaked() const { return _isBaked; }
    void Bake();
    void RemoveMissings();  // drops list entries that no longer exist

private:
    void Retire(MeshRenderer&) const;

    bool _isBaked = false;
};
ENUM(RuntimeBakedGroup::ActionWithTypes, Object, Renderer)
