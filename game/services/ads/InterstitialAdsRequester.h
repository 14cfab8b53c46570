// Asks for an ad on the way to the next scene.
#pragma once

class InterstitialAdsRequester : public Component {
    COMPONENT(InterstitialAdsRequester, Component)
public:
    std::string Placement = "Default";
    void Call();
};
