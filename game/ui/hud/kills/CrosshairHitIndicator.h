// A mark at the crosshair: the shot has hurt somebody.
#pragma once

class CrosshairHitIndicator : public Component {
    COMPONENT(CrosshairHitIndicator, Component)
public:
    Ref<SceneObject> Indicator;
    float Delay = 0.12f;  // seconds that it is seen, from the first hit

    void RaiseHit() { Activate(); }

    void OnCreated() override { Hide(); }
    void OnEnabled() override { StartRoutine(_hiding, HideAfterHits()); }
    void OnDisabled() override { Hide(); }

private:
    void Activate() { Indicator->SetActive(true); }
    void Hide() { Indicator->SetActive(false); }
    Routine HideAfterHits();

    RoutineHandle _hiding;
};
