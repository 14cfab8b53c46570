// A mesh that moves as a whole, taken from a model or set by code. Its look beyond the mesh's colours comes
// from its material, which other renderers may share, and then from its overrides.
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
    Ref<eng::Material> Material;  // shared: a change shows on all its renderers. Null: a plain one
    MaterialValues Overrides;     // only for this renderer
    float FogShare = 1;           // see DrawItem
    bool IsBackdrop = false;
    bool IsGround = false;  // see DrawItem
    bool CastsShadow = true;
    bool IsSeen = true;  // false: only its shadow is
    bool ReceivesShadows = true;

    eng::Material& OwnMaterial();  // the first call replaces the shared material by a copy
    // The override's value, else the material's, else a plain one's; and the value without overrides.
    Colour Value(std::string_view name) const;
    Colour MaterialValue(std::string_view name) const;
    void SetShadowMode(ShadowModes);

    void OnCreated() override;
    void Draw(Frame&) override;

protected:
    static constexpr int kStill = 12;  // frames without movement, after which its shadow is kept
    void Add(Frame&, DrawItem);

private:
    Surface _look;      // the last frame points to it
    Affine _place;      // where it was seen last
    int _stillFor = 0;  // frames
    std::unique_ptr<eng::Material> _own;
};

}  // namespace eng
