// Where the player's camera stands. Two children mark the normal place and the place for shooting. They are
// offsets from the player along the world's axes, so the container itself must not be turned.
#pragma once

class CameraTarget;

class CameraOffsetContainer : public Component {
    COMPONENT(CameraOffsetContainer, Component)
public:
    Ref<CameraTarget> Target;  // for SetThisOffset
    Ref<SceneObject> DefaultOffset, ShootOffset;

    Vec3 GetNormalOffset() const { return Offset(DefaultOffset); }
    Quat GetNormalRotation() const { return Direction(DefaultOffset); }
    Vec3 GetCombatOffset() const { return Offset(ShootOffset); }
    Quat GetCombatRotation() const { return Direction(ShootOffset); }

    void TurnOffsets(float degrees);  // about the container, which itself stays as it is
    void SetToPlayer();               // his camera uses these offsets from now on
    void SetThisOffset();

private:
    static Vec3 Offset(const Ref<SceneObject>& place) { return place ? place->LocalPosition() : Vec3{}; }
    static Quat Direction(const Ref<SceneObject>& place) {
        return place ? LookRotation(place->Forward()) : Quat{};
    }
};
