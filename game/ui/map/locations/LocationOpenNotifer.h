// Opens the dialog that announces a newly opened location.
#pragma once
#include <deque>

#include "engine/core/Component.h"
#include "game/economy/items/ItemDataSO.h"
#include "game/levels/campaign/LocationSO.h"
#include "game/ui/attention/IAttentionRequest.h"

// Goes from idle to registered to processing and back to idle; locations opened in the meantime
// join the queue.
class LocationOpenNotifer : public Component, public IAttentionRequest {
    COMPONENT(LocationOpenNotifer, Component)
public:
    struct OpenRequest {
        Ref<LocationSO> Completed, Opened;
        int OpenedIndex = 0;
    };
    Ref<Prefab> DialogAsset;  // with a LocationOpenDialog

    int Priority() const override { return 0; }
    bool CanRequestAttention() const override { return true; }
    // Keeps onComplete until the queue is done or the component is destroyed.
    void RequestFocus(std::function<void()> onComplete) override;

    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnLocationOpened(Ref<LocationSO> completed, Ref<LocationSO> opened, int index);
    void ShowNext();
    void Show(const OpenRequest&, const std::vector<Ref<ItemDataSO>>& items);
    void Complete();

    // Oldest first; a request leaves the queue before its dialog is built.
    std::deque<OpenRequest> _openedLocations;
    // Waiting for the focus, and holding it. While either is true, no new registration is made.
    bool _isRegistered = false, _isProcessing = false;
    std::function<void()> _onComplete;
};
