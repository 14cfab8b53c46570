// Decides when an ad may come between two scenes, and shows it.
#pragma once
#include "game/services/ads/InterstitialAdsConfig.h"
#include "platform/store/IStore.h"
#include "sdk/ads/AdTypes.h"

class InterstitialAdsController : public Component {
    COMPONENT(InterstitialAdsController, Component)
public:
    using AdActionResultType = VelloranSDK::Module::Advertising::AdActionResultType;
    using Callback = std::function<void(AdActionResultType)>;

    std::vector<Ref<InterstitialAdsConfig>> Configs;  // the remote configuration chooses one

    static inline PerRun<bool> Skip;  // no ads in this run

    void Init();
    std::function<bool(std::string& reason)> AreAdsAllowed;  // depends on what the player has bought

    const InterstitialAdsConfig& Config() const { return *Configs[size_t(_interConfigIndex)]; }
    float AdFactor() const;
    int64_t NextShowTime() const { return _nextShowTime; }

    bool CanShow() const;
    void TryShowAd(const std::string& placement, Callback callback = {});  // else answers NotAvailable
    void ShowAd(const std::string& placement, Callback callback);
    bool IsAdAvailable(const std::string& placement) const;
    void SetCanLoad(bool canLoad);
    void SetNextShowTime();
    void SelectConfig(int64_t remoteIndex);  // chosen by the remote configuration
    std::string GetInfo() const;
    void PrintInfo() { LogInfo("{0}", GetInfo()); }

private:
    void AddFactor(float value);
    void UpdateTimer();
    void OnReward();
    void OnWinLevel() { AddFactor(Config().LevelWinFactor); }
    void OnIAP(const platform::StoreProduct&) { AddFactor(Config().IAPFactor); }
    void OnAdShowed(AdActionResultType, const Callback&);

    bool _inited = false;
    int _interConfigIndex = 0;
    int64_t _lastAdShowTime = 0, _rewardLastShowTime = 0, _nextShowTime = 0;  // Unix seconds
    int64_t _adTimer = 0;                                                     // seconds
};
