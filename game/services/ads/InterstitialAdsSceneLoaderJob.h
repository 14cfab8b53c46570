// Shows an ad between two scenes, in the loader scene.
#pragma once
#include "game/core/scenes/SceneLoaderBootstrap.h"
#include "sdk/ads/AdTypes.h"

class InterstitialAdsSceneLoaderJob : public Component, public ISceneLoaderJob {
    COMPONENT(InterstitialAdsSceneLoaderJob, Component)
public:
    struct ShowRequest {
        bool NeedShow = false;
        std::string Placement;
    };
    static void SetShowRequest(ShowRequest request) { *_showRequest = std::move(request); }

    bool IsRun() const override { return _isRun; }
    bool IsFinish() const override { return _isFinish; }
    void StartJob() override;
    void CancelJob() override {}

private:
    Routine GoOnWithoutAd();
    void OnAdOpened(VelloranSDK::Module::Advertising::AdType) { _isOpened = true; }
    void Finish();

    bool _isRun = false, _isFinish = false, _isOpened = false;
    static PerRun<ShowRequest> _showRequest;
};
inline PerRun<InterstitialAdsSceneLoaderJob::ShowRequest> InterstitialAdsSceneLoaderJob::_showRequest;
