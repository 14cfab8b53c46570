// A dialog that offers one thing.
#include "game/app/config/GameConfig.h"
#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"
#include "game/ui/items/GetDialogs.h"
#include "game/ui/items/UpgradeParameterView.h"
#include "tests/StartedGame.h"

using GamePurchases::WalletManager;

namespace {

class GetItemDialogTest : public StartedGameTest {
protected:
    GetItemDialogTest() { Start(); }
    GetWeaponDialog& Offer(const char* weapon) {
        auto popup = Zemko::UISystem::DialogPopupBuilder::TryBuild("ui/dialogs/get_weapon");
        popup->Show();
        auto dialog = popup->Obj().GetComponent<GetWeaponDialog>();
        dialog->SetData(ItemsRepository::GetFromKey<WeaponDataSO>(weapon), EquipmentSlots::Main);
        return *dialog;
    }
    // One line per row: "name now next". Selected rows begin with a star.
    static std::string Rows(GetItemDialog& dialog) {
        std::string rows;
        for (SceneObject* object : dialog.ParemetersContent->Obj().Children()) {
            auto row = object->GetComponent<UpgradeParameterView>();
            rows += Format("{0}{1} {2} {3}\n", row->SelectionFrame->Active() ? "*" : "", row->NameView->Text,
                           row->ValueView->Text, row->NextValueView->Text);
        }
        return rows;
    }
};

TEST_F(GetItemDialogTest, ItTellsWhatTheNextStepBrings) {
    GetWeaponDialog& dialog = Offer("Weapon_MP5");
    EXPECT_EQ(dialog.CurrentLevelView->Text + " " + dialog.UpgradeLevelView->Text, "LEVEL 1 LEVEL 2");
    EXPECT_EQ(Rows(dialog),
              "*DAMAGE 25 + 3\nFIRE RATE 720 \n*MAGAZINE 40 \nMAGAZINES 7 \n*SPREAD 45 - 2.2\n");
    dialog.GetItem->Upgrades.SetUpgradeLevel(*dialog.GetItem, 5);
    dialog.UpdateView();
    EXPECT_EQ(dialog.UpgradeLevelView->Text, "MAX");
    EXPECT_TRUE(Rows(dialog).starts_with("*DAMAGE 42 MAX\n"));

    // Numbers keep four decimals, and no more.
    const std::pair<float, const char*> numbers[] = {
        {0.25f, "0.25"}, {3, "3"}, {0.35f - 0.3f, "0.05"}, {61.90234f, "61.9023"}};
    for (auto [number, text] : numbers) EXPECT_EQ(GameConfig::FormatDecimals(number), text);
}

TEST_F(GetItemDialogTest, WhoCanPayHasItOn) {
    struct {
        int Money;
        bool IsBought;
    } cases[] = {{239, false}, {240, true}};
    for (auto [money, isBought] : cases) {
        The<WalletManager>->SetSystem("money", money);
        GetWeaponDialog& dialog = Offer("Weapon_MP5");
        EXPECT_FALSE(dialog.BuyButtonGold->Obj().Active());
        EXPECT_EQ(dialog.BuyButtonMoney->TextView->Text, "240");
        dialog.BuyButtonMoney->GetButton()->Click.Invoke();
        dialog.BuyClick();  // an impatient finger
        EXPECT_EQ(The<WalletManager>->GetCount("money"), isBought ? 0 : money);
        EXPECT_EQ(The<PlayerEquipment>->GetItemFromSlot(EquipmentSlots::Main) == "Weapon_MP5", isBought);
        Step(0.5);
        EXPECT_FALSE(World::Find<GetWeaponDialog>());  // it has closed
    }
}

}  // namespace
