// Smoke that rises from far places.
#pragma once
#include "engine/content/Content.h"

// The smoke stays until ClearSmoke or the next RebuildSmoke, so changes to the count, radii or
// lifetime factors show only after a rebuild.
class BackgroundAASmokeLayerController : public Component {
    COMPONENT(BackgroundAASmokeLayerController, Component)
public:
    Ref<Prefab> smokePrefab;
    int smokeCount = 10;
    float smokeRadiusMin = 300, smokeRadiusMax = 800;  // metres
    float smokeLifetimeMultiplierMin = 0.9f, smokeLifetimeMultiplierMax = 1.3f;
    bool rebuildOnStart = true;

    void RebuildSmoke();
    void ClearSmoke();

    void OnStarted() override;

private:
    std::vector<Ref<SceneObject>> spawnedSmokeRoots;
};
