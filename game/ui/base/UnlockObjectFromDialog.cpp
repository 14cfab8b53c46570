#include "game/ui/base/UnlockObjectFromDialog.h"

#include "game/ui/dialogs/DialogPopupBuilder.h"

using Zemko::UISystem::DialogPopupBuilder;

DESCRIBE(UnlockObjectFromDialog) {
    FIELDS(Dialog);
    NEEDS(Dialog);
    METHODS(OpenDialog);
}

void UnlockObjectFromDialog::OpenDialog() {
    _activeDialog = DialogPopupBuilder::TryBuild(Dialog);
    if (!_activeDialog) return;
    _activeDialog->Show();
    _activeDialog->ResultEvent.Add(this, &UnlockObjectFromDialog::OnResult);
}

void UnlockObjectFromDialog::OnResult(int result) {
    if (result < 0 && _activeDialog) _activeDialog->Hide();
}
