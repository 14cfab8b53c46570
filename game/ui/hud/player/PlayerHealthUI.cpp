#include "game/ui/hud/player/PlayerHealthUI.h"

#include "game/core/Order.h"
#include "game/player/health/PlayerHealth.h"
#include "game/ui/hud/GameCanvas.h"

DESCRIBE(PlayerHealthUI) {
    FIELDS(ViewFader, HealthLayout, HealthView, HealthBar, HealthValueView);
    NEEDS(ViewFader, HealthBar, HealthValueView);
    METHODS(Show, Hide);
}

Ref<PlayerHealth> PlayerHealthUI::FindHealth(const Component& component) {
    auto canvas = component.Obj().GetComponentInParent<GameCanvas>(Inactive::Include);
    return canvas ? canvas->PlayersHealth() : nullptr;
}

void PlayerHealthUI::OnCreated() {
    _playerHealth = FindHealth(*this);
    if (HealthLayout) HealthLayout->SetEnabled(true);
    if (!_playerHealth) return;
    _playerHealth->IHealthChangedEvent.Add(this, &PlayerHealthUI::OnHealthChanged);
    Refresh();
}

void PlayerHealthUI::Refresh() {
    HealthBar->Fill = Divide(_playerHealth->GetHealth(), _playerHealth->MaxHealth);
    HealthValueView->Text = std::to_string(Round(_playerHealth->GetHealth()));
}
