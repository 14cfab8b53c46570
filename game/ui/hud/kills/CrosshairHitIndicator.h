// A mark at the crosshair that shows that a shot has hurt its target.
#pragma once

class CrosshairHitIndicator : public Component {
    COMPONENT(CrosshairHitIndicator, Component)
public:
    Ref<SceneObject> Indicator;
    float Delay = 0.12f;  // seconds that the mark stays, from the first hit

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
