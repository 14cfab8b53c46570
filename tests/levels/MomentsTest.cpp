// However a scripted moment ends, the player gets the controls back.
#include "engine/input/Input.h"
#include "engine/ui/Ui.h"
#include "game/characters/animation/AnimatorEvents.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/cover/WayPoint.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/core/Services.h"
#include "game/core/save/AppDataStorage.h"
#include "game/core/time/GameTime.h"
#include "game/economy/purchases/PurchasesManager.h"
#include "game/economy/purchases/PurchasesStorages.h"
#include "game/enemies/simple/SimpleBot.h"
#include "game/levels/conditions/SimpleCondition.h"
#include "game/levels/fights/Fight.h"
#include "game/levels/fights/FightRoute.h"
#include "game/levels/manager/LevelManager.h"
#include "game/levels/moments/Moment.h"
#include "game/player/camera/main/MainCameraSM.h"
#include "game/player/health/PlayerHealth.h"
#include "game/player/scope/ScopePointController.h"
#include "game/weapons/damage/HitDamageDetector.h"
#include "tests/Support.h"

using namespace Zemko::PurchasesSystem;

namespace {

// Gives every offer the same answer, or none at all.
class AnsweringScreen : public Component, public IPlayerScreen {
    // Stands in for the game's screen. Its flags record what was last shown or hidden, and the
    // tests read them or set them by hand.
    COMPONENT(AnsweringScreen, Component)
public:
    bool HasControls = true, HasStates = true, WasAsked = false;
    // While this is empty an offer stays open. It may be set later, and the offer that waits then
    // gets it.
    std::optional<Answers> Answer;

    // Registers itself as the player's screen, so that code which asks for The<IPlayerScreen> gets
    // this one.
    void OnCreated() override { The<IPlayerScreen> = this; }
    void ShowControlls() override { HasControls = true; }
    void HideControlls() override { HasControls = false; }
    void ShowStates() override { HasStates = true; }
    void HideStates() override { HasStates = false; }
    void ResetCrosshairToCenter() override {}
    Box FightArea() override { return Ui::SafeArea; }
    // Only stores the callback, so an answer never comes inside this call. A second offer would
    // replace one that still waits.
    void Ask(const Offer&, std::function<void(Answers)> answer) override {
        _waiting = answer;
        WasAsked = true;
        _askedAt = Time::Now;
    }
    void OnFrame() override {  // answers after a short while
        // _waiting is emptied before the callback runs. So each offer is answered once, and a
        // callback that asks again keeps its new offer.
        if (_waiting && Answer && Time::Now > _askedAt + 0.3) std::exchange(_waiting, nullptr)(*Answer);
    }

private:
    std::function<void(Answers)> _waiting;
    double _askedAt = 0;
};
// The listener in Begin's scene calls ShowControlls by its name, which therefore has to be listed
// here.
DESCRIBE(AnsweringScreen) {
    METHODS(ShowControlls);
}

// Silent: the ad never ends, and the player closes the offer. Left: the level ends during the moment.
enum class Ends { ByItself, Declined, Silent, Unfocused, Switched, Killed, Left };
// ByItself has to stay first: its round finds out whether the moment makes an offer at all, and
// the rounds for Declined and Silent depend on that.
constexpr Ends kAllEnds[] = {Ends::ByItself, Ends::Declined, Ends::Silent, Ends::Unfocused,
                             Ends::Switched, Ends::Killed,   Ends::Left};

// One moment to be tried. Begin joins Template and Scene to the text of the scene, sends Actor to
// Door and expects the moment to be running soon after.
struct Case {
    const char* Template;         // empty: the scene describes it
    const char* Scene = "";       // more of it, and what stands around it
    const char* Door = "Moment";  // the moment begins when the actor comes there
    const char* Actor = "Player";
    bool EndsLevel = false;  // then the controls stay hidden, unless the moment is switched off
};

// It begins at a door, far from the weapon, as after a fight.
const Case kFloorWeapon{"moments/floor_weapon", R"(
            + Door at 12 0 0
              WayPoint
              + Shelter
                Shelter Type=Idle
                  EnterEvent -> Moment:CutPoint_PickUpWeaponFromFloor.Play())",
                        "Door"};
// The bot is the actor here, not the player. Either his shot or his death calls GiveBack, so the
// moment can end even if he never fires.
const Case kRocket{"", R"(
              CutPoint_BotRPG GetShelter=/Perch/sit_left/Shelter ActorType=Bot LookCameraPoint=Moment/View
              + View at 0 2 6
                VirtualCamera LookAt=/Rocketeer
            + Perch < kit/covers/sandbags at 0 0 14 turn 180
            + Rocketeer < moments/rocketeer at 0 0 17 turn 180
              ~ Gun
                ~ :Weapon_RPG
                  ShootEvent -> Moment:CutPoint_BotRPG.GiveBack()
              ~ :SimpleBot
                DeadEvent -> Moment:CutPoint_BotRPG.GiveBack())",
                   "Perch/sit_left", "Rocketeer"};

