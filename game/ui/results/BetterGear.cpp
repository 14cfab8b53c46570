#include "game/ui/results/BetterGear.h"

#include "game/app/config/GameConfig.h"
#include "game/core/Services.h"
#include "game/economy/items/upgrades/UpgradeTableSO.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/purchases/ItemDeal.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/manager/LevelManager.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"
#include "game/ui/map/levels/UpgradeOrRiskDialog.h"
#include "game/ui/menu/IMainMenu.h"

DESCRIBE(BetterGear) {
    FIELDS(DifficultyConfig, UpgradeOrRiskAsset, Wear, Buy, Improve);
    NEEDS(DifficultyConfig, UpgradeOrRiskAsset);
}

static bool CanImprove(const ItemDataSO& item) {
    const ItemUpgradeData& upgrades = item.Upgrades;
    if (!upgrades.IsUpgradeable() || !upgrades.CanNextUpgrade(item)) return false;
    const UpgradeStage& next = *upgrades.GetUpgradeStage(upgrades.GetUpgradeIndexNext(item));
    return The<GamePurchases::WalletManager>->CanPay(next.GetPrice(GamePurchases::CurrencyTypes::Money));
}

GearAdvice::Context BetterGear::Rate() const {
    Ref<LevelInfoSO> level = The<LevelManager>->CurrentLevel;
    return {DifficultyConfig, GearAdvice::Rate(*DifficultyConfig, *level, *The<PlayerEquipment>), level,
            The<PlayerEquipment>, level->UpgradeRecommendation};
}

BetterGear::Help BetterGear::Find() const {
    const LevelManager& level = *The<LevelManager>;
    bool isDue = level.CurrentLevel && level.LossesInARow() % 2 == 0;  // the shooting range isn't a level
    if (!isDue || !The<GameConfig>->CanReturnToMenu()) return {};
    GearAdvice advice(Rate());
    const Ref<ItemDataSO>& better = advice.Recommendation.SuggestedItem;
    if (!better) {
        Ref<ItemDataSO> worn = advice.CurrentItem();
        return worn && CanImprove(*worn) ? Help{worn, Improve} : Help{};
    }
    ItemDeal deal = ItemDeal::Of(*better, false);
    if (deal.CanTake) return {better, Wear};
    return deal.CanBuy && The<GamePurchases::WalletManager>->CanPay(deal.Price) ? Help{better, Buy} : Help{};
}

std::string BetterGear::Advice() const {
    Help help = Find();
    return help.Item ? Format(help.Advice, help.Item->ShopData.Name) : "";
}

bool BetterGear::TryWarn(std::function<void(int answer)> onReply) {
    if (_hasWarned || !Find().Item) return false;
    GearAdvice::Context level = Rate();
    if (level.DifficultyResult.DifficultyIndex < DifficultyConfig->DifficultyRisk) return false;
    auto popup = Zemko::UISystem::DialogPopupBuilder::TryBuild(UpgradeOrRiskAsset, std::move(onReply));
    if (!popup) return false;
    popup->Obj().GetComponent<UpgradeOrRiskDialog>()->SetData(level);
    popup->Show();
    return _hasWarned = true;
}

void BetterGear::ShowInMenu() const {
    IMainMenu::OpensWith = Find().Item;
}
