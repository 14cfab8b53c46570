#include "game/ui/widgets/LayoutHelpers.h"

#include "engine/ui/Ui.h"

DESCRIBE(RebuildUILayoutsOnEnable) {}
DESCRIBE(TextPreferredResizer) {
    FIELDS(Root, SizeOfRoot);
}

Routine RebuildUILayoutsOnEnable::Rebuild() {
    co_await NextFrame{};
    Ui::ForceLayout();
}
Routine TextPreferredResizer::Resize() {
    co_await NextFrame{};
    Obj().GetComponent<LayoutItem>()->PreferredSize.x = Root->Size().x * SizeOfRoot;
}
