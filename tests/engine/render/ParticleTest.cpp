#include "engine/render/ParticleSystem.h"
#include "tests/Support.h"

namespace {

class ParticleTest : public GameTest {
protected:
    size_t Seen() {
        Drawable::Fill(_frame);
        return _frame.Billboards.size() + _frame.Lines.size();
    }
    eng::Frame _frame;
};

TEST_F(ParticleTest, TheyComeFlyAndGo) {
    Place(R"(
        + Fountain at 0 5 0
          ParticleSystem Burst=3 Rate=10 Duration=1 Lifetime=[0.5 0.5] Speed=[2 2] Angle=0 DestroyAtEnd=true
          + Smoke
            ParticleSystem PlayOnEnable=false Burst=2 Lifetime=[3 3]
    )");
    EXPECT_EQ(Seen(), 3u);
    GameTest::Frame(0.25f);
    EXPECT_EQ(Seen(), 3u + 2);
    EXPECT_NEAR(_frame.Billboards[0].Position.z, 0.5f, 0.01f);
    Step(1);
    At<ParticleSystem>("Fountain").Play();  // with those below
    Step(0.6);
    At<ParticleSystem>("Fountain").Stop();
    Step(1);
    EXPECT_EQ(Seen(), 2u);
    EXPECT_TRUE(At<ParticleSystem>("Fountain").IsAlive());
    Step(2);
    EXPECT_FALSE(World::FindObject("Fountain"));
}

}  // namespace
