// What the player's buttons say of his weapons.
#include "game/characters/Humanoid.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/ui/hud/player/PlayerSlotViews.h"
#include "game/weapons/ammo/AmmoEntry.h"
#include "tests/engine/ui/UiTest.h"

namespace {

constexpr int kEndless = -1;

class LoadoutViewTest : public UiTest {
protected:
    LoadoutViewTest() {
        Ui::SetScreen({1280, 720}, 160);
        Scenes::LoadNow("Range");
        Step(1);
    }
};

TEST_F(LoadoutViewTest, RoundsHaveTheirPlacesAndALowMagazineIsMarked) {
    auto& weapons = *At<Humanoid>("Player").WeaponController;
    auto& button = At<PlayerWeaponSlotView>("Hud/Controls/Safe/Loadout/Main");
    struct {
        int Bullets, Most, Reserve;
        const char* Text;
        bool IsLow;
    } cases[] = {
        {5, 30, 90, "<alpha=#3C>0<alpha=#FF>5<size=36>/90</size>", true},
        {0, 30, 0, "<alpha=#3C>00<alpha=#FF><size=36>/<alpha=#3C>0<alpha=#FF></size>", true},
        {25, 30, kEndless, "25<size=36></size>", false},
        {0, 8, 16, "0<size=36>/16</size>", true},
        {7, 120, 5, "<alpha=#3C>00<alpha=#FF>7<size=36>/5</size>", true},
        {9, 30, 90, "<alpha=#3C>0<alpha=#FF>9<size=36>/90</size>", false},
    };
    for (const auto& it : cases) {
        weapons.Context.Reloadable->Bullets = it.Bullets;
        weapons.Context.Reloadable->BulletMax = it.Most;
        std::shared_ptr<AmmoEntry> reserve = weapons.GetAmmoEntry(weapons.Context.Weapon);
        reserve->SetInfinity(it.Reserve == kEndless);
        reserve->Set(it.Reserve);
        button.UpdateData();
        EXPECT_EQ(button.Bullets->Text, it.Text);
        EXPECT_EQ(button.ReloadNotification->ActiveSelf(), it.IsLow) << it.Text;
        button.Deselect();
        EXPECT_FALSE(button.ReloadNotification->ActiveSelf()) << "another weapon is in his hands";
        button.Select();
    }
}

TEST_F(LoadoutViewTest, WhatAMomentGaveHimIsSeenOnceTheControlsReturn) {
    auto& weapons = *At<Humanoid>("Player").WeaponController;
    auto& button = At<PlayerWeaponSlotView>("Hud/Controls/Safe/Loadout/Main");
    SceneObject& controls = Object("Hud/Controls");
    controls.SetActive(false);
    weapons.Context.Reloadable->Bullets = 12;
    weapons.GetAmmoEntry(weapons.Context.Weapon)->SetInfinity(true);
    controls.SetActive(true);
    EXPECT_EQ(button.Bullets->Text, "12<size=36></size>");
}

TEST_F(LoadoutViewTest, AWeaponThatHeFoundHasAButtonWhileHeHoldsIt) {
    auto& equip = *At<Humanoid>("Player").EquipController;
    auto& weapons = *At<Humanoid>("Player").WeaponController;
    auto& button = At<PlayerWeaponSlotView>("Hud/Controls/Safe/Loadout/Found");
    Place("+ Millwheel < weapons/millwheel/millwheel");
    EXPECT_FALSE(button.Obj().Active());
    equip.ForceSelectWeapon(&At<Weapon>("Millwheel"));
    EXPECT_TRUE(button.Obj().Active());
    EXPECT_TRUE(button.IsSelected);
    EXPECT_FALSE(button.NextSelectedView->IsLive());
    weapons.Context.Reloadable->Bullets = 41;
    weapons.ShootEvent.Invoke();
    EXPECT_EQ(button.Bullets->Text, "41<size=36></size>");
    equip.ForceSelectWeapon(0);
    EXPECT_FALSE(button.Obj().Active());
}

TEST_F(LoadoutViewTest, AChosenWeaponIsMarkedUntilHeHoldsItOrTheChangeIsBrokenOff) {
    auto& equip = *At<Humanoid>("Player").EquipController;
    equip.BlockSwitchInMotion = false;
    auto& button = At<PlayerWeaponSlotView>("Hud/Controls/Safe/Loadout/Sidearm");
    auto isMarked = [&] { return button.NextSelectedView->IsLive(); };
    button.Choose();
    EXPECT_TRUE(isMarked());
    equip.ForceEndSwap();
    EXPECT_FALSE(isMarked()) << "as when a scene takes him";
    button.Choose();
    Step(3);
    EXPECT_TRUE(button.IsSelected);
    EXPECT_FALSE(isMarked());
}

TEST_F(LoadoutViewTest, TheRowStaysDimUntilHeIsInHisShelter) {
    const Humanoid& player = At<Humanoid>("Player");
    const CanvasGroup& row = At<CanvasGroup>("Hud/Controls/Safe/Loadout");
    ASSERT_TRUE(player.Motion->IsMoving());
    for (double end = Time::Now + 10; Time::Now < end && !player.Cover()->InCover();) Step(1 / 60.);
    EXPECT_LT(row.Alpha, 0.5f) << "a scripted moment may begin right here";
    Step(0.5);
    EXPECT_EQ(row.Alpha, 1);
}

TEST_F(LoadoutViewTest, TheRowStaysDimInAScriptedMoment) {
    Humanoid& player = At<Humanoid>("Player");
    const CanvasGroup& row = At<CanvasGroup>("Hud/Controls/Safe/Loadout");
    Step(0.5);
    ASSERT_TRUE(player.Motion->IsMoving());
    player.PrepareToCutscene();
    Step(1);
    EXPECT_LT(row.Alpha, 0.5f) << "he may set out as soon as it ends";
}

}  // namespace
