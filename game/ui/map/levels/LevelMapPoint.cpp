/*
 * Keeps a mission's point in step with the campaign. UpdateState reads the mission's state from
 * LocationsService, publishes it to the listeners of ConditionEvent, and then sets the markers,
 * the progress and the name card. Init and both selection handlers lead to it.
 */
#include "game/ui/map/levels/LevelMapPoint.h"

#include "game/levels/campaign/LocationsService.h"

DESCRIBE(LevelMapPoint) {
    FIELDS(Mission, Active, Locked, Selector, CardRoot, ProgressRoot, ProgressBarView, ProgressTextView,
           CompletedProgressTextScale);
    NEEDS(Mission, Active, Locked, Selector, ProgressRoot, ProgressBarView, ProgressTextView);
    METHODS(OnClick);
}

void LevelMapPoint::UpdateState() {
    bool isActive = LocationsService::IsMissionActive(Mission);
    Publish(Mission && LocationsService::IsMissionComplete(Mission),
            LocationsService::GetMissionProgress(Mission));
    Selector->SetActive(IsSelected());
    Active->SetActive(isActive);
    Locked->SetActive(!isActive);
    ProgressRoot->SetActive(isActive);
    CanSelect = isActive;
    ShowProgress(isActive);
    // Comes before the card is handled, so that the card of a closed mission is hidden rather than
    // shown.
    if (!isActive && IsSelected()) Deselect();
    if (!CardRoot) return;
    if (IsSelected()) CardRoot->Show();
    else CardRoot->Hide();
}

void LevelMapPoint::Publish(bool isComplete, float progress) {
    // Listeners hear only of real changes. The fields are set before the event, so they read the
    // new values.
    if (isComplete == _isComplete && progress == _progress) return;
    _isComplete = isComplete;
    _progress = progress;
    ConditionEvent.Raise(Ref<ICondition>(this, *this));
}

void LevelMapPoint::ShowProgress(bool isActive) {
    // A completed mission with a single level keeps its plain count, such as 1/1.
    bool isReplayable = isActive && _isComplete && Mission->LevelCount() > 1;
    ProgressBarView->Fill = isReplayable ? 1 : isActive ? _progress : 0;
    if (isReplayable) {
        int size = int(ProgressTextView->Size * CompletedProgressTextScale);
        ProgressTextView->SetText(Format("<size={0}px>∞</size>", size));
    } else if (isActive) {
        int completed = LocationsService::GetCompletedLevelCount(Mission);
        ProgressTextView->SetText(Format("{0}/{1}", completed, Mission->LevelCount()));
    } else {
        ProgressTextView->SetText("-/-");
    }
}
