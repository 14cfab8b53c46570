#include "game/core/components/UILineRenderer.h"
#include "tests/engine/ui/UiTest.h"

namespace {

using LineTest = UiTest;

TEST_F(LineTest, ALineNarrowsAtItsBendAndHasRoundEnds) {
    Show(
        "+ Screen\n  UiRect\n  Canvas\n  + Line\n    UiRect Size=[200 100]\n    UILineRenderer thickness=5 "
        "endCaps=false");
    auto& line = At<UILineRenderer>("Screen/Line");
    line.SetPositions({{0, 0}, {1, 0}, {1, 1}});
    Frame();
    ASSERT_EQ(line.Mesh.Vertices.size(), 8u);
    EXPECT_EQ(line.Mesh.Vertices[0].At, (Vec2{-100, -45}));
    EXPECT_EQ(line.Mesh.Vertices[1].At, (Vec2{97.5f, -47.5f}));
    line.endCaps = true;
    Frame();
    EXPECT_NEAR(line.Mesh.Bounds.Min.x, -105, 0.1f);
    EXPECT_NEAR(line.Mesh.Bounds.Max.y, 55, 0.1f);
    EXPECT_NEAR(line.Mesh.Bounds.Min.y, -55, 0.01f);
    line.SetPositions({{0, 0}});
    EXPECT_EQ(line.GetPositions().size(), 3u);
    EXPECT_NE(Logged().find("at least 2"), std::string::npos);
}

}  // namespace
