/*
 * Each call sets up one small picture, fifteen in all, and then the answer is false. The meshes
 * are made in the first call and shared by the later ones, which vary the look, lamps and flags.
 */
#include "engine/render/gl/Rehearsal.h"

namespace eng {

static MeshRef WithBone(const MeshData& rigid) {
    auto bent = std::make_shared<MeshData>(rigid);
    // Works on a copy, so the rigid mesh keeps its own ToBones. The one entry matches the single
    // bone that Fill puts into the frame.
    bent->ToBones.resize(1);
    return bent;
}

bool Rehearsal::Fill(Frame& frame) {
    if (!_rigid) {
        _rigid = MakeMissingMesh();
        _bent = WithBone(*_rigid);
    }
    constexpr Vec3 kAhead{0, 0, 5};
    const Affine ahead = Affine::From(kAhead, {}, {1, 1, 1});
    DrawItem rigid{.Mesh = _rigid, .Place = ahead}, bent{.Mesh = _bent, .Place = ahead, .FirstBone = 0};
    auto add = [&](DrawItem item, const Surface* look = nullptr) {
        item.Look = look;
        frame.Items.push_back(item);
    };
    const std::vector<LightSource> lamp = {{.Position = kAhead}};
    frame.Lights.Direction = {0, 0, -1};  // the sun is seen too
    frame.Bones.resize(1);
    // The count also rises after the last example, so later calls stay false. By then the light
    // and bones of the frame are already set.
    switch (_next++) {
        case 0: break;  // sky and haze
        case 1: add(rigid); break;
        case 2: add(bent); break;
        case 3: add(rigid, &_solid); break;
        case 4: add(bent, &_solid); break;
        case 5: add(rigid, &_glass); break;
        case 6: add(bent, &_glass); break;
        case 7: add(rigid), frame.Lamps = lamp; break;
        case 8: add(bent), frame.Lamps = lamp; break;
        // Items[0] is the item just added only because the frame came in empty.
        case 9: add(rigid), frame.Items[0].IsBackdrop = true; break;
        case 10: frame.Billboards = {{.Position = kAhead}}; break;
        case 11: frame.Lines = {{.From = kAhead}}; break;
        case 12: frame.Stains = {{.Place = ahead}}; break;
        case 13: add(rigid), frame.Items[0].IsGround = true; break;
        case 14: add(rigid), frame.Items[0].IsGround = true, frame.Lamps = lamp; break;
        default: return false;
    }
    return true;
}

}  // namespace eng
