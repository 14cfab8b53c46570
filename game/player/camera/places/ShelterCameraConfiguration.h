// The player camera's offsets at one shelter, by how a character stands there.
#pragma once
#include "game/characters/cover/Shelter.h"

class CameraOffsetContainer;

class ShelterCameraConfiguration : public Component, public IShelterCamera {
    COMPONENT(ShelterCameraConfiguration, Component)
public:
    Ref<Shelter> Owner;  // else the nearest one above
    bool ApplyLocalRotation = false;
    Ref<CameraOffsetContainer> StayLeft, StayRight, SitLeft, SitRight, Stay;
    Ref<CameraOffsetContainer> SitLeftFree;  // one of them: for SitLeft where the right side is free

    Ref<CameraOffsetContainer> GetOffsetContainer() const;
    void ApplyToPlayer() override;

    void OnStarted() override;

private:
    void OnShelterEntered(Ref<SceneObject> actor);
    bool IsFreeOnTheRight() const;
    void TurnOffsetsToWorld();
};
