// Baked scenery and shade in corners.
#include "game/ambient/light/MobileAO.h"
#include "game/ambient/surfaces/RuntimeBakedGroup.h"
#include "game/ambient/surfaces/RuntimeMeshBaker.h"
#include "tests/engine/render/DrawnTest.h"

namespace {

class PictureHelpersTest : public DrawnTest {};

TEST_F(PictureHelpersTest, AGroupBecomesOneMeshWhereItsPartsWere) {
    Place(R"(
        + Town at 5 0 0 turn 90 scale 2
          RuntimeBakedGroup SourcesAs=Renderer ShadowCast=On AddCollider=true BakeList=[A B]
          + A at 1 0 0
            MeshRenderer Model=kit/covers/crate
          + B at 2 0 0 scale -1 1 1
            MeshRenderer Model=kit/covers/crate
        + Baker
          RuntimeMeshBaker AutoBakeOnAwake=true
    )");
    EXPECT_TRUE(At<RuntimeBakedGroup>("Town").IsBaked());
    const eng::Frame& frame = Fill();
    ASSERT_EQ(frame.Items.size(), 1u);
    const DrawItem& item = frame.Items[0];
    auto& crate = *At<MeshRenderer>("Town/A").Mesh;
    EXPECT_EQ(item.Mesh->Indices.size(), 2 * crate.Indices.size());
    Vec3 was = World::FindObject("Town/A")->World().Point(crate.Vertices[7].Position);
    EXPECT_LT(Length(item.Place.Point(item.Mesh->Vertices[7].Position) - was), 1e-4f);
    // Also of the mirrored one the outside is seen.
    const auto& mesh = *item.Mesh;
    auto corner = [&](size_t i) { return mesh.Vertices[mesh.Indices[mesh.Indices.size() - 3 + i]]; };
    EXPECT_GT(Dot(Cross(corner(1).Position - corner(0).Position, corner(2).Position - corner(0).Position),
                  corner(0).Normal),
              0);
}

TEST_F(PictureHelpersTest, AGroupWithAnUnreadablePartStaysAsItIs) {
    Place(R"(
        + Town
          RuntimeBakedGroup BakeList=[A B]
          + A
            MeshRenderer Model=kit/covers/crate
          + B
            MeshRenderer
    )");
    auto& group = At<RuntimeBakedGroup>("Town");
    group.Bake();
    EXPECT_FALSE(group.IsBaked());
    EXPECT_TRUE(World::FindObject("Town/A")->Active());
    EXPECT_EQ(group.Obj().Children().size(), 2u);
    EXPECT_EQ(Logged(), "/Town/B:MeshRenderer: Cannot Read: B\n");
    World::Destroy(*World::FindObject("Town/B"));
    Frame();
    group.RemoveMissings();
    EXPECT_EQ(group.BakeList.size(), 1u);
    group.Bake();
    group.Bake();
    EXPECT_FALSE(World::FindObject("Town/A")->Active());
    EXPECT_EQ(group.Obj().Children().size(), 2u) << "baked once";
}

TEST_F(PictureHelpersTest, ShadeInCornersFollowsItsSettings) {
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

}  // namespace
