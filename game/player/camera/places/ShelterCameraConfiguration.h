// The player camera's offsets at one shelter, by how a character stands there.
#pragma once
#include "game/characters/cover/Shelter.h"

class CameraOffsetContainer;

class ShelterCameraConfiguration : public Component, public IShelterCamera {
    COMPONENT(ShelterCameraConfiguration, Component)
public:
    Ref<Shelter> Owner;  // default: the nearest one above this object
    bool ApplyLocalRotation = false;
    Ref<CameraOffsetContainer> StayLeft, StayRight, SitLeft, SitRight, Stay;
    Ref<CameraOffsetContainer> SitLeftFree;  // one of these, used for SitLeft if his right side is free

    Ref<CameraOffsetContainer> GetOffsetContainer() const;
    void ApplyToPlayer() override;

    void OnStarted() override;

private:
    void OnShelterEntered(Ref<SceneObject> actor);
    bool IsFreeOnTheRight() const;
    void TurnOffsetsToWorld();
};
