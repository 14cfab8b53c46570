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

    // Each fade starts from the beginning: hiding a hidden view would make it flash up again.
    void Show() {
        if (!ViewFader->IsShowed) ViewFader->Show();
    }
    void Hide() {
        if (ViewFader->IsShowed) ViewFader->Hide();
    }

    void OnCreated() override;

    // The health of the player whose canvas the component is on; none without a canvas or a player.
    static Ref<PlayerHealth> FindHealth(const Component&);

private:
    void OnHealthChanged(float) { Refresh(); }
    void Refresh();

    Ref<PlayerHealth> _playerHealth;
};
