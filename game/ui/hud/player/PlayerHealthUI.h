// The player's health on the screen.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/core/components/CanvasGroupFader.h"

class GameCanvas;
class PlayerHealth;

class PlayerHealthUI : public Component {
    COMPONENT(PlayerHealthUI, Component)
public:
    Ref<CanvasGroupFader> ViewFader;
    Ref<HorizontalLayout> HealthLayout;
    Ref<SceneObject> HealthView;
    Ref<Image> HealthBar;
    Ref<Label> HealthValueView;

    // A fade begins anew each time: what is hidden already would be seen once more.
    void Show() {
        if (!ViewFader->IsShowed) ViewFader->Show();
    }
    void Hide() {
        if (ViewFader->IsShowed) ViewFader->Hide();
    }

    void OnCreated() override;

    // The health of the player on whose canvas the component is; none without one.
    static Ref<PlayerHealth> FindHealth(const Component&);

private:
    void OnHealthChanged(float) { Refresh(); }
    void Refresh();

    Ref<PlayerHealth> _playerHealth;
};
