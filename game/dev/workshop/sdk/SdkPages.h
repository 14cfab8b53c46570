// Fills the SDK's debug panel with what a publisher asks of a running game: its ads and services, the
// player's ids and consent, the machine and the log.
#pragma once
#include "sdk/ads/AdTypes.h"
#include "sdk/core/device/InternetReachabilityService.h"
#include "sdk/debug/DebugModule.h"

class SdkPages : public Component, public VelloranSDK::Module::Debug::DebugRegistrarBase {
    COMPONENT(SdkPages, Component)
public:
    void OnStarted() override;

private:
    void AddStart();
    void AddMachine();
    void AddSpeed();
    void AddIds();
    void AddLog();
    void AddAds(VelloranSDK::Module::Advertising::AdType, const char* section);
    void AddAllAds();
    void AddAnalytics();
    void AddRemoteValues();
    void AddPrivacy();
    static bool IsAlways() { return true; }
    Ref<VelloranSDK::Module::Core::InternetReachabilityService> _network;
};
