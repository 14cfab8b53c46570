/*
 * Checks a wheel that draws its prize before it turns and a map that is moved and scaled inside a
 * window. The wheel is given segments, then spun: the result is known at once, and the picture has
 * to come to rest on it. The map's scale and position are kept within limits, so that its picture
 * covers the window, and its markers are placed from the same two values.
 */
#include "game/ui/widgets/layout/Map2D.h"
#include "game/ui/widgets/motion/SpinWheel.h"
#include "tests/engine/ui/UiTest.h"

using namespace Zemko::Map2DView;

namespace {

using WheelAndMapTest = UiTest;

TEST_F(WheelAndMapTest, TheWheelStopsWhereItSaidAndANewTurnEndsTheOld) {
    Show(R"(
        + Screen
          UiRect
          Canvas
          + Wheel
            UiRect
            SpinWheel WheelView=this
            SpinWheelView WheelView=this SegmentViewTemplate=dev/workshop/segment SpeedCurve={Keys=[{} {Time=1 Value=1}]}
              StopEvent -> /Witness.Hear(stop)
    )");
    auto& wheel = At<SpinWheel>("Screen/Wheel");
    // A wheel without segments has nothing to draw from and must say so.
    EXPECT_THROW(wheel.Spin(1, {}), std::logic_error);
    std::vector<SpinWheel::SegmentData> segments(8);
    for (auto& segment : segments) segment.Weight = 0;
    // The only weight above zero makes the draw certain: index 3.
    segments[3].Weight = 1;
    wheel.SetSegments(segments);
    // The second call must replace the segments, or there would be 16 children.
    wheel.SetSegments(segments);
    Frame();
    EXPECT_EQ(wheel.Obj().Children().size(), 8u);

    EXPECT_EQ(wheel.Spin(2, [] { Hear("first"); }), 3);
    Step(1);
    EXPECT_EQ(Heard(), "");
    // A new turn first finishes the old one: its action runs, then StopEvent is raised, both
    // before this call returns.
    wheel.Spin(2, [] { Hear("second"); });
    EXPECT_EQ(Heard(), "first stop");
    Time::Scale = 0;  // a pause doesn't hold it
    for (int i = 0; i < 130; ++i) Frame();
    EXPECT_EQ(Heard(), "second stop");
    Vec3 right = wheel.Obj().Right();
    // Eight segments take 45 degrees each, and 3 x 45 = 135.
    EXPECT_NEAR(SignedAngle({1, 0, 0}, right, {0, 0, 1}), -135, 0.1f);
}

TEST_F(WheelAndMapTest, TheMapCoversItsWindowAndMarkersStayOnTheirSpots) {
    Show(R"(
        + Screen
          UiRect
          Canvas
          + Map
            UiRect Size=[600 400]
            Map2DView ContentRoot=this
            Map2DContentRoot MapView=Picture
            + Picture
              UiRect Size=[500 1000]
              RawImage
              + Well
                UiRect Position=[100 200]
                Map2DPoint
    )");
    Frame();
    auto& map = At<Map2DContentRoot>("Screen/Map");
    auto& well = At<Map2DPoint>("Screen/Map/Picture/Well");
    // 600 / 500 = 1.2 is the larger of the two ratios, the other being 400 / 1000, so no edge of
    // the window stays bare. The well moves from 100, 200 to 120, 240.
    EXPECT_NEAR(map.ScaleValue, 1.2f, 1e-4f);
    EXPECT_LT(Length(well.GetPosition() - Vec2{120, 240}), 0.01f);

    Frame();
    Vec2 place = Middle("Screen/Map/Picture/Well");
    // The change is relative, 1.2 x 1.25 = 1.5, and the spot under the given point stays where it
    // is.
    map.Scale(place, 0.25f);
    Frame();
    EXPECT_NEAR(map.ScaleValue, 1.5f, 1e-4f);
    EXPECT_LT(Length(Middle("Screen/Map/Picture/Well") - place), 0.5f);
    // 1.5 x 6 would be 9; the scale ends at 2.
    map.Scale(place, 5);
    EXPECT_EQ(map.ScaleValue, 2);

    map.Move({5000, -5000});
    // At scale 2 the picture is 1000 x 2000, so it may move by half of what the window leaves
    // over: (1000 - 600) / 2 = 200 and (2000 - 400) / 2 = 800.
    EXPECT_EQ(map.Picture().Position, (Vec2{200, -800}));
    map.SetMapImage(nullptr);
    EXPECT_NE(Logged().find("Image is null"), std::string::npos);
}

}  // namespace
