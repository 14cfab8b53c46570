// Holds the game's settings and starts what runs in the background: network time, remote configuration, ads,
// reminders. Screens ask it whether the menu is open and whether ads may be shown.
#pragma once
#include "sdk/remoteconfig/RemoteConfig.h"

class GameConfigSO;
class GraphicsController;
class InterstitialAdsController;
class LocationsDataSO;
class NextDayPushes;
class RewardAdsController;
namespace Brimvale::Energy {
class EnergySystemConfigSO;
}
namespace Zemko::PurchasesSystem {
class IPurchasesManager;
}

class GameConfig : public Component {
    COMPONENT(GameConfig, Component)
public:
    using IPurchasesManager = Zemko::PurchasesSystem::IPurchasesManager;
    using IRemoteConfig = VelloranSDK::Module::RemoteConfig::IRemoteConfig;
    using RemoteConfigStatus = VelloranSDK::Module::Core::RemoteConfigStatus;
    enum class States { None, Loading, Ready };

    static constexpr const char* NoAdsKey = "no_ads";
    static std::string FormatNumber(int64_t number);  // "1 250 000"
    static std::string FormatDecimals(float value);   // "0.25", "3": four decimals at most

    Ref<GameConfigSO> Config;
    Ref<GraphicsController> Graphics;
    Ref<InterstitialAdsController> InterstitialAds;
    Ref<RewardAdsController> RewardAds;
    Ref<NextDayPushes> NextDayPush;
    Ref<Brimvale::Energy::EnergySystemConfigSO> EnergyConfig;
    std::string ManageSubscriptionsAddress;  // the store's page for subscriptions

    std::shared_ptr<IRemoteConfig> RemoteConfig;  // null until the start has reached this step
    Event<RemoteConfigStatus> RemoteConfigUpdated;
    States State = States::None;
    Hook<> ReadyEvent;

    void Init(Ref<IPurchasesManager> purchasesManager);

    Ref<::LocationsDataSO> LocationsData() const;
    int TargetFPS() const;
    bool IsMenuUnlocked() const;
    bool CanReturnToMenu() const;
    bool NoADS() const;
    bool TryCanShowAds(std::string& reason) const;

    void OpenURL(std::string url);
    void OpenManageSubscriptions();

    void OnFocused(bool focused) override;
    void OnDestroyed() override;

private:
    Routine StartServices();
    Routine StartReminders();
    void OnStatusChanged(RemoteConfigStatus);
    void SelectAdPacing(RemoteConfigStatus);
    void OnAppClosed();

    Ref<IPurchasesManager> _purchasesManager;
};
