// Checks what has fallen while the automated player plays: the dead must lie still, and nothing may sink into
// the ground.
#pragma once
#include "engine/core/World.h"

class FallenWatch {
public:
    using Say = std::function<void(const SceneObject& thing, const std::string& fault)>;
    void Look(const Say&);  // call it several times a second

private:
    struct Body {
        double LastRest = 0;
        std::vector<Vec3> Limbs;  // where they lie; empty while he falls
    };
    void LookAtBodies(const Say&);
    void LookAtThings(const Say&);

    std::map<const SceneObject*, Body> _bodies;
    std::map<const SceneObject*, Vec3> _things;  // where they were at the last check
};