class MomentsTest : public GameTest {
protected:
    AppDataStorage _storage{std::make_unique<PlayerPrefsDataStorage<AppData>>("user_data")};

    // Builds the scene, starts the level and sends the actor to the door. It returns as soon as
    // the moment runs, or after 10 seconds with a failed check. The screen that it returns belongs
    // to the world, so it must not be used after World::Clear.
    AnsweringScreen& Begin(const Case& moment, std::optional<IPlayerScreen::Answers> answer) {
        // The text ends with "+ Moment" and no line break, so that " < " and the template can go
        // on in that line. The case's Scene follows on new lines, where its indentation decides
        // whether a line belongs to Moment or stands beside it.
        Place(std::string(R"(
            + Screen
              AnsweringScreen
              EventSOListener Listen=levels/give_back
                CallEvent -> Screen:AnsweringScreen.ShowControlls()
            + Services
              PurchasesManager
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
                SlotsConfig=[{SlotType=Main Source=ItemData OverrideItem=weapons/old_ticket/old_ticket}]
            + Level
              LevelManager Player=/Player
              GiveBack ToldEvent=levels/give_back
            + Away at -4 0 -4
              WayPoint
              + Shelter
                Shelter Type=Idle
            + Moment)") +
              (*moment.Template ? " < " : "") + moment.Template + "\n" + moment.Scene);
        // The storage is handed over as a plain pointer and stays the fixture's own, so it
        // outlives the scene.
        At<PurchasesManager>("Services").Init(std::make_shared<PurchasesAppDataStorage>(&_storage));
        auto& screen = At<AnsweringScreen>("Screen");
        screen.Answer = answer;
        Step(0.1);
        auto& health = At<PlayerHealth>("Player");
        health.MaxHealth = 10000;  // the rocketeer fights on
        health.SetHealth(10000);
        At<LevelManager>("Level").LevelStart();
        At<Humanoid>(moment.Actor).GoTo(&At<WayPoint>(moment.Door));
        // Steps of a single frame, so that the start is noticed at once and the 0.7 seconds in
        // BreakOff count from there.
        for (double end = Time::Now + 10; Time::Now < end && !At<Moment>("Moment").IsRunning();)
            Step(1 / 60.);
        EXPECT_TRUE(At<Moment>("Moment").IsRunning());
        return screen;
    }
    void PlayOn(double seconds) {  // he shoots at a lock as soon as it can be hit
        const Moment& moment = *World::FindObject("Moment")->GetComponent<Moment>();
        // Stops early once the moment is over. The lock is looked up in each round, because a
        // moment may have none, or not have it yet.
        for (double end = Time::Now + seconds; Time::Now < end && moment.IsRunning(); Step(0.2))
            if (auto lock = World::FindObject("Moment/Lock"))
                lock->GetComponent<HitDamageDetector>()->OnDamage({.Value = 1});
        // Played in either case, so that whatever the end of the moment sets off can settle before
        // the tests look.
        Step(1.5);
    }
    // Lets the moment run for 0.7 seconds, disturbs it in the way that end names, and plays on.
    // ByItself and Declined need no step here, since they differ only in the answer that Begin was
    // given.
    void BreakOff(Ends end, AnsweringScreen& screen) {
        Step(0.7);
        if (end == Ends::Switched) At<Moment>("Moment").Obj().SetActive(false);
        if (end == Ends::Killed) At<PlayerHealth>("Player").Kill();
        if (end == Ends::Left) At<LevelManager>("Level").LevelEnd(false);
        if (end == Ends::Unfocused) {
            World::SetFocused(false);
            Input::ReleaseAll();
            Step(1);
            World::SetFocused(true);
        }
        // For up to 8 seconds nobody answers. Then Cancel is set, and an offer that has waited for
        // more than 0.3 seconds gets it on the screen's next frame.
        if (end == Ends::Silent) {
            PlayOn(8);
            screen.Answer = IPlayerScreen::Answers::Cancel;
        }
        PlayOn(20);
    }
    // Asks for the states first and then sends him to Away, since the flags alone wouldn't show
    // that he follows an order. He has 5 seconds to come within half a unit of it.
    void ExpectFree() {
        const Humanoid& player = At<Humanoid>("Player");
        EXPECT_FALSE(player.IsInCutScene());
        EXPECT_TRUE(player.MovementCommandsAllowed());
        EXPECT_TRUE(player.CombatController->IsControllEnabled);
        EXPECT_TRUE(player.EquipController->SelectedWeapon());
        EXPECT_NE(The<MainCameraSM>->GetActiveGroup(), int(MainCameraSM::CameraGroups::Cinematic));
        Ref<WayPoint> away = &At<WayPoint>("Away");
        auto far = [&] { return Length(player.Obj().Position() - away->Obj().Position()); };
        At<Humanoid>("Player").GoTo(away);
        for (double end = Time::Now + 5; Time::Now < end && far() > 0.5f;) Step(0.1);
        EXPECT_LE(far(), 0.5f) << "he walks again";
    }
};

