// Baked scenery, ground colour on what stands in it, surfaces that fade and move.
#include "game/ambient/surfaces/GPUIFadeController.h"
#include "game/ambient/surfaces/GroundFade.h"
#include "game/ambient/surfaces/MeshAlphaFader.h"
#include "game/ambient/surfaces/RuntimeBakedGroup.h"
#include "game/ambient/surfaces/RuntimeMeshBaker.h"
#include "game/ambient/surfaces/TextureMover.h"
#include "tests/engine/render/DrawnTest.h"

namespace {

class SurfacesTest : public DrawnTest {};

TEST_F(SurfacesTest, AGroupBecomesOneMeshWhereItsPartsWere) {
    Place(R"(
        + Town at 5 0 0 turn 30 scale -2 1 3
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
    // The faces of the mirrored object point outwards, too.
    const auto& mesh = *item.Mesh;
    auto corner = [&](size_t i) { return mesh.Vertices[mesh.Indices[mesh.Indices.size() - 3 + i]]; };
    EXPECT_GT(Dot(Cross(corner(1).Position - corner(0).Position, corner(2).Position - corner(0).Position),
                  corner(0).Normal),
              0);
}

TEST_F(SurfacesTest, AGroupWithAnUnreadablePartStaysAsItIs) {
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

TEST_F(SurfacesTest, ThingsThatSharedAMaterialShareItsCopy) {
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

TEST_F(SurfacesTest, AColourFadesAndTurnsRoundWhereItIs) {
    Place(
        "+ Post\n  MeshRenderer Model=kit/covers/crate\n  MeshAlphaFader GetRenderer=this "
        "GetEnabledColorOnStart=false");
    auto& fader = At<MeshAlphaFader>("Post");
    auto alpha = [&] { return fader.GetRenderer->Value("_Color").a; };
    EXPECT_EQ(alpha(), 0) << "it would flash up in its first frame";
    fader.Enable();
    Step(0.5);
    EXPECT_NEAR(alpha(), 0.5f, 0.05f);
    fader.Disable();
    Step(0.25);
    EXPECT_NEAR(alpha(), 0.25f, 0.05f) << "it turned round where it was";
}

TEST_F(SurfacesTest, WavesMoveAndStayAsLarge) {
    Place(R"(
        + Sea
          MeshRenderer Model=kit/covers/crate Material=effects/water/sea
          TextureMover GetRenderer=this MoveVelocity=[0 0.5]
    )");
    const MeshRenderer& sea = At<MeshRenderer>("Sea");
    Step(1);
    Colour place = sea.Value("_BaseMap_ST");
    EXPECT_EQ(place.r, sea.Material->Get("_BaseMap_ST").r);
    EXPECT_NEAR(place.a, 0.5f, 0.02f);
}

}  // namespace
