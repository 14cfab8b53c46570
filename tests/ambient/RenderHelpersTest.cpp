// Lamps that follow whoever walks along them, ground colour on what stands in it, the grey of a lost level.
#include "game/ambient/light/DynamicLightDistanceManager.h"
#include "game/ambient/light/GreyScaleEffect.h"
#include "game/ambient/surfaces/GPUIFadeController.h"
#include "game/ambient/surfaces/GroundFade.h"
#include "tests/engine/render/DrawnTest.h"

namespace {

class RenderHelpersTest : public DrawnTest {};

TEST_F(RenderHelpersTest, OnlyTheNextLampsAreLit) {
    std::string lamps, names;
    for (int i = 0; i < 6; ++i) {
        lamps += Format("\n  + L{0} at 0 0 {1}\n    PointLight Intensity=2 IsBaked={2}", i, i * 10, i == 4);
        names += Format("L{0} ", i);
    }
    Place("+ Walker at 0 0 20");
    Place("+ Way\n  DynamicLightDistanceManager DistanceTarget=Walker Lights=[" + names + "]" + lamps);
    SceneObject& walker = *World::FindObject("Walker");
    auto lit = [&] {
        Step(1.5);
        std::string all;
        for (auto& lamp : At<DynamicLightDistanceManager>("Way").Lights)
            all += lamp->EnabledSelf() ? 'x' : '.';
        return all;
    };
    EXPECT_EQ(lit(), "..xxx.");
    EXPECT_NEAR(At<PointLight>("Way/L2").Intensity, 2, 0.01f);
    walker.SetPosition({0, 0, 25.2f});
    EXPECT_EQ(lit(), "..xxx.") << "he is hardly nearer to the next one";
    walker.SetPosition({0, 0, 26});
    EXPECT_EQ(lit(), "...xxx");
    walker.SetPosition({});
    EXPECT_EQ(lit(), "xxx.x.") << "a baked one stays as it is";
}

TEST_F(RenderHelpersTest, ThingsThatSharedAMaterialShareItsCopy) {
    Content::SetFile("test/stone.asset", "Material Tint=#808080");
    Place(R"(
        + Stones
          GroundFadeGroupController Height=0.5 Renderers=[A B C D]
          + A
            MeshRenderer Material=test/stone
          + B
            MeshRenderer Material=test/stone
          + C
            MeshRenderer
          + D
            MeshRenderer
            GPUIFadeController Height=1
    )");
    auto look = [&](const char* name) {
        return At<MeshRenderer>(std::string("Stones/") + name).Material.Get();
    };
    EXPECT_EQ(look("A"), look("B"));
    EXPECT_NE(look("A"), look("C"));
    EXPECT_EQ(look("C"), look("D"));
    EXPECT_EQ(look("A")->FadeHeight, 0.5f);
    EXPECT_EQ(Content::Find<Material>("test/stone")->FadeSmoothness, 0) << "all others keep theirs";
    EXPECT_EQ(At<MeshRenderer>("Stones/D").Value("_FadeHeight").r, 1);
}

TEST_F(RenderHelpersTest, GreyCostsNothingUntilItIsWanted) {
    Place("+ Eye\n  Camera\n  GreyScaleEffect ResourceMaterial=effects/screen/grey");
    auto strength = [this] { return Fill().Effects.at(0).Strength; };
    EXPECT_EQ(strength(), 0);
    At<GreyScaleEffect>("Eye").Power = 0.5f;
    EXPECT_GT(strength(), 0);
}

}  // namespace
