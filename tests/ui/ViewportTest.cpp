// Things of the world, shown on a page.
#include "game/ui/widgets/pictures/Image3DViewport.h"
#include "game/ui/widgets/progress/LoadbarUI.h"
#include "tests/Support.h"

namespace {

class ViewportTest : public GameTest {};

// The window is 200 x 100, and the texture becomes 256 x 128, which keeps its shape of 2 to 1. The
// second picture shows the same texture and doesn't get one of its own.
TEST_F(ViewportTest, ThePictureHasTheShapeOfItsPlace) {
    Place(R"(
+ Page
  UiRect
  Canvas
  + Window
    UiRect Size=[200 100]
    RawImage
    Image3DViewport Viewport=this RenderSource=Thing/Eye:Camera ContentRoot=Thing ContentPosition=[0 -300 0]
      UpdateTextureEvent -> /Witness.Hear(new)
    Image3DReprojectorViewport Source=this Viewport=/Page/Again
    + Thing off
      Image3DViewportContent Owner=Window
      + Eye
        Camera
  + Again
    UiRect
    RawImage
)");
    Step(0.1);
    auto& window = At<Image3DViewport>("Page/Window");
    ASSERT_TRUE(window.GetTexture());
    EXPECT_EQ(window.GetTexture()->Width, 256);
    EXPECT_EQ(window.GetTexture()->Height, 128);
    EXPECT_EQ(At<RawImage>("Page/Again").Texture, window.GetTexture());
    EXPECT_EQ(Heard(), "new");
    EXPECT_EQ(At<Image3DViewportContent>("Thing").Obj().World().t.y, -300);  // out of the page, in the world

    // A resolution of zero gives up the texture, and no event announces a new one.
    window.Resolution = {0, 0};
    window.Rebuild();
    EXPECT_FALSE(window.GetTexture());
    EXPECT_EQ(Heard(), "");

    window.Obj().SetActive(false);  // objects that nobody looks at sleep
    Step(0.1);
    // With its window closed the content is found below the window again, asleep.
    EXPECT_FALSE(At<Image3DViewportContent>("Page/Window/Thing").IsLive());
    window.Obj().SetActive(true);
    Step(0.1);
    // The content can stand outside the page, so it wouldn't go with its parent; the window has to
    // take it along.
    World::Destroy(window.Obj());
    Step(0.1);
    EXPECT_FALSE(World::FindObject("Thing"));
}

TEST_F(ViewportTest, ALoadingBarRoundsUp) {
    auto& bar = Place<LoadbarUI>();
    bar.PercentsView = bar.Obj().AddComponent<Label>();
    // 33.3 becomes 34, while the two ends stay exact: 0 isn't raised to 1, nor 100 to 101.
    const std::pair<float, const char*> cases[] = {{0, "0%"}, {0.333f, "34%"}, {1, "100%"}};
    for (auto [value, text] : cases) {
        bar.SetValue(value);
        EXPECT_EQ(bar.PercentsView->Text, text);
    }
}

}  // namespace
