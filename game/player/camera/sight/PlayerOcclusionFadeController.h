// Fades the weapon on the player's back while he aims his sidearm from the left side of a cover: it would
// hide his target.
#pragma once

class CameraOcclusionFadeController;
class PlayerHumanoid;

class PlayerOcclusionFadeController : public Component {
    COMPONENT(PlayerOcclusionFadeController, Component)
public:
    Ref<PlayerHumanoid> _player;
    int _inventorySlotIndex = 0;  // the slot of the weapon on his back

    void OnLateFrame() override;
    void OnDisabled() override;

private:
    Ref<CameraOcclusionFadeController> FindFader() const;
    bool IsInTheWay() const;

    Ref<CameraOcclusionFadeController> _activeFadeController;
};
