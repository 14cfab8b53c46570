// Guards take aim at a player who stays out of cover, until he ducks. The first levels forgive it.
#include "game/ambient/light/LaserFlare.h"
#include "game/characters/Humanoid.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/core/Services.h"
#include "game/enemies/SteadyAim.h"
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/enemies/soldier/HumanoidBotLoadout.h"
#include "game/enemies/soldier/modules/HumanoidBotCombatModule.h"
#include "game/levels/fights/Fight.h"
#include "game/player/Exposure.h"
#include "game/player/PlayerHumanoid.h"
#include "game/weapons/guns/BulletGun.h"
#include "tests/levels/PlayedGame.h"

namespace {

class ExposureTest : public PlayedGameTest {
protected:
    void BeginFight(const char* level) {
        StartLevel(level);
        const Humanoid& player = *The<PlayerHumanoid>->Controlled;
        ASSERT_TRUE(Until(20, [&] { return player.Cover()->InCover(); }));
        player.WeaponController->Context.Weapon->DamageMultiplier = 0;  // nobody falls
        _guard = World::Find<HumanoidBot>();
        _gun = Cast<BulletGun>(_guard->Loadout->FirstWeapon.Get());
        _usual = _gun->Spread;
    }
    bool IsAimedAt() const { return _gun->Spread < 0.5f * _usual; }
    static bool IsTold() { return Shown("Hud/Controls/Crosshair/Exposed/Duck"); }
    bool Becomes(bool aimedAt) {
        return Until(4, [&] { return IsAimedAt() == aimedAt && IsTold() == aimedAt; });
    }

    Ref<HumanoidBot> _guard;
    Ref<BulletGun> _gun;
    float _usual = 0;
};

TEST_F(ExposureTest, WhoStaysOutIsAimedAtUntilHeDucks) {
    BeginFight("4");
    Input::Key("Space", true);
    EXPECT_TRUE(Becomes(true));
    Input::Key("Space", false);
    EXPECT_TRUE(Becomes(false));
    EXPECT_EQ(_gun->Spread, _usual);
    Input::Key("Space", true);
    EXPECT_TRUE(Becomes(true));
    _guard->Kill();
    Frame();
    EXPECT_EQ(_gun->Spread, _usual) << "the player may take it up";
}

// He is warned before they aim better, also if he holds fire on his way.
TEST_F(ExposureTest, TheyAimAnewAtTheNextShelter) {
    BeginFight("4");
    Input::Key("Space", true);
    EXPECT_TRUE(Becomes(true));
    PlayerHumanoid& player = *The<PlayerHumanoid>;
    const HumanoidCoverController& cover = *player.Controlled->Cover();
    player.RunTo(World::FindObject("Route/Fight2")->GetComponent<Fight>()->Shelter);
    ASSERT_TRUE(Until(2, [&] { return !cover.InCover(); }));
    ASSERT_TRUE(Until(20, [&] { return cover.InCover(); }));
    EXPECT_EQ(The<Exposure>->Danger(), 0);
}

TEST_F(ExposureTest, WhoHidesHimselfTakesNoAim) {
    BeginFight("4");
    Input::Key("Space", true);
    EXPECT_FALSE(Until(6, [] {
        for (const Ref<HumanoidBot>& guard : World::FindAll<HumanoidBot>())
            guard->Controlled->Input->SetLookOut(false);
        return IsTold();
    }));
}

TEST_F(ExposureTest, AHeavyShotIsToldBeforeItFalls) {
    BeginFight("4");
    The<Exposure>->AimSeconds = 1000;
    Input::Key("Space", true);
    EXPECT_FALSE(Until(4, IsTold));
    _guard->Obj().GetComponent<SteadyAim>()->IsHeavy = true;
    EXPECT_TRUE(Until(8, IsTold));
    Input::Key("Space", false);
    EXPECT_TRUE(Until(1, [] { return !IsTold(); }));
}

// Two shots in a row would kill before the player could react to the first.
TEST_F(ExposureTest, ALongEyeFiresOneShotAtATime) {
    constexpr float kLonger = 0.15f;  // seconds that a burst may last beyond its time
    const SceneObject& guard = Content::Find<Prefab>("characters/long_eye/long_eye")->Instantiate();
    float burst = guard.GetComponentInChildren<HumanoidBotCombatModule>()->ShootDuration *
                  guard.GetComponent<SteadyAim>()->Burst;
    EXPECT_LT(burst + kLonger, 60 / guard.GetComponentInChildren<BulletGun>()->FireRate);
}

TEST_F(ExposureTest, ALongEyesGlintGoesOutWithHim) {
    StartLevel("4");
    Frame();
    const SceneObject& guard = Content::Find<Prefab>("characters/long_eye/long_eye")->Instantiate();
    const SceneObject& glint = guard.GetComponentInChildren<LaserFlare>()->Obj();
    Step(1);
    EXPECT_TRUE(glint.Active());
    guard.GetComponent<HumanoidBot>()->Kill();
    Step(1);
    EXPECT_FALSE(glint.Active());
}

TEST_F(ExposureTest, TheFirstLevelsForgiveIt) {
    BeginFight("3");
    Input::Key("Space", true);
    EXPECT_FALSE(Becomes(true));
}

}  // namespace
