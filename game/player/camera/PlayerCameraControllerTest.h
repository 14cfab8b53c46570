// The same view, but with separate cameras for standing, running and aiming.
#pragma once
#include "engine/render/camera/MixingCamera.h"
#include "game/player/camera/PlayerCameraController.h"

class PlayerCameraControllerTest : public PlayerCameraController {
    COMPONENT(PlayerCameraControllerTest, PlayerCameraController)
public:
    enum class States { Stay, Move, Aim, Scope };

    Ref<SceneObject> MoveCamera;
    Ref<MixingCamera> StayAimCamera;  // its first child is seen while he hides, the second while he aims

    void OnFrame() override;

private:
    float LookingOut() const override;
    Quat Between(Quat a, Quat b, float t) const override { return Nlerp(a, b, t); }
    States PickState() const;

    std::optional<States> _state;
};
