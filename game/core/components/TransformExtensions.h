// Finds objects below another object.
#pragma once

struct TransformExtensions {
    // The first object below the parent that has the name. Each child is checked before its own children.
    static SceneObject* FindR(const SceneObject* parent, std::string_view childName, bool ignoreCase = false);
};
