#include "game/ui/dialogs/DialogPopup.h"

namespace Zemko::UISystem {

DESCRIBE(DialogPopup) {
    FIELDS(PopupView, LeaveButton, SetAsLastSibling, DestroyAfterClose, HideAfterReply, ResultEvent,
           HideEvent);
    NEEDS(PopupView);
    METHODS(Show, Hide, Reply);
}

void DialogPopup::Initialize() {
    if (std::exchange(_isReady, true)) return;
    ActiveView = nullptr;
    FindActiveViewOnStart = false;
    UIScreenController::Initialize();
    if (DestroyAfterClose) PopupView->HidedEvent.Add(this, &DialogPopup::Destroy);
    PopupView->Obj().SetActive(false);
    PopupView->HidedEvent.Add(this, &DialogPopup::OnHided);
    PopupView->BlockRaycastOnShowing = true;
}

void DialogPopup::Destroy() {
    if (Source) Source->Release();
    World::Destroy(Obj());
}

void DialogPopup::Show() {
    PopupView->Show(false);
    if (SetAsLastSibling) Obj().MakeLastSibling();
}
void DialogPopup::Reply(int result) {
    ResultEvent.Invoke(result);
    if (HideAfterReply) Hide();
}

}  // namespace Zemko::UISystem
