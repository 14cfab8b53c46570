// For scenes: gives the level's player health.
#pragma once

class PlayerHealth;

class PlayerHealer : public Component {
    COMPONENT(PlayerHealer, Component)
public:
    enum class ValueTypes {
        Normalized,  // share of his maximum health
        Absolute     // points
    };
    ValueTypes ValueType = ValueTypes::Normalized;
    float Value = 1;
    float ValueThreshold = 0;

    void Set();
    void Add();
    // These only work while he has less than the threshold.
    void SetWithThreshold();
    void AddWithThreshold();  // and only up to the threshold

private:
    static Ref<PlayerHealth> Health();  // none without a player
    static float Points(const PlayerHealth&, ValueTypes, float value);
};
ENUM(PlayerHealer::ValueTypes, Normalized, Absolute)
