// Lamps that fade and follow whoever walks along them, shade in corners, the grey of a lost level.
#include "game/ambient/light/DynamicLightDistanceManager.h"
#include "game/ambient/light/GreyScaleEffect.h"
#include "game/ambient/light/LightFader.h"
#include "game/ambient/light/MobileAO.h"
#include "tests/engine/render/DrawnTest.h"

namespace {

class LightTest : public DrawnTest {};

TEST_F(LightTest, ALightFadesAndSwitchesItsObject) {
    Place("+ Lamp off\n  PointLight Intensity=0\n  LightFader GetLight=this");
    auto& fader = At<LightFader>("Lamp");
    auto& light = *fader.GetLight;
    fader.Enable();
    Step(0.5);
    EXPECT_NEAR(light.Intensity, 0.5f, 0.02f);
    Step(0.6);
    EXPECT_EQ(light.Intensity, 1);
    fader.Disable();
    Step(0.9);
    EXPECT_TRUE(fader.Obj().Active());
    Step(0.2);
    EXPECT_FALSE(fader.Obj().Active());
    fader.ShowTime = 0;
    fader.Enable();
    Frame();
    EXPECT_EQ(light.Intensity, 1);
    fader.ForceDisable();
    EXPECT_EQ(light.Intensity, 0);
}

TEST_F(LightTest, OnlyTheNextLampsAreLit) {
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

TEST_F(LightTest, ShadeInCornersFollowsItsSettings) {
    Place("+ Eye\n  Camera\n+ Shade\n  MobileAOLiteFeature Quality=Low");
    auto& feature = At<MobileAOLiteFeature>("Shade");
    auto& shade = Fill().Occlusion;
    EXPECT_EQ(shade.Divider, 4);
    struct Case {
        float Most, Fade, Start, End;
        bool Fades;
    };
    for (const Case& c : {Case{30, 5, 25, 30, true}, Case{30, 0, 30, 30, false}, Case{0, 5, 0, 0.1f, true}}) {
        feature.Settings.MaxDistance = c.Most;
        feature.Settings.FadeDistance = c.Fade;
        Fill();
        EXPECT_EQ(shade.FadeStart, c.Start);
        EXPECT_EQ(shade.MaxDistance, c.End);
        EXPECT_EQ(shade.Fades, c.Fades);
    }
    feature.Quality = AOQuality::Off;
    EXPECT_EQ(Fill().Occlusion.Divider, 0);
}

TEST_F(LightTest, GreyCostsNothingUntilItIsWanted) {
    Place("+ Eye\n  Camera\n  GreyScaleEffect ResourceMaterial=effects/screen/grey");
    auto strength = [this] { return Fill().Effects.at(0).Strength; };
    EXPECT_EQ(strength(), 0);
    At<GreyScaleEffect>("Eye").Power = 0.5f;
    EXPECT_GT(strength(), 0);
}

}  // namespace
