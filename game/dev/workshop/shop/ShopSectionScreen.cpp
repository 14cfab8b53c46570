#include "game/dev/workshop/shop/ShopSectionScreen.h"

DESCRIBE(ShopSectionScreen) {
    FIELDS(TabMenu, TryCloseEvent);
    NEEDS(TabMenu);
    METHODS(Show, Close, TryClose);
}

void ShopSectionScreen::Show(int tabIndex) {
    if (!std::exchange(_inited, true)) {
        TabMenu->Init();
        TabMenu->SelectEvent.Add(this, &ShopSectionScreen::OnShowTab);
    }
    Screen().Show();
    OnShow();
    TabMenu->SelectTab(tabIndex);
}
void ShopSectionScreen::Close() {
    Screen().Hide(true);
    OnClose();
}
