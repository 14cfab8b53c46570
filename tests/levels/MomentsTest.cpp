// However a moment ends, the player has his controls again.
#include "game/app/AppContext.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/WayPoint.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/save/AppDataStorage.h"
#include "game/economy/purchases/PurchasesManager.h"
#include "game/economy/purchases/PurchasesStorages.h"
#include "game/levels/manager/LevelManager.h"
#include "game/levels/moments/Moment.h"
#include "game/player/camera/MainCameraSM.h"
#include "game/player/health/PlayerHealth.h"
#include "tests/Support.h"

using namespace Zemko::PurchasesSystem;

namespace {

// Says what each offer is answered, or nothing at all.
class AnsweringScreen : public Component, public IPlayerScreen {
    COMPONENT(AnsweringScreen, Component)
public:
    bool HasControls = true, HasStates = true;
    std::optional<Answers> Answer;

    void ShowControlls() override { HasControls = true; }
    void HideControlls() override { HasControls = false; }
    void ShowStates() override { HasStates = true; }
    void HideStates() override { HasStates = false; }
    void ResetCrosshair() override {}
    void Ask(const Offer&, std::function<void(Answers)> answer) override {
        _waiting = answer;
        _askedAt = Time::Now;
    }
    void OnFrame() override {  // nobody answers at once
        if (_waiting && Answer && Time::Now > _askedAt + 0.3) std::exchange(_waiting, nullptr)(*Answer);
    }

private:
    std::function<void(Answers)> _waiting;
    double _askedAt = 0;
};
DESCRIBE(AnsweringScreen) {
    METHODS(ShowControlls);
}

enum class Ends { ByItself, Switched, Declined, Killed };

struct Case {
    const char* Template;
    const char* Scene;  // what stands around it
};

class MomentsTest : public GameTest {
protected:
    AppDataStorage _storage{std::make_unique<PlayerPrefsDataStorage<AppData>>("user_data")};

    AnsweringScreen& Begin(const Case& moment, std::optional<IPlayerScreen::Answers> answer) {
        Place(std::string(R"(
            + Screen
              AnsweringScreen
              EventSOListener Listen=levels/give_back
                CallEvent -> Screen:AnsweringScreen.ShowControlls()
            + Services
              PurchasesManager
              AppContext Purchases=this
            + Eye at 0 2 -4
              Camera
              CameraBrain
              MainCameraSM Brain=this
            + Ground at 0 -0.5 0
              BoxCollider Size=[60 1 60]
            + Mesh
              NavMeshSource
            + Player < characters/soldier/player at 0 0 -2
              ~ :PlayerEquipmentLoader
                SlotsConfig=[{SlotType=Main Source=ItemData OverrideItem=weapons/rifle/rifle}]
            + Level
              LevelManager Player=/Player
              GiveBack ToldEvent=levels/give_back
            + Moment < )") +
              moment.Template + "\n" + moment.Scene);
        AppContext::Instance = &At<AppContext>("Services");
        AppContext::Instance->Announce();
        At<PurchasesManager>("Services").Init(std::make_shared<PurchasesAppDataStorage>(&_storage));
        auto& screen = At<AnsweringScreen>("Screen");
        screen.Answer = answer;
        Step(0.1);
        auto& health = At<PlayerHealth>("Player");
        health.MaxHealth = 100;
        health.SetHealth(100);
        At<LevelManager>("Level").LevelStart();
        At<Humanoid>("Player").GoTo(&At<WayPoint>("Moment"));
        for (double end = Time::Now + 10; Time::Now < end && !At<Moment>("Moment").IsRunning();)
            Step(1 / 60.);
        EXPECT_TRUE(At<Moment>("Moment").IsRunning());
        return screen;
    }
    void ExpectFree(const AnsweringScreen& screen) {
        const Humanoid& player = At<Humanoid>("Player");
        EXPECT_TRUE(screen.HasControls);
        EXPECT_FALSE(player.IsInCutScene());
        EXPECT_TRUE(player.MovementCommandsAllowed());
        EXPECT_TRUE(player.CombatController->IsControllEnabled);
        EXPECT_TRUE(player.EquipController->SelectedWeapon());
        EXPECT_NE(MainCameraSM::Instance->GetActiveGroup(), int(MainCameraSM::CameraGroups::Cinematic));
        Ref<WayPoint> away = &At<WayPoint>("Away");
        At<Humanoid>("Player").GoTo(away);
        Step(4);
        EXPECT_LT(Length(player.Obj().Position() - away->Obj().Position()), 0.5f) << "he walks again";
    }
};

TEST_F(MomentsTest, HoweverOneEndsThePlayerIsFreeAgain) {
    static constexpr const char* kAway =
        "+ Away at -4 0 -4\n  WayPoint\n  + Shelter\n    Shelter Type=Idle\n";
    const Case moments[] = {{"moments/case", kAway},
                            {"moments/bag", kAway},
                            {"moments/machine", kAway},
                            {"moments/kicked_door", kAway},
                            {"moments/barrier_jump", kAway},
                            {"moments/kill_by_hand", kAway},
                            {"moments/charm\n              ~ :CutPoint_CharmTake RewardCharm={ItemType=Item ItemKey=Charm_Key ItemAction=[Buy]}", kAway},
                            {"moments/launcher_case", kAway},
                            {"moments/dog_cage", kAway},
                            {"moments/dog_joins", kAway},
                            {"moments/charge\n              ~ :CutPoint_C4 NextWaypoint=Away", kAway}};
    for (const Case& moment : moments)
        for (Ends end : {Ends::ByItself, Ends::Declined, Ends::Switched, Ends::Killed}) {
            SCOPED_TRACE(std::string(moment.Template) + ", end " + std::to_string(int(end)));
            using Answers = IPlayerScreen::Answers;
            auto& screen = Begin(moment, end == Ends::Declined ? Answers::Cancel : Answers::Success);
            if (end == Ends::Switched) At<Moment>("Moment").Obj().SetActive(false);
            if (end == Ends::Killed) {
                At<PlayerHealth>("Player").Kill();
                Step(15);
                EXPECT_FALSE(World::FindObject("Moment")->GetComponent<Moment>()->IsRunning());
            } else {
                Step(20);
                ExpectFree(screen);
            }
            World::Clear();
            _storage.Edit([](AppData& data) { data = {}; });
        }
    EXPECT_EQ(Logged(), "Item not found\n") << "the charm, as no catalogue is loaded here";
}

}  // namespace
