#include "engine/render/Material.h"

#include "engine/core/log/Log.h"
#include "engine/render/PictureShader.h"

namespace eng {

DESCRIBE(Material) {
    FIELDS(Tint, Emission, Outline, Gloss, Clip, Dissolve, FadeHeight, FadeSmoothness, Ground, Map,
           PictureScale, PictureOffset, IsTransparent, Effect);
}

// ---- Names

namespace {

// Returns a value of the surface, after replacing it when a new value is given.
using Access = Colour (*)(Surface&, const Colour* value);

template <auto Member>
Colour Of(Surface& surface, const Colour* value) {
    auto& own = surface.*Member;
    if constexpr (std::same_as<decltype(own), Colour&>) {
        return value ? own = *value : own;
    } else {
        if (value) own = value->r;
        return {own, 0, 0, 0};
    }
}
Colour PicturePlace(Surface& surface, const Colour* value) {
    Vec2 &scale = surface.PictureScale, &offset = surface.PictureOffset;
    if (value) {
        scale = {value->r, value->g};
        offset = {value->b, value->a};
    }
    return {scale.x, scale.y, offset.x, offset.y};
}

// How much of the surface is there: the opposite of Dissolve.
Colour Strength(Surface& surface, const Colour* value) {
    if (value) surface.Dissolve = 1 - value->r;
    return {1 - surface.Dissolve, 0, 0, 0};
}

constexpr std::pair<std::string_view, Access> kNames[] = {
    {"_Color", Of<&Surface::Tint>},
    {"_BaseColor", Of<&Surface::Tint>},
    {"_EmissionColor", Of<&Surface::Emission>},
    {"_FresnelEnable", Of<&Surface::Outline>},
    {"_ClipingWeight", Of<&Surface::Clip>},
    {"_Dissolve", Of<&Surface::Dissolve>},
    {"_Strength", Strength},
    {"_FadeHeight", Of<&Surface::FadeHeight>},
    {"_FadeSmoothness", Of<&Surface::FadeSmoothness>},
    {"_GroundColor", Of<&Surface::Ground>},
    {"_BaseMap_ST", PicturePlace},
};
Access Find(std::string_view name) {
    for (auto& [known, access] : kNames)
        if (known == name) return access;
    return nullptr;
}

}  // namespace

// ---- Values
void MaterialValues::Set(std::string_view name, Colour value) {
    for (auto& [known, old] : _values)
        if (known == name) {
            old = value;
            return;
        }
    _values.emplace_back(name, value);
}

std::optional<Colour> MaterialValues::Get(std::string_view name) const {
    for (auto& [known, value] : _values)
        if (known == name) return value;
    return std::nullopt;
}

void MaterialValues::ApplyTo(Surface& surface) const {
    for (auto& [name, value] : _values)
        if (Access access = Find(name)) access(surface, &value);
}

// ---- Materials
Colour Material::Get(std::string_view name) const {
    Surface look = *this;
    Access access = Find(name);
    return access ? access(look, nullptr) : _values.Get(name).value_or(Colour{0, 0, 0, 0});
}

void Material::Set(std::string_view name, Colour value) {
    if (Access access = Find(name)) access(*this, &value);
    else _values.Set(name, value);
}

std::unique_ptr<Material> Material::Copy() const {
    auto copy = std::make_unique<Material>();
    static_cast<Surface&>(*copy) = *this;
    copy->AssetPath = AssetPath;
    copy->Map = Map;
    copy->Effect = Effect;
    copy->_values = _values;
    return copy;
}

Surface Material::Look() const {
    Surface look = *this;
    if (Map) look.Picture = Map->ShownId();
    return look;
}

}  // namespace eng