// Plays each moment once for each way to end, in a new world every time. What has to hold
// afterwards depends on the end: a killed player or a level that is over only needs the moment
// stopped and time at its normal speed, while in the other cases the player has to be free.
TEST_F(MomentsTest, HoweverOneEndsThePlayerIsFreeAgain) {
    const Case moments[] = {{"moments/case"},
                            {"moments/bag"},
                            {"moments/machine"},
                            {"moments/kicked_door"},
                            {"moments/barrier_jump"},
                            {"moments/kill_by_hand"},
                            {"moments/charm", R"(
              ~ :CutPoint_CharmTake RewardCharm={ItemType=Item ItemKey=Charm_Key ItemAction=[Buy]})"},
                            {"moments/launcher_case"},
                            {"moments/dog_cage"},
                            {"moments/dog_joins"},
                            {"moments/charge", R"(
              ~ :CutPoint_C4 NextWaypoint=Away)"},
                            {.Template = "moments/enter", .EndsLevel = true},
                            {"moments/container", R"(
              ~ Shelter
                ~ :Shelter
                  EnterEvent -> Moment:CutPoint_SeaContainer.Play())"},
                            {"moments/leap", R"(
              ~ :Cutscene_JumpShot EndPoint=/Landing
              ~ Shelter
                ~ :Shelter
                  EnterEvent -> Moment:Cutscene_JumpShot.Play()
            + Landing at 4 0 5
              WayPoint
              + Shelter
                Shelter Type=Empty)"},
                            kFloorWeapon,
                            kRocket};
    for (const Case& moment : moments) {
        bool asks = true;
        for (Ends end : kAllEnds) {
            // A moment that asked nothing when it ended by itself has no offer to decline or leave
            // open.
            if (!asks && (end == Ends::Declined || end == Ends::Silent)) continue;
            SCOPED_TRACE(std::string(moment.Template) + ", end " + std::to_string(int(end)));
            using Answers = IPlayerScreen::Answers;
            // Declined answers Cancel and Silent nothing at first. All the other ends answer
            // Success, so that an offer doesn't hold up the moment.
            std::optional<Answers> answer = end == Ends::Declined ? Answers::Cancel : Answers::Success;
            if (end == Ends::Silent) answer.reset();
            AnsweringScreen& screen = Begin(moment, answer);
            BreakOff(end, screen);
            if (end == Ends::ByItself) asks = screen.WasAsked;
            if (end == Ends::Killed || end == Ends::Left) {
                EXPECT_FALSE(World::FindObject("Moment")->GetComponent<Moment>()->IsRunning());
                EXPECT_EQ(Time::Scale, 1);
                if (end == Ends::Killed) {
                    EXPECT_EQ(The<MainCameraSM>->GetActiveGroup(), int(MainCameraSM::CameraGroups::Override))
                        << "his death is seen";
                }
            } else {
                // For "moments/enter", which ends the level, the controls must be back only after
                // Switched. For the other moments they must be back after each end that comes
                // here.
                EXPECT_EQ(screen.HasControls, !moment.EndsLevel || end == Ends::Switched);
                // Not each moment is a condition of the level, so goal may be null. One that was
                // switched off needn't be complete.
                auto goal = World::FindObject("Moment")->GetComponent<ICondition>();
                EXPECT_TRUE(end == Ends::Switched || !goal || goal->IsComplete()) << "the level can't be won";
                ExpectFree();
            }
            World::Clear();
            // What was bought is kept in the fixture's storage and not in the world, so it has to
            // be emptied too. Else the next round would begin with it.
            _storage.Edit([](AppData& data) { data = {}; });
        }
    }
    // The whole log is compared, so any other message during these rounds fails the test as well.
    EXPECT_EQ(Logged(), "Item not found\nItem not found\n") << "the charm, as no catalogue is loaded here";
}

// Else he would hide for ever, and the level couldn't be won.
TEST_F(MomentsTest, TheRocketComesThoughThePlayerPausesBeforeIt) {
    Begin(kRocket, {});
    Step(2.4);  // he leans out just now
    // The request is kept, because the same one has to be handed back to end the pause.
    auto pause = GameTime::AddPauseRequest(std::make_shared<GameTimePauseRequest>());
    Step(4);
    GameTime::RemovePauseRequest(pause);
    // The pause began while he leaned out and lasted 4 seconds. This object has to become active
    // within 5 seconds after it.
    EXPECT_TRUE(StepUntil([] { return World::FindObject("Rocketeer/Again")->Active(); }, 5));
}

