// Where the people of the home base have something to do. Everybody goes from one such point to the next.
#pragma once

namespace BasePopulation {

enum class PopulationType { None = 0, Solder = 2, Scientist = 4, Animal = 8 };
FLAGS(PopulationType, None, Solder, Scientist, Animal)

// What somebody does there. Animators get the number as "StateIndex".
enum class UnitStates { Idle, Walk, Talk, ResearchWeapon, MonitorInteractive, StayBlueprint, Sit, Guitar };
ENUM(UnitStates, Idle, Walk, Talk, ResearchWeapon, MonitorInteractive, StayBlueprint, Sit, Guitar)

class PopulationUnit;

class PopulationPoint : public Component {
    COMPONENT(PopulationPoint, Component)
public:
    int Order = 0;                                   // points with the highest order are taken first
    PopulationType UserType = PopulationType::None;  // who may come
    UnitStates UnitState = UnitStates::Idle;
    float StayTime = 5;              // seconds
    bool ControllFromPoint = false;  // he stays until the point lets him go
    Hook<> TakeEvent, FreeEvent;     // somebody sets out for this point; he leaves it for another one
    Hook<> StartUsingEvent, EndUsingEvent;

    bool IsUsing() const { return _isUsing; }
    virtual Ref<SceneObject> GetStayPoint() { return &Obj(); }
    virtual bool IsFree() const { return _isFree; }
    virtual void Take();
    virtual void Use(Ref<PopulationUnit>);
    virtual void EndUsing();
    virtual void Free();

    void OnEnabled() override;
    void OnDisabled() override;  // the person who uses it moves on

protected:
    bool _isUsing = false, _isFree = true;
};

}  // namespace BasePopulation
