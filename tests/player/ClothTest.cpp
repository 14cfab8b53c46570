// The player's clothes in other colours.
#include "game/player/loadout/ClothMaterial.h"
#include "tests/Support.h"

namespace {

TEST_F(GameTest, ADyeTakesToClothAlone) {
    auto mesh = std::make_shared<MeshData>();
    mesh->Vertices.resize(2);
    mesh->Vertices[0].Colour = {0x66, 0x70, 0x4a, 200};  // cloth, in some shade
    mesh->Vertices[1].Colour = {0xd4, 0x9a, 0x74, 255};  // a hand
    Content::SetFile("look.asset",
                     "ClothMaterial Dyes=[{From=#66704a To=#102030} {From=#102030 To=#ffffff}]");
    MeshRef dyed = Content::Find<ClothMaterial>("look")->Dyed(mesh);
    EXPECT_EQ(dyed->Vertices[0].Colour, (std::array<uint8_t, 4>{0x10, 0x20, 0x30, 200}));
    EXPECT_EQ(dyed->Vertices[1].Colour, mesh->Vertices[1].Colour);
}

}  // namespace
