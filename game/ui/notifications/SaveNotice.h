// Tells the player when his progress can't be saved: only once, until saving works again.
#pragma once
#include "engine/ui/text/Label.h"
#include "game/ui/attention/IAttentionRequest.h"
#include "game/ui/dialogs/DialogPopup.h"

// In the menu the notice waits for its turn on the screen.
class SaveNotice : public Component, public IAttentionRequest {
    COMPONENT(SaveNotice, Component)
public:
    Ref<Prefab> DialogAsset;  // with a SaveNoticeDialog

    int Priority() const override { return 0; }
    bool CanRequestAttention() const override { return true; }
    void RequestFocus(std::function<void()> onComplete) override;

    void OnFrame() override;
    void OnDestroyed() override;

protected:
    static inline PerRun<bool> _isTold;

private:
    bool _isWaiting = false;  // for its turn
};

class SaveNoticeDialog : public Component {
    COMPONENT(SaveNoticeDialog, Component)
public:
    Ref<Zemko::UISystem::DialogPopup> Dialog;
    Ref<Label> Reason;      // its text contains {0}
    std::string StillText;  // replaces the text when another try has failed

    void TryAgain();
    void OnCreated() override;
};
