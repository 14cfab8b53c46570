// What a menu sees of the player's figure: one camera for each part of him.
#pragma once
#include "engine/render/camera/VirtualCamera.h"
#include "engine/ui/UiRect.h"
#include "game/player/preview/PlayerPreview.h"

class PlayerPreviewCamera : public Component {
    COMPONENT(PlayerPreviewCamera, Component)
public:
    float TransitionTime = 0.5f;  // seconds
    Ref<VirtualCamera> ObserveCamera, HeadCamera, BodyCamera, PantsCamera, BootsCamera;
    Ref<VirtualCamera> MainWeaponCamera, BackWeaponCamera, CharmCamera;

    void Init(Ref<PlayerPreview> preview);
    void OnWeaponChanged(int slotIndex);

    void FullBody() { SwitchTo(ObserveCamera); }
    void ToHead() { SwitchTo(HeadCamera); }
    void ToBody() { SwitchTo(BodyCamera); }
    void ToLegs() { SwitchTo(PantsCamera); }
    void ToBoots() { SwitchTo(BootsCamera); }
    void ToMainWeapon() { SwitchTo(MainWeaponCamera); }
    void ToBackWeapon() { SwitchTo(BackWeaponCamera); }
    void ToCharm() { SwitchTo(CharmCamera); }
    void ClearCamera();

    // Shows him in the middle of this part of the screen; none: in the middle of the whole screen.
    void SetPlace(Ref<UiRect> place) { _place = place; }

    void OnFrame() override;

private:
    void SwitchTo(Ref<VirtualCamera> camera);
    Routine SwitchSoon(Ref<VirtualCamera> camera);

    Ref<PlayerPreview> _preview;
    Ref<UiRect> _place;
    RoutineHandle _switching;
};
