// A moment that begins when its actor, the player or a bot, takes cover in its shelter. It plays once.
#pragma once
#include "game/characters/cover/Shelter.h"
#include "game/levels/moments/Moment.h"

class CutPoint : public Moment {
    COMPONENT(CutPoint, Moment)
public:
    enum class ActorTypes { Player, Bot };

    Ref<Shelter> GetShelter;
    ActorTypes ActorType = ActorTypes::Player;

    void OnCreated() override;

protected:
    virtual void OnShelterEnter(Ref<SceneObject> actor);
    virtual void OnActorEnter() = 0;

    Routine MoveUserOnPointIE(float speed) { return MoveUserOnTargetIE(speed, &Obj()); }
    // Moves the actor evenly, in 1 / speed seconds. His own motion stays off until he leaves the cutscene.
    Routine MoveUserOnTargetIE(float speed, Ref<SceneObject> target);
    void MoveUserOnNavmeshIE(float speed, bool enableMotion);
    Routine PutWeaponAwayOn(Ref<SceneObject> target);  // while he moves to the target

private:
    void OnActorFree();
};
ENUM(CutPoint::ActorTypes, Player, Bot)
