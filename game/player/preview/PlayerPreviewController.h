// Points a menu's view at one part of the player's figure and lights the figure, or looks away from it.
#pragma once
#include "game/player/preview/PlayerPreview.h"

class PlayerPreviewCamera;

class PlayerPreviewController : public Component {
    COMPONENT(PlayerPreviewController, Component)
public:
    enum class FocusTypes { None, Fullbody, Head, Body, Legs, Boots, Weapon, WeaponCharm };

    Ref<PlayerPreview> Preview;
    Ref<PlayerPreviewCamera> Camera;

    void Init();
    void SetFocus(FocusTypes);
    void SetLightingVisible(bool visible);
    FocusTypes Focus() const { return _focus; }

    void OnStarted() override { Init(); }

private:
    void PointCamera(FocusTypes);

    FocusTypes _focus = FocusTypes::Fullbody;
    Ref<SceneObject> _lightingRoot;
    bool _isInitialized = false;
};
ENUM(PlayerPreviewController::FocusTypes, None, Fullbody, Head, Body, Legs, Boots, Weapon, WeaponCharm)
