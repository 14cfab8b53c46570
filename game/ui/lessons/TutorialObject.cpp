#include "game/ui/lessons/TutorialObject.h"

#include "engine/storage/Preferences.h"
#include "game/ui/attention/AttentionController.h"

DESCRIBE(TutorialObject) {
    FIELDS(ID, UseKey, ActiveOnEnable, Content, HideContentAfterComplete, ActivateEvent, CompleteEvent,
           TutorialPriority);
    METHODS(Activate, ForceActivate, Complete, SetAsComplete);
}

bool TutorialObject::IsLearnt() const {
    return UseKey && Preferences::GetInt(GetTutorialKey()) != 0;
}
void TutorialObject::SetAsComplete() {
    if (!UseKey) return;
    Preferences::SetInt(GetTutorialKey(), 1);
    Preferences::Flush();
}
void TutorialObject::DeleteKey() {
    Preferences::Delete(GetTutorialKey());
}

void TutorialObject::OnEnabled() {
    if (ActiveOnEnable) TryActivate();
}
bool TutorialObject::TryActivate() {
    if (IsLearnt()) {
        ShowContent(false);
        return false;
    }
    ForceActivate();
    return true;
}
void TutorialObject::ForceActivate() {
    LogInfo("Tutorial Active: {0}", Obj().Name);
    AttentionController::Register(this);
}
void TutorialObject::RequestFocus(std::function<void()> onComplete) {
    _completeAction = std::move(onComplete);
    IsShowed = true;
    ActivateEvent.Invoke();
    ShowContent(true);
}

void TutorialObject::Complete() {
    if (!_completeAction) AttentionController::Unregister(this);  // it may still wait for its turn
    SetAsComplete();
    CompleteEvent.Invoke();
    if (HideContentAfterComplete) ShowContent(false);
    IsShowed = false;
    if (auto complete = std::exchange(_completeAction, nullptr)) complete();
}
void TutorialObject::OnDestroyed() {
    AttentionController::Unregister(this);
}
void TutorialObject::ShowContent(bool shown) {
    if (Content) Content->SetActive(shown);
}
