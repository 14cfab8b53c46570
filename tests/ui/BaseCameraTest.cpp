// The camera over the home base, with fingers and with the wheel.
#include "engine/render/camera/Camera.h"
#include "game/ui/base/IsoCameraMover.h"
#include "game/ui/base/PopulationRaySelector.h"
#include "tests/engine/ui/UiTest.h"

namespace {

class BaseCameraTest : public UiTest {
protected:
    void ShowYard() {
        Show(R"(
            + Yard
              IsoCameraMover Root=Rig CameraPivot=Rig/Pivot UseCastForMove=true MovePlaneMask=[10] Bounds=Bounds
              PopulationRaySelector CameraMover=this CastMask=[9]
              + Rig at 0 40 -40
                + Pivot turn 45 0 0
                  Camera FieldOfView=40
                  ColliderPointers
              + Ground layer=10
                BoxCollider Center=[0 -0.5 0] Size=[400 1 400]
              + Bounds off
                BoxCollider Size=[40 1 20]
              + Man at 6 0 0 layer=9
                BoxCollider Center=[0 1 0] Size=[2 2 2]
        )");
    }
    IsoCameraMover& Mover() { return At<IsoCameraMover>("Yard"); }
    Vec2 Seen(Vec3 point) {
        Vec3 seen = Camera::Main()->ToScreen(point);
        return {seen.x, seen.y};
    }
    void Drag(Vec2 from, Vec2 way) {
        Input::FingerDown(0, from);
        Frame();
        for (int i = 1; i <= 10; ++i) Input::FingerMove(0, from + way * (0.1f * float(i))), Frame();
        Input::FingerUp(0, from + way);
        Frame();
        Frame();
    }
    void ExpectLook(Vec3 point, float error = 0.1f) {
        Vec3 look = Mover().GetLookPointPosition();
        EXPECT_LT(Length(Flat(look - point)), error) << look.x << " " << look.z;
    }
};

TEST_F(BaseCameraTest, ItZoomsAroundWhatItLooksAt) {
    ShowYard();
    ExpectLook({});
    Mover().SetZoom(50);
    ExpectLook({});
    EXPECT_NEAR(Object("Yard/Rig").Position().z, -50, 0.01f);
    Mover().SetZoom(20);
    EXPECT_EQ(Mover().GetZoom(), 30);
    Mover().SetZoomSmooth(120, 0);
    Frame();
    EXPECT_EQ(Mover().GetZoom(), 90);

    Input::Hover({400, 300});
    Frame();
    Input::Wheel({0, 1});
    Frame();
    EXPECT_LT(Mover().GetZoom(), 90);
    Mover().SetZoom(60);
    Input::FingerDown(0, {300, 300});
    Input::FingerDown(1, {500, 300});
    Frame();
    Input::FingerMove(0, {350, 300});
    Input::FingerMove(1, {450, 300});
    Frame();
    EXPECT_NEAR(Mover().GetZoom(), 65, 0.01f);
    Input::FingerUp(1, {450, 300});
    Frame();
    Frame();
    Input::FingerMove(0, {100, 300});
    Frame();
    ExpectLook({}, 0.01f);  // the finger that stays drags nothing
    Input::FingerUp(0, {100, 300});
    Frame();
}

TEST_F(BaseCameraTest, WhatLiesUnderTheFingerStaysThere) {
    ShowYard();
    Vec3 stone{-4, 0, 3};
    Vec2 from = Seen(stone), way{90, -30};
    Drag(from, way);
    EXPECT_LT(Length(Seen(stone) - (from + way)), 3);
    Drag({700, 300}, {-650, 0});
    Drag({700, 300}, {-650, 0});
    EXPECT_NEAR(Mover().GetLookPointPosition().x, 20, 0.01f) << "the yard ends there";

    Mover().InputActive = false;
    Drag({100, 300}, {600, 0});
    EXPECT_NEAR(Mover().GetLookPointPosition().x, 20, 0.01f);
}

TEST_F(BaseCameraTest, FingersThatMoveItClickNothing) {
    ShowYard();
    Place(R"(
        + Tank at -4 0 3
          BoxCollider Size=[2 1 2]
          PointerHooks Click -> /Witness.Hear(tank)
    )");
    Vec3 tank{-4, 0, 3};
    Drag(Seen(tank), {90, -30});
    EXPECT_EQ(Heard(), "");
    Vec2 at = Seen(tank);
    Input::FingerDown(0, at);
    Input::FingerDown(1, {700, 300});
    Frame();
    Input::FingerUp(1, {700, 300});
    Frame();
    Input::FingerUp(0, at);
    Frame();
    EXPECT_EQ(Heard(), "") << "a thumb that rests while another finger zooms";
    Tap(at);
    EXPECT_EQ(Heard(), "tank");
}

TEST_F(BaseCameraTest, WhoIsTappedIsFollowedUntilTheGroundIsTapped) {
    ShowYard();
    SceneObject& man = Object("Yard/Man");
    Tap(Seen({6, 1, 0}));
    EXPECT_TRUE(Mover().IsMoveToTarget());
    Frames(70);
    ExpectLook({6, 0, 0});
    man.SetPosition({-8, 0, 5});
    Frame();
    ExpectLook({-8, 0, 5});
    Tap({100, 100});
    man.SetPosition({});
    Frames(5);
    ExpectLook({-8, 0, 5});
    Mover().SetFollowTarget(&man);
    Mover().MoveToPointSmooth({2, 0, 2});
    Frames(30);
    EXPECT_GT(Length(Flat(Mover().GetLookPointPosition() - Vec3{2, 0, 2})), 1);
    Frames(35);
    ExpectLook({2, 0, 2});
    EXPECT_FALSE(Mover().IsMoveToTarget());
}

}  // namespace
