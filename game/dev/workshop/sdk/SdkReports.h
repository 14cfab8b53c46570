// What the SDK can tell outside services but the game rarely gives it an occasion for, by hand: on the page
// Analytics of the debug panel.
#pragma once
#include "sdk/debug/DebugModule.h"

class SdkReports : public Component, public VelloranSDK::Module::Debug::DebugRegistrarBase {
    COMPONENT(SdkReports, Component)
public:
    void OnStarted() override;

private:
    void AddButton(const char* section, const char* label, void (*report)());
    void AddHangs();
    void AddLinks();
    void AddPurchases();
    void AddOtherGames();
};
