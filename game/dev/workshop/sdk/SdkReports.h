// Sends reports by hand that the game itself rarely has an occasion to send to outside services: the page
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
