// What the layers of scene objects mean ("layer=9" in texts). Rays ignore layer 2, which is for the triggers
// of levels.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/physics/Layers.h"

namespace Layers {

inline constexpr int Default = 0, Ignored = kIgnoredByRays, Water = 4, Player = 8, Actors = 9, Ground = 10,
                     Equip = 11;
inline constexpr int Fallen = 12;
inline constexpr int Dropped = 13;  // a gun on a cover must not stop shots at the person behind it
inline constexpr uint32_t Walls = LayerBit(Default) | LayerBit(Ground);  // everything that hides people

void LetLie(SceneObject&, int layer);  // puts it on the layer, where standing characters don't push it

inline std::optional<int> Find(std::string_view name) {  // nothing for an unknown name
    constexpr std::pair<std::string_view, int> all[] = {
        {"Default", Default}, {"Ignored", Ignored}, {"Water", Water},
        {"Player", Player},   {"Actors", Actors},   {"Ground", Ground},
        {"Equip", Equip},     {"Fallen", Fallen},   {"Dropped", Dropped}};
    for (auto [known, number] : all)
        if (known == name) return number;
    return {};
}

}  // namespace Layers
