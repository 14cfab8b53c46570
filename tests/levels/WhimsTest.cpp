// Whatever players do, the game goes on and keeps what they own. The test follows random whims for a while
// and ends the program now and then; afterwards the automated player must be able to win a level. The test
// plays only a little; WHIMS_FIRST=2 WHIMS_RUNS=20 WHIMS_ROUNDS=30 plays more.
#include <cstdlib>
#include <sstream>

#include "engine/content/Json.h"
#include "engine/core/time/Clock.h"
#include "game/app/AppContext.h"
#include "game/autoplayer/AutoPlayerInput.h"
#include "game/autoplayer/AutoPlayerTarget.h"
#include "game/core/Services.h"
#include "game/core/save/AppDataStorage.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/services/ads/InterstitialAdsController.h"
#include "game/services/ads/RewardedVideoController.h"
#include "platform/Service.h"
#include "platform/device/Device.h"
#include "platform/web/ITimeServer.h"
#include "tests/levels/PlayedGame.h"
#include "tests/levels/Whims.h"

namespace {

constexpr double kPatience = 600;  // seconds in which the automated player must win a level

int Setting(const char* name, int usual) {
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : usual;
}

// What a player must never lose.
struct Belongings {
    int Level = 0, Won = 0, Experience = 0, Things = 0, Upgrades = 0;
    bool IsWithin(const Belongings& later) const {
        return Level <= later.Level && Won <= later.Won && Experience <= later.Experience &&
               Things <= later.Things && Upgrades <= later.Upgrades;
    }
};
RECORD(Belongings, Level, Won, Experience, Things, Upgrades)

// The club's membership ends after a week, and so do the items that it lends.
bool IsLent(const std::string& key) {
    return key == "vip_club_1" || key == "Weapon_SeasonTicket";
}

Belongings Count(const AppData& data) {
    Belongings all{.Level = data.LocationsProgress.GlobalLevelIndex, .Experience = data.Stats.Expirience};
    for (const std::string& key : data.Purchases.Items) all.Things += !IsLent(key);
    for (const LocationProgressData& location : data.LocationsProgress.Locations)
        for (const MissionProgressData& mission : location.Missions) all.Won += mission.LevelCounter;
    for (const ItemState& item : data.ItemsState.Items) all.Upgrades += item.UpgradeLevel;
    return all;
}

// True if money was spent and nothing else has changed.
bool IsPaidForNothing(AppData before, const AppData& now) {
    bool hasPaid = false;
    for (const auto& [id, had] : before.Wallet.Currencies) {
        if (now.Wallet.Get(id) > had) return false;
        hasPaid |= now.Wallet.Get(id) < had;
    }
    before.Wallet = now.Wallet;
    before.Revision = now.Revision;
    return hasPaid && ToJson(before) == ToJson(now);
}

// Warnings that report what the player did, not a fault.
bool IsMeant(const std::string& line) {
    for (const char* meant : {"Cheat: ", "[IAP] Purchase Failed: "})
        if (line.starts_with(meant)) return true;
    return false;
}

class WhimsTest : public PlayedGameTest {
protected:
    WhimsTest() { Clock::FollowFrames(true); }
    ~WhimsTest() override { Clock::FollowFrames(false); }

    static const AppData* Data() {
        Ref<AppContext> services = The<AppContext>;
        bool isReady = services && services->IsInitialized();
        return isReady ? &services->UserStorage->Data() : nullptr;
    }

    void Watch() {
        std::istringstream log(Logged());
        for (std::string line; std::getline(log, line);)
            if (!IsMeant(line)) ADD_FAILURE() << line;
        const AppData* data = Data();
        if (!data || data->Revision == _before.Revision) return;
        Belongings had = Count(_before), has = Count(*data);
        EXPECT_TRUE(had.IsWithin(has)) << ToJson(had) << " became " << ToJson(has);
        EXPECT_FALSE(IsPaidForNothing(_before, *data))
            << ToJson(_before.Wallet) << " became " << ToJson(data->Wallet);
        _before = *data;
    }

    void Follow(Whims& whims, double seconds) {
        Person person{uint64_t(whims.Between(1, 1e9))};
        bool fights = whims.Chance(0.8), fidgets = whims.Chance(0.5), cheats = whims.Chance(0.6);
        Until(seconds, [&] {
            Watch();
            bool isInFight = State() == LevelManager::States::Run;
            if (isInFight && std::exchange(cheats, false)) ConsoleCommands::SuperWeapon();
            if (isInFight && fights && !AutoPlayerInput::Exists("game_reward")) person.Act();
            if (fidgets || !isInFight) whims.Act();
            return HasFailure();
        });
        whims.Rest();
        Input::ReleaseAll();
    }

