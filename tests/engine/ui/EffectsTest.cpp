// What moves over the interface and what stands in the world.
#include "engine/render/camera/Camera.h"
#include "engine/ui/pictures/Shine.h"
#include "tests/engine/ui/UiTest.h"

namespace {

using UiEffectsTest = UiTest;

TEST_F(UiEffectsTest, AShineCrossesItsPicture) {
    Show(R"(
+ Screen
  UiRect
  Canvas
  + Picture
    UiRect Size=[200 100]
    Image
    + Light
      UiRect Dock=Fill
      Shine Width=0.2 Tilt=0
)");
    auto& shine = At<Shine>("Screen/Picture/Light");
    // At either end of its way, Location 0 or 1, the stripe is cut off entirely and its mesh has
    // no width.
    EXPECT_EQ(shine.Mesh.Bounds.Size().x, 0) << "it waits outside";
    shine.Location = 0.5f;
    Frame();
    // Width is a share of the picture: 0.2 * 200 = 40, which lies from -20 to 20 around the
    // middle. Without tilt it spans the full height of 100.
    EXPECT_NEAR(shine.Mesh.Bounds.Min.x, -20, 0.01f);
    EXPECT_NEAR(shine.Mesh.Bounds.Max.x, 20, 0.01f);
    EXPECT_EQ(shine.Mesh.Bounds.Size().y, 100);
    shine.Location = 1;
    Frame();
    EXPECT_EQ(shine.Mesh.Bounds.Size().x, 0);
}

TEST_F(UiEffectsTest, ASignInTheWorldStandsWhereItsPlaceIsSeen) {
    Show(R"(
+ Eye at 0 1 0
  Camera FieldOfView=90
+ Head at 0 1 10
  + Sign
    UiRect Size=[100 50]
    Canvas InWorld=true
    + Mark
      UiRect Dock=Fill
      Image
)");
    auto& mark = At<UiRect>("Head/Sign/Mark");
    EXPECT_EQ(mark.ScreenPosition(), (Vec2{400, 300}));
    // At 10 m a view of 90 degrees is 20 m high, so 600 pixels give 30 to the metre. The sign's
    // 100 units are thus one metre in the world.
    EXPECT_NEAR(mark.ScreenBox().Size().x, 30, 0.1f) << "a metre at this distance";
    EXPECT_EQ(Ui::HitTest({410, 300}), &mark.Obj());

    SceneObject& scope = Place("+ Scope\n  Lens Radius=0.25");
    // 6 m to the side are 6 * 30 = 180 pixels, so the sign now stands at x = 580.
    Object("Head").SetLocalPosition({6, 1, 10});
    Frame();
    EXPECT_EQ(Ui::HitTest({580, 300}), nullptr) << "beside the lens";
    scope.SetActive(false);
    Frame();
    EXPECT_EQ(Ui::HitTest({580, 300}), &mark.Obj());
    // Divided by its negative depth, this place would also land in the middle of the screen, so it
    // must be left out explicitly.
    Object("Head").SetLocalPosition({0, 1, -10});
    Frame();
    EXPECT_EQ(Ui::HitTest({410, 300}), nullptr) << "behind the camera";
}

}  // namespace
