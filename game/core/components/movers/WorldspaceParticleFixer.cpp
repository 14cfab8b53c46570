#include "game/core/components/movers/WorldspaceParticleFixer.h"

DESCRIBE(WorldspaceParticleFixer) {
    FIELDS(Anchor);
}

void WorldspaceParticleFixer::OnStarted() {
    SceneObject& root = Obj().Root();
    if (&root != &Obj()) Obj().SetParentKeepingWorld(&root);
}

void WorldspaceParticleFixer::OnFrame() {
    if (!Anchor) return World::Destroy(Obj());
    Obj().SetPose(Anchor->Pose());
}
