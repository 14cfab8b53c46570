// A place where somebody picks up an object, studies it and puts it back. Events of his animation say when:
// "Take", "Down", "End".
#pragma once
#include "game/characters/population/PopulationUnit.h"

class AnimatorEventsListener;

namespace BasePopulation {

class ResearchPoint : public PopulationPoint {
    COMPONENT(ResearchPoint, PopulationPoint)
public:
    enum class HandType { Left, Right };

    Ref<SceneObject> ResearchObject;       // held by the first ItemConnectPoint in it
    Ref<SceneObject> ResearchObjectPoint;  // where it lies
    HandType UsageHand = HandType::Right;

    void Use(Ref<PopulationUnit>) override;

    void OnDisabled() override;

private:
    Routine Study();
    void OnEvent(std::string key);
    void TakeObject();
    void PutObjectDown();
    void Leave();

    Ref<PopulationUnit> _user;
    Ref<AnimatorEventsListener> _eventsListener;
    bool _researchEnd = false;
};
ENUM(ResearchPoint::HandType, Left, Right)

}  // namespace BasePopulation
