/*
 * Chooses which offsets the player's camera uses at a shelter and applies them when the player
 * enters it. OnStarted finds the shelter, registers with it and turns the offsets once. Each later
 * entry or call of ApplyToPlayer chooses anew by the shelter's direction and type at that moment.
 */
#include "game/player/camera/places/ShelterCameraConfiguration.h"

#include "engine/physics/Physics.h"
#include "game/characters/Humanoid.h"
#include "game/core/Layers.h"
#include "game/player/camera/places/CameraOffsetContainer.h"

DESCRIBE(ShelterCameraConfiguration) {
    FIELDS(Owner, ApplyLocalRotation, StayLeft, StayRight, SitLeft, SitRight, Stay, SitLeftFree);
    NEEDS(StayLeft, StayRight, SitLeft, SitRight, Stay);
    METHODS(ApplyToPlayer);
}

void ShelterCameraConfiguration::OnStarted() {
    if (!Owner) Owner = Obj().GetComponentInParent<Shelter>(Inactive::Include);
    if (!Owner) return;
    if (!Owner->CameraConfig) Owner->CameraConfig = this;
    Owner->EnterEvent.Add(this, &ShelterCameraConfiguration::OnShelterEntered);
    TurnOffsetsToWorld();
}

// The camera reads the offsets along the world's axes. They are authored along the shelter's.
void ShelterCameraConfiguration::TurnOffsetsToWorld() {
    float angle = Yaw(Owner->Obj().Rotation());
    // Read before the reset below, which would lose it: a shelter at 90 degrees and a local yaw of
    // 30 give 120.
    if (ApplyLocalRotation) angle += Yaw(Obj().LocalRotation());
    Obj().SetRotation({});
    // SitLeftFree isn't listed: it is one of these five and would be turned twice.
    for (const Ref<CameraOffsetContainer>& container : {StayLeft, StayRight, SitLeft, SitRight, Stay})
        if (container) container->TurnOffsets(angle);
}

void ShelterCameraConfiguration::OnShelterEntered(Ref<SceneObject> actor) {
    auto humanoid = actor->GetComponent<Humanoid>();
    if (humanoid && humanoid->ID == "Player") ApplyToPlayer();
}

// The camera sees over a low cover, but a car or a stack may stand beside him.
bool ShelterCameraConfiguration::IsFreeOnTheRight() const {
    constexpr float kEyes = 1.4f, kBeside = 1, kAhead = 3.5f;  // metres
    // Starts 1 m to the right of the shelter's origin and 1 m behind it, and runs 1 + 3.5 = 4.5 m,
    // so it ends 3.5 m in front.
    return !Physics::Ray(Owner->Obj().Pose().Point({kBeside, kEyes, -kBeside}), Owner->Obj().Forward(),
                         kBeside + kAhead,
                         {.Layers = LayerBit(Layers::Default), .Triggers = false, .Bodies = false});
}

Ref<CameraOffsetContainer> ShelterCameraConfiguration::GetOffsetContainer() const {
    bool left = Owner->Direction == Shelter::DirectionType::Left;
    // Comes first because Up uses Stay whatever the shelter's type. Below this, a direction other
    // than Left counts as right.
    if (Owner->Direction == Shelter::DirectionType::Up) return Stay;
    if (Owner->Type == Shelter::ShelterType::Stay) return left ? StayLeft : StayRight;
    if (Owner->Type != Shelter::ShelterType::Sit) return Stay;
    if (!left) return SitRight;
    // The ray is cast only if there is a SitLeftFree to choose.
    return SitLeftFree && IsFreeOnTheRight() ? SitLeftFree : SitLeft;
}

void ShelterCameraConfiguration::ApplyToPlayer() {
    if (auto container = GetOffsetContainer()) container->SetToPlayer();
}
