#include "game/ui/notifications/SaveNotice.h"

#include "engine/storage/Preferences.h"
#include "game/ui/attention/AttentionController.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"

DESCRIBE(SaveNotice) {
    FIELDS(DialogAsset);
    NEEDS(DialogAsset);
}

DESCRIBE(SaveNoticeDialog) {
    FIELDS(Dialog, Reason, StillText);
    NEEDS(Dialog, Reason);
    METHODS(TryAgain);
}

void SaveNotice::OnFrame() {
    bool isSaving = Preferences::Fault().empty();
    if (isSaving) *_isTold = false;
    bool mustTell = !isSaving && !*_isTold;
    if (std::exchange(_isWaiting, mustTell) == mustTell) return;
    if (mustTell) AttentionController::Register(this);
    else AttentionController::Unregister(this);
}
void SaveNotice::OnDestroyed() {
    AttentionController::Unregister(this);
}

void SaveNotice::RequestFocus(std::function<void()> onComplete) {
    *_isTold = true;
    _isWaiting = false;
    auto popup = Zemko::UISystem::DialogPopupBuilder::TryBuild(DialogAsset);
    if (!popup) return onComplete();
    popup->HideEvent.Add(this, onComplete);
    popup->Show();
}

void SaveNoticeDialog::OnCreated() {
    Reason->Text = Format(Reason->Text, Preferences::Fault());
}
void SaveNoticeDialog::TryAgain() {
    Preferences::Store().Reopen();
    Preferences::Flush();
    if (Preferences::Settle() && Preferences::Fault().empty()) return Dialog->Hide();
    Reason->Text = Format(StillText, Preferences::Fault());
}
