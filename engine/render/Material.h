// How surfaces look.
#pragma once
#include "engine/assets/Texture.h"
#include "engine/render/Frame.h"

namespace eng {

class PictureShader;

// The values of a material by the names that shaders have for them: "_Color" (or "_BaseColor"),
// "_EmissionColor", "_FresnelEnable", "_ClipingWeight", "_Dissolve", "_Strength", "_FadeHeight",
// "_FadeSmoothness", "_GroundColor", "_BaseMap_ST". Effects on the whole picture have names of their own. For
// a value that is a single number, only the first component counts.
class MaterialValues {
public:
    void Set(std::string_view name, Colour);
    void Set(std::string_view name, float number) { Set(name, Colour{number, 0, 0, 0}); }
    std::optional<Colour> Get(std::string_view name) const;
    void Clear() { _values.clear(); }
    bool Empty() const { return _values.empty(); }
    // Writes the values that a surface has into it.
    void ApplyTo(Surface&) const;

    auto begin() const { return _values.begin(); }
    auto end() const { return _values.end(); }

private:
    std::vector<std::pair<std::string, Colour>> _values;
};

class Material : public Asset, public Surface {
    ASSET(Material, Asset)
public:
    Ref<Texture> Map;           // laid on all sides, repeated
    Ref<PictureShader> Effect;  // for effects on the whole picture; null for surfaces

    // By the names above.
    Colour Get(std::string_view name) const;
    void Set(std::string_view name, Colour);
    void Set(std::string_view name, float number) { Set(name, Colour{number, 0, 0, 0}); }
    const MaterialValues& EffectValues() const { return _values; }

    std::unique_ptr<Material> Copy() const;
    Surface Look() const;  // with its picture

private:
    MaterialValues _values;  // values that a Surface doesn't have
};

}  // namespace eng
