// A window that asks for an answer. It is made from a template under the scene's PopupContainer (see
// DialogPopupBuilder) and starts closed.
#pragma once
#include "engine/ui/controls/Button.h"
#include "game/ui/screens/UIScreenController.h"

namespace Zemko::UISystem {

class DialogPopup : public UIScreenController {
    COMPONENT(DialogPopup, UIScreenController)
public:
    Ref<UIScreenView> PopupView;     // its one screen, a direct child
    Ref<Button> LeaveButton;         // may be missing
    bool SetAsLastSibling = true;    // when shown, it comes in front of other dialogs
    bool DestroyAfterClose = false;  // else it can be shown again
    bool HideAfterReply = false;
    Hook<int> ResultEvent;  // the answer
    Hook<> HideEvent;       // the dialog has closed
    Ref<Prefab> Source;     // its template, released with the dialog

    void Show();
    void Hide() { PopupView->Hide(true); }
    void Reply(int result);

    void Initialize() override;

private:
    void Destroy();
    void OnHided() { HideEvent.Invoke(); }

    bool _isReady = false;
};

}  // namespace Zemko::UISystem
