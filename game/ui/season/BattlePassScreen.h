// The season's window, what opens it, and what lights its badge.
#pragma once
#include "game/ui/attention/AttentionController.h"
#include "game/ui/dialogs/DialogOpener.h"
#include "game/ui/missions/DailyMissionsScreen.h"
#include "game/ui/season/BattlePassRewardsScreen.h"
#include "game/ui/tabs/TabMenu.h"

// On the dialog's root. While it is open no notice comes in between.
class BattlePassScreen : public Component, public IAttentionRequest {
    COMPONENT(BattlePassScreen, Component)
public:
    Ref<Zemko::TabMenu::TabMenu> Tabs;
    Ref<BattlePassRewardsScreen> RewardsScreen;
    Ref<::DailyMissionsScreen> DailyMissionsScreen;
    int _priority = 99;

    int Priority() const override { return _priority; }
    bool CanRequestAttention() const override { return true; }
    void RequestFocus(std::function<void()> onComplete) override {
        _attentionComplete = std::move(onComplete);
    }
    void Close();

    void OnCreated() override;
    void OnStarted() override { Tabs->SelectDefaultTab(); }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnPoints();

    std::shared_ptr<BattlePassModule::BattlePass> _battlePass;
    std::function<void()> _attentionComplete;
};

// Its PopupReference has a BattlePassScreen.
class BattlePassOpener : public DialogOpener {
    COMPONENT(BattlePassOpener, DialogOpener)
};

class BattlePassNotificator : public Component {
    COMPONENT(BattlePassNotificator, Component)
public:
    std::string NotifyPath = "battlepass";
    void OpenReward(std::string key);
    void OnNewLoaded();
};
