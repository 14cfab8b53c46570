#include "game/ambient/light/LightFader.h"

#include "engine/input/Input.h"
#include "game/core/components/AfterIKCaller.h"
#include "game/core/components/EventByKey.h"
#include "tests/Support.h"

namespace {

class AmbientTest : public GameTest {};

TEST_F(AmbientTest, ALightFadesAndSwitchesItsObject) {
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

TEST_F(AmbientTest, ParticlesStayInTheWorldAndGoWithTheirAnchor) {
    Place("+ Car\n  + Wheel\n    + Dust\n      WorldspaceParticleFixer Anchor=Wheel");
    Frame();
    SceneObject& dust = *World::FindObject("Car/Dust");
    World::FindObject("Car/Wheel")->SetPosition({1, 2, 3});
    Frame();
    EXPECT_EQ(dust.Position(), (Vec3{1, 2, 3}));
    World::Destroy(*World::FindObject("Car/Wheel"));
    Frame();
    Frame();
    EXPECT_FALSE(World::FindObject("Car/Dust"));
}

TEST_F(AmbientTest, KeysAndTheFinalPoseRaiseEvents) {
    Place(R"(
        + Relays
          AfterIKCaller UpdateEvent -> Witness.Hear(frame)
            LateUpdateEvent -> Witness.Hear(late)
          EventByKey KeyEvents=[{Key=K OnKeyDown -> Witness.Hear(K)} {Key=L OnKeyDown -> Witness.Hear(L)}]
    )");
    Input::Key("K", true);
    Frame();
    Input::EndFrame();
    EXPECT_EQ(Heard(), "frame K late");
    At<AfterIKCaller>("Relays").SetEnabled(false);
    Frame();
    EXPECT_EQ(Heard(), "");
}

}  // namespace
