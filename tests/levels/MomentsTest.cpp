// However a moment ends, the player has his controls again.
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/WayPoint.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/levels/manager/LevelManager.h"
#include "game/levels/moments/Moment.h"
#include "game/player/camera/MainCameraSM.h"
#include "game/player/health/PlayerHealth.h"
#include "tests/Support.h"

namespace {

// Says what each offer is answered, or nothing at all.
class AnsweringScreen : public Component, public IPlayerScreen {
    COMPONENT(AnsweringScreen, Component)
public:
    bool HasControls = true, HasStates = true;
    std::optional<Answers> Answer;
    std::function<void(Answers)> Waiting;

    void ShowControlls() override { HasControls = true; }
    void HideControlls() override { HasControls = false; }
    void ShowStates() override { HasStates = true; }
    void HideStates() override { HasStates = false; }
    void ResetCrosshair() override {}
    void Ask(const Offer&, std::function<void(Answers)> answer) override {
        if (Answer) answer(*Answer);
        else Waiting = answer;
    }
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
    AnsweringScreen& Begin(const Case& moment, std::optional<IPlayerScreen::Answers> answer) {
        Place(std::string(R"(
            + Screen
              AnsweringScreen
              EventSOListener Listen=levels/give_back
                CallEvent -> Screen:AnsweringScreen.ShowControlls()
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
        auto& screen = At<AnsweringScreen>("Screen");
        screen.Answer = answer;
        Step(0.1);
        auto& health = At<PlayerHealth>("Player");
        health.MaxHealth = 100;
        health.SetHealth(100);
        At<LevelManager>("Level").LevelStart();
        At<Humanoid>("Player").GoTo(&At<WayPoint>("Moment"));
        for (double end = Time::Now + 10; Time::Now < end && !At<Humanoid>("Player").IsInCutScene();)
            Step(1 / 60.);
        EXPECT_TRUE(At<Humanoid>("Player").IsInCutScene());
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
    static constexpr const char* kAway = "+ Away at -4 0 -4\n  WayPoint Type=Transitional\n";
    const Case moments[] = {{"moments/case", kAway},
                            {"moments/bag", kAway},
                            {"moments/machine", kAway},
                            {"moments/kicked_door", kAway},
                            {"moments/barrier_jump", kAway}};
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
        }
}

}  // namespace
