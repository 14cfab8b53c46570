#include "game/ui/menu/BattlePassNote.h"

#include "game/core/Services.h"
#include "game/economy/season/BattlePassManager.h"

using BattlePassModule::BattlePassManager;

DESCRIBE(BattlePassNote) {
    FIELDS(View);
    NEEDS(View);
}

void BattlePassNote::OnEnabled() {
    if (!The<BattlePassManager>) return;
    The<BattlePassManager>->UpdateEvent.Add(this, &BattlePassNote::Update);
    Update();
}
void BattlePassNote::OnDisabled() {
    if (The<BattlePassManager>) The<BattlePassManager>->UpdateEvent.Remove(this, &BattlePassNote::Update);
}
void BattlePassNote::Update() {
    const auto& season = The<BattlePassManager>->ActiveBattlePass;
    if (!season) return View->SetText("");
    View->SetText(Format("Tier {0} of {1}", season->NewItemsCount(0, season->ExistsPoints()),
                         season->Config->Items.size()));
}
