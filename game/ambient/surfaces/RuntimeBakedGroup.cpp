#include "game/ambient/surfaces/RuntimeBakedGroup.h"

#include "engine/physics/Collider.h"

DESCRIBE(RuntimeBakedGroup) {
    FIELDS(ShadowCast, ShadowReceive, AddCollider, DeleteSources, SourcesAs, DisableBake, BakeList);
    METHODS(Bake, RemoveMissings);
}

static Affine Undo(const Affine& place) {
    Vec3 start = InversePoint(place, {});
    auto axis = [&](Vec3 way) { return InversePoint(place, way) - start; };
    return {axis({1, 0, 0}), axis({0, 1, 0}), axis({0, 0, 1}), start};
}

void RuntimeBakedGroup::Bake() {
    if (DisableBake || _isBaked) return;
    std::vector<std::pair<MeshRef, Affine>> parts;
    std::vector<Ref<MeshRenderer>> sources;
    bool failed = false;
    for (auto& source : BakeList) {
        if (!source) continue;
        if (!source->Mesh) source->OnCreated();  // disabled objects don't have theirs yet
        if (!source->Mesh) {
            LogError(*source, "Cannot Read: {0}", source->Obj().Name);
            failed = true;
        }
        parts.emplace_back(source->Mesh, source->Obj().World());
        sources.push_back(source);
    }
    if (failed || parts.empty()) return;

    auto mesh = Merge(parts);
    SceneObject& baked = World::CreateAsleep("baked_" + Obj().Name);
    auto renderer = baked.AddComponent<MeshRenderer>();
    renderer->Material = sources[0]->Material;
    renderer->SetShadowMode(ShadowCast);
    renderer->ReceivesShadows = ShadowReceive;
    if (AddCollider) baked.AddComponent<MeshCollider>()->Mesh = TrianglesOf(*mesh);
    baked.SetParentKeepingWorld(&Obj());
    renderer->Mesh = Merge({{mesh, Undo(baked.World())}});  // a mirrored or stretched group would distort it
    baked.Wake();
    for (auto& source : sources) Retire(*source);
    _isBaked = true;
}

void RuntimeBakedGroup::Retire(MeshRenderer& source) const {
    bool isWhole = SourcesAs == ActionWithTypes::Object;
    if (DeleteSources && isWhole) World::Destroy(source.Obj());
    else if (DeleteSources) World::Destroy(source);
    else if (isWhole) source.Obj().SetActive(false);
    else source.SetEnabled(false);
}

void RuntimeBakedGroup::RemoveMissings() {
    std::vector<Ref<MeshRenderer>> there;
    for (size_t i = 0; i < BakeList.size(); ++i) {
        if (BakeList[i]) there.push_back(BakeList[i]);
        else LogInfo(*this, "Missing in BakeList {0} - index = {1}", Obj().Name, i);
    }
    BakeList = std::move(there);
}
