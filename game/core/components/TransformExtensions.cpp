/*
 * The search goes depth first: everything below one child comes before the next child, so a deep
 * match can win over a shallower one. The parent itself isn't compared, and a null parent or an
 * empty name finds nothing.
 */
#include "game/core/components/TransformExtensions.h"

#include "engine/core/text/Text.h"

SceneObject* TransformExtensions::FindR(const SceneObject* parent, std::string_view childName,
                                        bool ignoreCase) {
    if (!parent || childName.empty()) return nullptr;
    for (SceneObject* child : parent->Children()) {
        if (ignoreCase ? EqualsIgnoringCase(child->Name, childName) : child->Name == childName) return child;
        if (SceneObject* found = FindR(child, childName, ignoreCase)) return found;
    }
    return nullptr;
}
