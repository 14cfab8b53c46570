// Cuts an object open where it stands between the camera and the player.
#pragma once
#include "engine/render/MeshRenderer.h"

class CameraOcclusionFadeController : public Component {
    COMPONENT(CameraOcclusionFadeController, Component)
public:
    bool FadeEnabled = true;

    void ActivateFade() { SetFade(true); }
    void DeactivateFade() { SetFade(false); }

    void OnCreated() override { SetFade(FadeEnabled); }

private:
    void SetFade(bool);

    std::vector<Ref<MeshRenderer>> _renderers;
};
