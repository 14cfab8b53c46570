#include "game/ui/screens/BackKey.h"

#include "engine/input/Input.h"
#include "engine/ui/input/KeyFinger.h"
#include "game/core/Services.h"
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/dialogs/PopupContainer.h"

using Zemko::UISystem::DialogPopup;
using Zemko::UISystem::UIScreenController;

DESCRIBE(BackKey) {
    FIELDS(Keys, NothingOpenEvent);
    METHODS(Back);
}

void BackKey::OnFrame() {
    if (Input::WantsText) return;
    for (const std::string& key : Keys)
        if (Input::WentDown(key) && !KeyFinger::IsNamed(key)) return Back();
}

void BackKey::Back() {
    if (!CloseDialog() && !GoBackInScreen()) NothingOpenEvent.Invoke();
}

// Any other object among the dialogs is a lock screen: "back" does nothing until it is gone.
bool BackKey::CloseDialog() {
    auto container = The<PopupContainer>;
    if (!container) return false;
    Snapshot<SceneObject> all = container->Obj().Children();
    for (size_t i = all.size(); i--;) {
        if (!all[i]->Active()) continue;
        auto dialog = all[i]->GetComponent<DialogPopup>();
        if (!dialog) return true;
        if (!dialog->ActiveView && !dialog->InTransition()) continue;
        if (dialog->ActiveView) dialog->Hide();
        return true;
    }
    return false;
}

bool BackKey::GoBackInScreen() {
    for (const Ref<IBackStep>& page : World::FindAll<IBackStep>())
        if (page->TryBack()) return true;
    std::vector<Ref<UIScreenController>> hosts = World::FindAll<UIScreenController>();
    for (size_t i = hosts.size(); i--;) {
        if (!hosts[i]->TransitionsStoryEnable || hosts[i]->TransitionsStory.empty()) continue;
        hosts[i]->Back();
        return true;
    }
    return false;
}
