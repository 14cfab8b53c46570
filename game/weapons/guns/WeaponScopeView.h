// Swaps a rifle's model for the one shown behind its scope, and fades in the scope's dark rim.
#pragma once
#include "engine/render/MeshRenderer.h"

class WeaponScopeView : public Component {
    COMPONENT(WeaponScopeView, Component)
public:
    Ref<SceneObject> DefaultModel, ScopedModel;
    Ref<MeshRenderer> ScopeMaskRenderer;
    std::string MaskStrengthProperty = "_Strength";  // of its material
    float MaskFadeTime = 0.2f;                       // seconds

    void Initialize();
    void EnterScopeView() { ShowScoped(true); }
    void ExitScopeView() { ShowScoped(false); }
    void ShowScopeMask();
    void HideScopeMask();
    void StopScopeMaskFadeCor() { StopRoutine(_fade); }
    void SetScopeMaskStrength(float strength);  // 0: invisible, 1: dark

private:
    void ShowScoped(bool scoped);
    Routine FadeIn();

    float _scopeMaskStrength = 0;
    RoutineHandle _fade;
};
