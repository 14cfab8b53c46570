/*
 * Queues opened locations and announces them one by one while it holds the player's attention.
 * OnLocationOpened fills the queue and registers, RequestFocus starts the run, and ShowNext looks
 * for the next location with new items. Hiding a dialog leads back to ShowNext, and an empty queue
 * to Complete, which gives the focus back.
 */
#include "game/ui/map/locations/LocationOpenNotifer.h"

#include "game/levels/campaign/ItemNotificationHandler.h"
#include "game/levels/campaign/LocationsController.h"
#include "game/ui/attention/AttentionController.h"
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"
#include "game/ui/map/locations/LocationOpenDialog.h"

using Zemko::UISystem::DialogPopup;
using Zemko::UISystem::DialogPopupBuilder;

DESCRIBE(LocationOpenNotifer) {
    FIELDS(DialogAsset);
    NEEDS(DialogAsset);
}

void LocationOpenNotifer::OnCreated() {
    LocationsController::LocationOpenedEvent.Add(this, &LocationOpenNotifer::OnLocationOpened);
}
void LocationOpenNotifer::OnDestroyed() {
    AttentionController::Unregister(this);
    Complete();
}

void LocationOpenNotifer::OnLocationOpened(Ref<LocationSO> completed, Ref<LocationSO> opened, int index) {
    _openedLocations.push_back({completed, opened, index});
    if (_isRegistered || _isProcessing || !AttentionController::IsExists()) return;
    // Set before Register: if that calls RequestFocus at once, the flag is cleared there. Set
    // afterwards, it would stay true and block later registrations.
    _isRegistered = true;
    AttentionController::Register(this);
}

void LocationOpenNotifer::RequestFocus(std::function<void()> onComplete) {
    _onComplete = std::move(onComplete);
    _isRegistered = false;
    _isProcessing = true;
    // With the queue emptied, ShowNext goes straight to Complete, so the focus is released even
    // without a dialog.
    if (!_openedLocations.empty() && !DialogAsset) {
        LogError(*this, "Location open popup asset is not assigned");
        _openedLocations.clear();
    }
    ShowNext();
}

void LocationOpenNotifer::ShowNext() {
    while (!_openedLocations.empty()) {
        OpenRequest request = _openedLocations.front();
        _openedLocations.pop_front();
        std::vector<Ref<ItemDataSO>> items = ItemNotificationHandler::NewIn(request.OpenedIndex);
        if (!items.empty()) return Show(request, items);
    }
    Complete();
}

void LocationOpenNotifer::Show(const OpenRequest& request, const std::vector<Ref<ItemDataSO>>& items) {
    Ref<LocationOpenNotifer> self = this;
    auto onBuilt = [self, request, items](bool isBuilt, const Ref<DialogPopup>& popup) {
        if (!self) {
            // Nobody is left to show the popup or to go on with the queue.
            if (isBuilt) World::Destroy(popup->Obj());
            return;
        }
        if (!isBuilt) {
            LogError("Failed to build location open popup for location index {0}", request.OpenedIndex);
            return self->ShowNext();
        }
        auto dialog = popup->Obj().GetComponent<LocationOpenDialog>();
        // A popup without the expected component is shown as it is, so that hiding it still moves
        // the queue on.
        if (dialog) dialog->Show(request, items);
        else popup->Show();
    };
    auto onHidden = [self] {
        if (self) self->ShowNext();
    };
    DialogPopupBuilder::TryBuildAsync(DialogAsset, {}, onBuilt, onHidden);
}

void LocationOpenNotifer::Complete() {
    // The flag and the callback are both reset before the callback runs, so it may start a new
    // request, and a second Complete does nothing.
    if (!std::exchange(_isProcessing, false)) return;
    if (auto onComplete = std::exchange(_onComplete, {})) onComplete();
}
