// A soldier's health and how fast fire kills him, given the damage per second of the player's main weapon.
#pragma once

class AdaptiveHealthTableSO : public Asset {
    ASSET(AdaptiveHealthTableSO, Asset)
public:
    struct ConfigItem {
        float HealthMultiplier = 0;
        float HealthDeviationPercent = 0;  // a share of the multiplier, up or down: 0.1 is a tenth
        bool Headshots = false;
        float LethalFireContact = 0;    // seconds in a flame
        float FireContactInterval = 0;  // seconds between the flame's ticks

        float GetHealth() const;
        float GetHealthMultiplier() const;
        float GetFireDamage(float health) const;  // for one tick
    };
    std::vector<ConfigItem> Configs;

    const ConfigItem& GetActiveConfig() const { return Configs.at(0); }
};
RECORD(AdaptiveHealthTableSO::ConfigItem, HealthMultiplier, HealthDeviationPercent, Headshots,
       LethalFireContact, FireContactInterval)
