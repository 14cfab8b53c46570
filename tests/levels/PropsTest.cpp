// Scenery that reacts: alarms, doors, and places that notice who is inside.
#include "engine/render/effects/PointLight.h"
#include "game/levels/props/CarAlarm.h"
#include "game/levels/props/Doors.h"
#include "game/levels/triggers/LocationArea.h"
#include "game/weapons/breakables/DestructablePartials.h"
#include "game/weapons/breakables/Destructible.h"
#include "tests/Support.h"

namespace {

class PropsTest : public GameTest {};

TEST_F(PropsTest, AHitOnACarsBodySetsOffItsAlarm) {
    Place(R"(
        + Car
          BoxCollider
          + Alarm
            CarAlarm LightObject=Lights AlarmItems=[{BlinkDelay=0.5}]
            + Lights
    )");
    auto& alarm = At<CarAlarm>("Car/Alarm");
    auto hit = [] { World::FindObject("Car")->GetComponent<IDamageable>()->OnDamage({}); };
    alarm.PlayOnce = false;
    for (int i = 0; i < 3; ++i) {
        hit();
        Step(4);
    }
    EXPECT_TRUE(alarm.IsEnabled());  // each hit prolongs it
    Step(7);
    EXPECT_FALSE(alarm.IsEnabled());
    EXPECT_FALSE(World::FindObject("Car/Alarm/Lights")->ActiveSelf());
    hit();
    EXPECT_TRUE(alarm.IsEnabled());
    alarm.SetEnabled(false);
    EXPECT_FALSE(alarm.IsEnabled());
    alarm.SetEnabled(true);
    alarm.PlayOnce = true;
    hit();
    EXPECT_FALSE(alarm.IsEnabled());  // it has played before
}

TEST_F(PropsTest, ItsLastBlinkDoesNotCallTheGuardsAgain) {
    Place(R"(
        + Car < props/alarm_car/alarm_car
          ~ Howls
            ~ :TrueSimpleTimer RunEvent -> Witness.Hear(at-the-car) StopEvent -> Witness.Hear(at-the-player)
    )");
    Frame(0.01f);
    At<CarAlarm>("Car/Alarm").Call();
    for (int i = 0; i < 60; ++i) Frame(0.417f);  // the lights go on again in the frame that ends the howling
    EXPECT_EQ(Heard(), "at-the-car at-the-player");
}

TEST_F(PropsTest, AShotLampFallsAndGoesOut) {
    Place("+ Floor at 0 -0.5 0\n  BoxCollider Size=[20 1 20]\n+ Lamp < props/work_light/work_light");
    SceneObject& lamp = *World::FindObject("Lamp");
    Frame();
    lamp.GetComponent<IDamageable>()->OnDamage({.Direction = {0, 0, 1}, .Point = {0, 1.9f, 0}});
    Step(3);
    EXPECT_LT(lamp.Up().y, 0.3f);
    EXPECT_FALSE(lamp.GetComponentInChildren<PointLight>());
}

// The lock breaks at the first shot, the boards after several.
TEST_F(PropsTest, ALockedDoorIsShotOpenInTwoWays) {
    Place("+ A < props/locked_door/locked_door\n+ B < props/locked_door/locked_door at 9 0 0");
    Frame();
    const DamageData shot{.Value = 50, .Direction = {0, 0, 1}};
    auto isOpen = [](const char* leaf) { return World::FindObject(leaf)->Forward().z < 0.1f; };
    World::FindObject("A/Lock")->GetComponent<Destructible>()->OnDamage(shot);
    auto boards = World::FindObject("B/Leaf")->GetComponentsInChildren<DestructablePartialDoorPart>();
    for (size_t i = 0; i < 4; ++i) boards[i]->OnDamage(shot);
    Step(1);
    EXPECT_TRUE(isOpen("A/Leaf"));
    EXPECT_FALSE(isOpen("B/Leaf"));
    boards[4]->OnDamage(shot);
    Step(1);
    EXPECT_TRUE(isOpen("B/Leaf"));
}

TEST_F(PropsTest, ADoorTurnsBackFromWhereItIs) {
    Place("+ Door turn -90\n  OpenableDoor Door=Door OpenTime=2 CloseTime=0.5 OpenAngle=80");
    auto& door = At<OpenableDoor>("Door");
    auto turned = [&] { return EulerAngles(door.Obj().LocalRotation()).y; };
    door.Open();
    Step(1);
    EXPECT_NEAR(turned(), 310, 2);
    door.Close();
    Step(0.3f);
    EXPECT_NEAR(turned(), 270, 0.1f);
}

TEST_F(PropsTest, AShutterSlidesToItsPlace) {
    Place("+ Shutter\n  GarageDoor Open=[0 2 0] MoveSpeed=4");
    auto& door = At<GarageDoor>("Shutter");
    Frame();
    EXPECT_EQ(door.Obj().LocalPosition().y, 0);
    door.SetState(0);
    Step(3);
    EXPECT_NEAR(door.Obj().LocalPosition().y, 2, 0.01f);
}

TEST_F(PropsTest, OverlappingBoxesAreOnePlace) {
    Place(R"(
        + Hall
          LocationAreaController
            EnterEvent -> Witness.Hear(in)
            ExitEvent -> Witness.Hear(out)
          + Front at 0 0 0
            LocationAreaBounds Size=[4 4 4]
          + Back at 3 0 0
            LocationAreaBounds Size=[4 4 4]
        + Walker at -9 0 0
          LocationAreaTrackable
    )");
    auto heardAt = [&](float x) {
        World::FindObject("Walker")->SetPosition({x, 0, 0});
        Step(1.1f);
        return Heard();
    };
    EXPECT_EQ(heardAt(-9), "");
    EXPECT_EQ(heardAt(0), "in");
    EXPECT_EQ(heardAt(1.5f), "");
    EXPECT_EQ(heardAt(4), "");
    EXPECT_EQ(heardAt(6), "out");
    EXPECT_EQ(heardAt(4), "in");
    World::FindObject("Walker")->SetActive(false);
    Step(1.1f);
    EXPECT_EQ(Heard(), "out");
}

}  // namespace