// Meanwhile he is armed and does other things, whose motions have events of the same names.
TEST_F(MomentsTest, HeFightsOnWhileAChargeWaitsForItsTimer) {
    Begin({"moments/charge", R"(
              ~ :CutPoint_C4 NextWaypoint=Away UseBombTimer=true
                TakeEvent -> /Witness.Hear(taken)
                BombPlacedEvent -> /Witness.Hear(placed))"},
          {});
    const Humanoid& player = At<Humanoid>("Player");
    Ref<Weapon> gun = player.EquipController->SelectedWeapon();
    // No bullet is loaded, and the ammo entry registered next is a new one. Even so he must not
    // change to another gun while the charge waits.
    player.WeaponController->Context.Reloadable->Bullets = 0;
    player.WeaponController->RegisterAmmoEntry(gun, std::make_shared<AmmoEntry>());
    Step(10);
    EXPECT_EQ(Heard(), "taken placed");
    EXPECT_EQ(player.EquipController->SelectedWeapon(), gun) << "though it is empty";
    // Raises the event by hand, as another motion of his would. Heard() gave up its words when it
    // was read above, so "" means that the moment no longer listens.
    player.Animation->EventsListener().Call("Take");
    EXPECT_EQ(Heard(), "");
}

// The last guard may fall while the player still takes the rifle that lies there. He rests, and lies by then.
TEST_F(MomentsTest, HeLeavesAScopeWhoseFightIsAlreadyWon) {
    // With no rest the route goes on at once, while he is still changing weapons. With 1.5 seconds
    // he has finished and lies at the scope.
    for (double rest : {0., 1.5}) {
        Begin({"moments/kicked_door", R"(
            + Lookout < moments/lookout at 6 0 0
            + Route
              FightRoute End=/Away
              + Fight
                Fight Shelter=/Lookout
                  WonEvent -> /Lookout:ScopePointController.Exit()
                + Guards
                  SimpleCondition)"},
              {});
        // Begin needs some moment to start. This one is played to its end first and has no part in
        // what is tested.
        PlayOn(3);
        Humanoid& player = At<Humanoid>("Player");
        At<Fight>("Route/Fight").RestAfter = float(rest);
        At<FightRoute>("Route").Begin();
        // Waits until he is changing to the rifle, so that the guards' fight is won in the middle
        // of it.
        EXPECT_TRUE(StepUntil([&] { return player.EquipController->SwapAction; }, 5));
        At<SimpleCondition>("Route/Fight/Guards").Complete();
        EXPECT_TRUE(
            StepUntil([&] { return player.Cover()->IsInShelter(At<WayPoint>("Away").ChildShelter); }, 12))
            << "after a rest of " << rest << " s";
        ExpectFree();
        World::Clear();
    }
}

// Backwards he would fall through the player, who stands behind him.
TEST_F(MomentsTest, WhoIsKilledByHandFallsForward) {
    Begin({"moments/kill_by_hand"}, {});
    PlayOn(10);
    float player = At<Humanoid>("Player").Obj().Position().z;
    // The player stands on the side of the smaller z, so a head more than 0.5 beyond him has
    // fallen away from him.
    EXPECT_GT(At<Humanoid>("Moment/Victim").Body->Head->Position().z, player + 0.5f);
}

TEST_F(MomentsTest, TheOldWeaponLiesBesideTheFoundOnesPlace) {
    Begin(kFloorWeapon, {});
    const Humanoid& player = At<Humanoid>("Player");
    Ref<Weapon> old = player.EquipController->SelectedWeapon();
    PlayOn(20);
    EXPECT_NE(player.EquipController->SelectedWeapon(), old);
    // The old weapon must still exist, since its position is read here: it is put down near him
    // and not destroyed.
    EXPECT_LT(Length(old->Obj().Position() - player.Obj().Position()), 3);
}

TEST_F(MomentsTest, AnEnemysEndsWithoutThePlayer) {
    AnsweringScreen& screen = Begin({"", R"(
              CutPoint_Enter GetShelter=/Saddle/Shelter ActorType=Bot
            + Saddle at 0 0 14 turn 180
              WayPoint
              + Shelter
                Shelter Type=Empty
            + Rider < moments/rocketeer at 0 0 17 turn 180)",
                                     "Saddle", "Rider"},
                                    {});
    // Set by hand as a marker. If the end of the rider's moment gave the controls back,
    // ShowControlls would turn it true, and the last check would fail.
    screen.HasControls = false;  // he looks at something else
    At<SimpleBot>("Rider").ForceKill();
    Step(0.2);
    EXPECT_FALSE(At<Moment>("Moment").IsRunning());
    EXPECT_FALSE(screen.HasControls);
}

}  // namespace
