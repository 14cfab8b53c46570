// Finds things below an object.
#pragma once

struct TransformExtensions {
    // The first below the parent that has the name, each child before what hangs on it.
    static SceneObject* FindR(const SceneObject* parent, std::string_view childName, bool ignoreCase = false);
};
