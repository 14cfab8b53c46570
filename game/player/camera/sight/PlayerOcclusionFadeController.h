// A weapon on his back would hide what he aims at: it fades while he aims his sidearm from a cover's left
// side.
#pragma once

class CameraOcclusionFadeController;
class PlayerHumanoid;

class PlayerOcclusionFadeController : public Component {
    COMPONENT(PlayerOcclusionFadeController, Component)
public:
    Ref<PlayerHumanoid> _player;
    int _inventorySlotIndex = 0;  // the place that is watched

    void OnLateFrame() override;
    void OnDisabled() override;

private:
    Ref<CameraOcclusionFadeController> FindFader() const;
    bool IsInTheWay() const;

    Ref<CameraOcclusionFadeController> _activeFadeController;
};
