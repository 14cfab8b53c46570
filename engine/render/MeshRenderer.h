// A mesh that moves as a whole: a model's, or one that code sets. What it shows beyond the colours of the
// mesh comes from its material, which others may share, then from its overrides.
#pragma once
#include "engine/render/Drawable.h"
#include "engine/render/Material.h"

namespace eng {

// How something takes part in shadows. Shadows are always drawn from both sides of a surface.
enum class ShadowModes { Off, On, TwoSided, ShadowsOnly };
ENUM(ShadowModes, Off, On, TwoSided, ShadowsOnly)

class MeshRenderer : public Drawable {
    COMPONENT(MeshRenderer, Drawable)
public:
    std::string Model;  // "kit/covers/crate"
    MeshRef Mesh;       // taken from the model when none is set
    Colour Tint;
    Ref<eng::Material> Material;  // shared: a change is seen on all who have it. None: a plain one
    MaterialValues Overrides;     // only for this renderer
    float FogShare = 1;           // see DrawItem
    bool IsBackdrop = false;
    bool IsGround = false;  // see DrawItem
    bool CastsShadow = true;
    bool IsSeen = true;  // false: only its shadow is
    bool ReceivesShadows = true;

    eng::Material& OwnMaterial();  // a copy of its own, made at first use, takes the place of the shared one
    // As it is shown: the override's, the material's or a plain one's; and what lies below the overrides.
    Colour Value(std::string_view name) const;
    Colour MaterialValue(std::string_view name) const;
    void SetShadowMode(ShadowModes);

    void OnCreated() override;
    void Draw(Frame&) override;

protected:
    static constexpr int kStill = 12;  // frames without a move, after which its shadow is kept
    void Add(Frame&, DrawItem);

private:
    Surface _look;      // what the last frame refers to
    Affine _place;      // where it was seen last
    int _stillFor = 0;  // frames
    std::unique_ptr<eng::Material> _own;
};

}  // namespace eng
