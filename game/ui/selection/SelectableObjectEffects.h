// Effects that show that an object is selected. Each follows the nearest SelectableObject above it.
#pragma once
#include "engine/render/MeshRenderer.h"
#include "game/ui/selection/SelectableObject.h"

class SelectableObjectEffectBase : public Component {
    COMPONENT(SelectableObjectEffectBase, Component)
public:
    Ref<SelectableObject> OwnerPart;
    bool AutoGetRendererOnAwake = false;  // uses all renderers on its own object
    std::vector<Ref<MeshRenderer>> Renderers;

    void OnCreated() override;

protected:
    virtual void OnSelect() {}
    virtual void OnDeselect() {}
    template <class Value>
    void Write(std::string_view name, Value value) const {
        for (const Ref<MeshRenderer>& renderer : Renderers)
            if (renderer) renderer->Overrides.Set(name, value);
    }
};

// Fades in a glow within a second.
class SelectableObjectEffect_Emission : public SelectableObjectEffectBase {
    COMPONENT(SelectableObjectEffect_Emission, SelectableObjectEffectBase)
public:
    Colour SelectedEmission{0.38f, 0.38f, 0.38f, 1}, DeselectedEmission{0, 0, 0, 1};

    virtual void SetEmission(bool selected);
    void OnFrame() override { Glow(1); }

protected:
    void OnSelect() override { SetEmission(true); }
    void OnDeselect() override { SetEmission(false); }
    void Glow(float speed);  // parts of the full glow per second

    bool _isSelected = false;

private:
    float _emissionPower = 0;
};

// Fades in at its own speed. While the object isn't selected, other code may colour the surface.
class SelectableObjectEffect_EmissionSmooth : public SelectableObjectEffect_Emission {
    COMPONENT(SelectableObjectEffect_EmissionSmooth, SelectableObjectEffect_Emission)
public:
    float EmissionFadeSpeed = 2;  // per second; the glow ends at once

    void SetEmission(bool selected) override;
    void OnFrame() override {
        if (_isSelected) Glow(EmissionFadeSpeed);
    }
};

class SelectableObjectEffect_Outline : public SelectableObjectEffectBase {
    COMPONENT(SelectableObjectEffect_Outline, SelectableObjectEffectBase)
public:
    void SetActive(bool active) { Write("_FresnelEnable", active ? 1.f : 0.f); }

protected:
    void OnSelect() override { SetActive(true); }
    void OnDeselect() override { SetActive(false); }
};
