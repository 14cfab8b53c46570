// How much a soldier stands and how fast fire kills him, by what the player's main weapon does in a second.
#pragma once

class AdaptiveHealthTableSO : public Asset {
    ASSET(AdaptiveHealthTableSO, Asset)
public:
    struct ConfigItem {
        float HealthMultiplier = 0;
        float HealthDeviationPercent = 0;  // a share of the multiplier, up or down: 0.1 is a tenth
        bool Headshots = false;
        float LethalFireContact = 0;    // seconds in a flame
        float FireContactInterval = 0;  // seconds between its ticks

        float GetHealth() const;
        float GetHealthMultiplier() const;
        float GetFireDamage(float health) const;  // of one tick
    };
    std::vector<ConfigItem> Configs;

    const ConfigItem& GetActiveConfig() const { return Configs.at(0); }
};
RECORD(AdaptiveHealthTableSO::ConfigItem, HealthMultiplier, HealthDeviationPercent, Headshots,
       LethalFireContact, FireContactInterval)
