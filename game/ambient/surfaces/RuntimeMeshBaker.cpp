#include "game/ambient/surfaces/RuntimeMeshBaker.h"

#include "game/ambient/surfaces/RuntimeBakedGroup.h"

DESCRIBE(RuntimeMeshBaker) {
    FIELDS(AutoBakeOnAwake);
    METHODS(Bake);
}

void RuntimeMeshBaker::OnCreated() {
    if (AutoBakeOnAwake) Bake();
}

void RuntimeMeshBaker::Bake() {
    for (auto& group : World::FindAll<RuntimeBakedGroup>(Inactive::Include)) group->Bake();
}
