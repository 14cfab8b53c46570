// Fills the SDK's debug panel: one of each control, and what this program is made of.
#pragma once
#include "sdk/debug/DebugModule.h"

class DebugPanelSamples : public Component, public VelloranSDK::Module::Debug::DebugRegistrarBase {
    COMPONENT(DebugPanelSamples, Component)
public:
    void OnStarted() override;
};
