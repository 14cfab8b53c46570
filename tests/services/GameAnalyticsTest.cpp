// What is reported to the services about a level. Play goes on even if one of them is missing.
#include "engine/ui/controls/Button.h"
#include "game/core/Services.h"
#include "game/core/events/GameEvents.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/levels/campaign/MissionController.h"
#include "game/levels/manager/LevelManager.h"
#include "game/levels/rewards/UnclaimedWin.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"
#include "game/ui/items/UpgradeDialogs.h"
#include "platform/ServiceRecord.h"
#include "sdk/analytics/appmetrica/AppMetrica.h"
#include "sdk/core/Velloran.h"
#include "tests/StartedGame.h"

namespace {

class GameAnalyticsTest : public StartedGameTest {
protected:
    LevelManager& StartLevel(bool withAppMetrica = true) {
        using namespace VelloranSDK::Module;
        Start();
        if (!withAppMetrica) Core::Velloran::ServiceLocator().UnBind<Analytics::AppMetricaAnalyticsService>();
        MissionController::Selected = LocationsService::GetDefaultMission();
        Place("+ Player < characters/soldier/player\n+ Level\n  LevelManager Player=/Player");
        Step(0.2);
        platform::ServiceRecord::Take();
        auto& level = At<LevelManager>("Level");
        level.LevelStart();
        return level;
    }
    // The game's own events since the last call: service, name and properties.
    static std::string Events() {
        std::string all;
        for (const std::string& line : platform::ServiceRecord::Take())
            for (std::string_view mark :
                 {"logEvent $default_instance ", "reportEvent ", "appsflyer sendEvent "}) {
                size_t at = line.find(mark);
                bool isLevel = line.find("level_id") == line.npos;  // else it is the SDK's own notice
                if (at != line.npos && isLevel) all += line.substr(at + mark.size()) + "\n";
            }
        return all;
    }
    void Hurt(float value, bool byGrenade = false) {
        auto& health = *At<PlayerHumanoid>("Player").HealthController;
        health.TopItem = health.HeadItem = nullptr;  // no armour absorbs a part of it
        health.OnDamage({.Type = DamageTypes::Explosion, .Value = value, .ByGrenade = byGrenade});
    }
};

TEST_F(GameAnalyticsTest, ALevelIsToldFromItsStartToItsEnd) {
    LevelManager& level = StartLevel();
    EXPECT_EQ(Events(), "game_start_level_first_well {\"level_number\":1}\n");

    PlayerHealth& health = *level.GetPlayer()->HealthController;
    float start = health.GetHealth();
    Hurt(30);
    health.AddHealth(20);
    Hurt(10);
    GameEvents::HealthItemUsed.Raise(20);
    level.LevelEnd(true);
    EXPECT_EQ(
        Events(),
        Format(
            "af_level_achieved af_level=1\n"
            "game_complete_level {\"level_number\":1,\"level_name\":\"Test: 1 Tutorial\",\"damage_taken\":40,"
            "\"player_hp_start\":{0},\"medkit_used_count\":1}\n"
            "game_complete_levelfirst_well {\"level_number\":1}\n",
            start));

    for (int index : {4, 5}) {
        LocationsService::SetGlobalLevelIndex(index);
        level.TryApplyCompleteLevel();
    }
    EXPECT_EQ(Events(), "af_level_achieved{{5}}\n");
    Hurt(10000, true);
    EXPECT_EQ(Events(), "PlayerKilledGrenade\n");
}

TEST_F(GameAnalyticsTest, AMilestoneThatIsClaimedAtTheNextStartIsToldThen) {
    Start();
    MissionController::Selected = LocationsService::GetDefaultMission();
    LocationsService::SetGlobalLevelIndex(5);
    UnclaimedWin::Keep({});
    Events();
    Start();
    EXPECT_NE(Events().find("af_level_achieved{{5}}\n"), std::string::npos);
}

TEST_F(GameAnalyticsTest, WithoutAServiceEachEventIsOneErrorAndTheLevelGoesOn) {
    LevelManager& level = StartLevel(false);
    level.LevelEnd(false);
    EXPECT_EQ(level.State(), LevelManager::States::End);
    EXPECT_EQ(Faults(), (std::vector<std::string>{"game_start_level_first_well: AppMetrica is not there",
                                                  "game_fail_levelfirst_well: AppMetrica is not there"}));
    EXPECT_TRUE(Events().starts_with("game_fail_level {\"level_number\":1,"));
}

TEST_F(GameAnalyticsTest, APurchaseNamesThePlaceOfItsButton) {
    Start();
    Step(1);
    auto dialog = Zemko::UISystem::DialogPopupBuilder::TryBuild("ui/dialogs/club");
    dialog->Show();
    Step(0.5);
    Events();
    dialog->Obj().FindBelow("Join")->GetComponent<Button>()->Click.Invoke();
    Step(1);
    auto lines = platform::ServiceRecord::Lines();
    EXPECT_TRUE(std::any_of(lines.begin(), lines.end(), [](auto& line) {
        return line.starts_with("appsflyer purchaseRevenue vip_club_1 local-");  // watched at the store
    }));
    EXPECT_TRUE(Events().starts_with(
        R"(iap_buy_ok {"placement":"club","sku":"vip_club_1","cur":"USD","amt_cur":2.99,)"));
}

TEST_F(GameAnalyticsTest, AnImprovedThingIsTold) {
    Start();
    The<GamePurchases::WalletManager>->SetSystem("money", 1000);
    auto improve = [&](const char* kind, const char* key) {
        auto dialog =
            Zemko::UISystem::DialogPopupBuilder::TryBuild(std::string("ui/dialogs/upgrade_") + kind);
        auto upgrade = dialog->Obj().GetComponent<UpgradeItemDialog>();
        Events();
        upgrade->SetData(ItemsRepository::GetFromKey(key));
        upgrade->TryUpgrade();
        return Events();
    };
    EXPECT_EQ(improve("weapon", "Weapon_AKM"),
              "virtual_currency_spend {\"name\":\"money\",\"product\":\"Weapon_AKM\",\"action\":\"upgrade\","
              "\"current_value\":1000,\"value\":190,\"level_number\":1}\n"
              "currency_spend {\"product\":\"Weapon_AKM\",\"currency\":\"money\",\"amount\":190}\n"
              "update_weapon {\"name\":\"Weapon_AKM\",\"update\":\"upgrade\",\"level\":1,\"level_before\":0,"
              "\"how\":\"buy\",\"source\":\"weapon_dialog\",\"level_number\":1}\n");
    EXPECT_NE(improve("outfit", "Outfit_CorkVest").find("update_equipment {\"name\":\"Outfit_CorkVest\""),
              std::string::npos);
}

}  // namespace
