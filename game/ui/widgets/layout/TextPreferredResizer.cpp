#include "game/ui/widgets/layout/TextPreferredResizer.h"

#include "engine/ui/layout/Layout.h"

DESCRIBE(TextPreferredResizer) {
    FIELDS(Root, SizeOfRoot);
    NEEDS(Root);
}

Routine TextPreferredResizer::Resize() {
    co_await NextFrame{};
    Obj().GetComponent<LayoutItem>()->PreferredSize.x = Root->Size().x * SizeOfRoot;
}
