#include "game/ui/widgets/layout/RemoveEntry.h"

void RemoveEntry(SceneObject& entry) {
    World::Destroy(entry);
    entry.SetParent(nullptr);
}
