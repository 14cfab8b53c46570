#include "game/ui/widgets/layout/RebuildUILayoutsOnEnable.h"

#include "engine/ui/Ui.h"

DESCRIBE(RebuildUILayoutsOnEnable) {}

Routine RebuildUILayoutsOnEnable::Rebuild() {
    co_await NextFrame{};
    Ui::ForceLayout();
}
