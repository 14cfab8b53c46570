// A player who has lost a level twice is told of better gear that they can afford, and the way to it.
#include "engine/ui/text/Label.h"
#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/ui/equipment/EquipmentScreen.h"
#include "game/ui/map/levels/UpgradeOrRiskDialog.h"
#include "game/ui/results/BetterGear.h"
#include "tests/ui/PlayedMenu.h"

namespace {

class BetterGearTest : public PlayedMenuTest {
protected:
    static constexpr const char* kVest = "Outfit_MailVest";

    // The player has no vest, but the money for one.
    BetterGearTest() {
        StartLevel("10");
        The<PlayerEquipment>->SetOutfit("NONE", OutfitTypes::BodyArmor);
        ItemDataSO& vest = *ItemsRepository::GetFromKey(kVest);
        The<ItemAvailabilityService>->SetUpgradeLevel(vest, 0);
        The<ItemAvailabilityService>->Sell(vest);
        The<GamePurchases::WalletManager>->SetSystem("money", 200);
    }
    std::string Lose() {
        EXPECT_TRUE(UntilLevelRuns());
        The<LevelManager>->LevelEnd(false);
        EXPECT_TRUE(Until(20, [] { return Shown("Hud/Fail/Safe/Controls"); }));
        Wait(0.5);
        return At<Label>("Hud/Fail/Safe/Advice").Text;
    }
    void TryAgain(Devices device = Touch) { Press("Hud/Fail/Safe/Controls/Again", device); }
};

TEST_F(BetterGearTest, EverySecondLossInARowBringsTheAdviceAndTheWarning) {
    const std::string kButtons = "Level/Dialogs/Risk(Clone)/Window/Plate/";
    for (Devices device : {Touch, Mouse, Gamepad}) {
        SCOPED_TRACE(device);
        EXPECT_EQ(Lose().find("Mail Vest"), std::string::npos);
        TryAgain(device);
        EXPECT_FALSE(World::Find<UpgradeOrRiskDialog>());
        EXPECT_NE(Lose().find("Mail Vest"), std::string::npos);
        TryAgain(device);
        Press(kButtons + "Leave", device);
    }
    Lose();
    TryAgain();
    Lose();
    TryAgain();
    Press(kButtons + "Go");
    ASSERT_TRUE(Until(20, [] { return Scenes::ActiveName() == "MainMenu"; }));
    Wait(1);
    const EquipmentScreen& shops = *World::Find<EquipmentScreen>();
    ASSERT_TRUE(shops.EquipSection->IsLive());
    EXPECT_EQ(shops.EquipSection->SelectedItem()->Key, kVest);
}

TEST_F(BetterGearTest, OnlyWhatHeCanHaveAtOnceIsNamed) {
    Lose();
    TryAgain();
    Lose();
    auto& money = *The<GamePurchases::WalletManager>;
    const BetterGear& gear = *World::Find<BetterGear>();
    EXPECT_EQ(gear.Advice(), Format(gear.Buy, "Mail Vest"));
    money.SetSystem("money", 10);
    EXPECT_EQ(gear.Advice(), "");
    The<ItemAvailabilityService>->Buy(*ItemsRepository::GetFromKey(kVest));
    EXPECT_EQ(gear.Advice(), Format(gear.Wear, "Mail Vest"));
    The<PlayerEquipment>->SetOutfit(kVest, OutfitTypes::BodyArmor);
    EXPECT_EQ(gear.Advice(), "");
    money.SetSystem("money", 1000);
    EXPECT_EQ(gear.Advice(), Format(gear.Improve, "Mail Vest"));
    LocationsService::SetGlobalLevelIndex(1);
    EXPECT_EQ(gear.Advice(), "") << "there is no menu yet";
}

}  // namespace