    // Ends the program, wherever it is, and starts it again some hours later.
    void BeginAnew(uint64_t seed, double hours) {
        Clock::FollowFrames(true, Clock::Utc() + Time::Real + hours * 3600);  // Time::Real starts again, too
        Start(Format("whims{0}", seed), seed);
        platform::Service<platform::ITimeServer>::Share();  // the machine's own clock
        platform::Device::Get().IsAttended = true;          // from now on pages wait for an answer
        platform::Device::Get().Network = platform::Reachability::ReachableViaLocalAreaNetwork;
        if (_before.Revision < 0) return;
        ASSERT_TRUE(Until(30, [] { return The<AppContext> && The<AppDataStorage>; }));
        EXPECT_EQ(ToJson(The<AppDataStorage>->Data()), ToJson(_before));
    }

    static std::string Surroundings() {
        std::string all = Format(" with time's scale {0}, level {1}", Time::Scale, int(State()));
        for (const Ref<Control>& control : Whims::Controls()) all += "\ncan press " + control->Obj().Path();
        return all;
    }

    // As if the player had played before: the first missions are won, and paid.
    static void Skip(int missions) {
        for (const auto& location : LocationsService::GetLocationsData()->Items)
            for (const auto& entry : location.Location->Missions) {
                if (missions-- <= 0) return;
                LocationsService::CompleteAllMissionLevels(entry.Mission);
                LocationsService::SetGlobalLevelIndex(LocationsService::GetGlobalLevelIndex() +
                                                      entry.Mission->LevelCount());
                The<GamePurchases::WalletManager>->AddSystem("money", 1000);
            }
    }

    // The player is on a page of the menu, or a dialog covers everything.
    static bool MustGoBack() {
        if (State() == LevelManager::States::Run) return Time::Scale == 0;
        Ref<AutoPlayerTarget> play = AutoPlayerTargetRegistry::TryGet("mission_play");
        return Scenes::ActiveName() == "MainMenu" && !(play && Pointers::CanReach(play->Obj()));
    }

    // From here the automated player can go on and win a level.
    void WinALevel() {
        SceneObject& player = LetTheAutomatedPlayerPlay(true);
        bool isWon = false;
        LevelManager::ApplyCompleteLevelEvent.Add(&player, [&](int) { isWon = true; });
        double nextBack = Time::Real + 5;
        EXPECT_TRUE(Until(kPatience,
                          [&] {
                              Watch();
                              Input::Key("Escape", false);
                              if (Time::Real >= nextBack) {
                                  nextBack = Time::Real + 5;
                                  Input::Key("Escape", MustGoBack());
                              }
                              return isWon;
                          }))
            << "stuck in " << Scenes::ActiveName() << Surroundings();
        World::Destroy(player);
        *InterstitialAdsController::Skip = *RewardedVideoController::SkipVideo = false;
    }

    AppData _before;  // as it was in the last frame
};

TEST_F(WhimsTest, NothingIsLostAndNobodyIsStuck) {
    int first = Setting("WHIMS_FIRST", 1), runs = Setting("WHIMS_RUNS", 1),
        rounds = Setting("WHIMS_ROUNDS", 4);
    for (int seed = first; seed < first + runs && !HasFailure(); ++seed) {
        _before = {};
        Whims whims{uint64_t(seed)};
        BeginAnew(uint64_t(seed), 0);
        if (whims.Chance(0.7)) {
            ASSERT_TRUE(Until(120, [&] {  // the privacy page wants an answer
                whims.Act();
                return Data() != nullptr;
            }));
            whims.Rest();
            Skip(int(whims.Between(0, 13)));
            BeginAnew(uint64_t(seed), 0);
        }
        for (int round = 0; round < rounds && !HasFailure(); ++round) {
            Follow(whims, whims.Between(20, 300));
            if (whims.Chance(0.4)) BeginAnew(uint64_t(seed), whims.Between(0, 30));
            WinALevel();
        }
        std::printf("seed %d, %.3f s: %s\n%s", seed, Time::Real,
                    ToJson(Count(_before), JsonStyle::Compact).c_str(),
                    HasFailure() ? whims.Last().c_str() : "");
    }
}

}  // namespace
