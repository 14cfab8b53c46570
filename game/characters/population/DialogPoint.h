// A place where two people talk. Only one such point is open at a time.
#pragma once
#include "game/characters/population/PopulationUnit.h"

namespace BasePopulation {

class DialogPoint : public PopulationPoint {
    COMPONENT(DialogPoint, PopulationPoint)
public:
    bool Active = false;    // open; set by the controller
    int TalkRepeat = 2;     // how often each of them speaks
    int TalkAnimCount = 3;  // number of talking animations
    Ref<SceneObject> StayPoint1, StayPoint2;
    Hook<> DialogEndEvent;

    Ref<SceneObject> GetStayPoint() override { return TakeCount == 1 ? StayPoint1 : StayPoint2; }
    bool IsFree() const override { return Active && _isFree; }
    void Take() override;
    void Use(Ref<PopulationUnit>) override;
    void Free() override {}  // the point frees itself when the talk ends

    void OnEnabled() override;
    void OnDisabled() override;

private:
    Routine Talk();
    Routine Speak(Ref<PopulationUnit>);
    void End();

    int TakeCount = 0, UserCount = 0;  // how many have set out for it; how many have arrived
    Ref<PopulationUnit> Unit1, Unit2;
};

}  // namespace BasePopulation
