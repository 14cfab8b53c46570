// The season's window, on the dialog's root. While it is open, no other request gets the screen.
#pragma once
#include "game/ui/attention/IAttentionRequest.h"
#include "game/ui/daily/DailyMissionsScreen.h"
#include "game/ui/season/BattlePassRewardsScreen.h"
#include "game/ui/tabs/TabMenu.h"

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
