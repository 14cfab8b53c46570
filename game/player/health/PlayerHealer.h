// For scenes: gives the level's player health.
#pragma once

class PlayerHealth;

class PlayerHealer : public Component {
    COMPONENT(PlayerHealer, Component)
public:
    enum class ValueTypes {
        Normalized,  // parts of all he can have
        Absolute     // points
    };
    ValueTypes ValueType = ValueTypes::Normalized;
    float Value = 1;
    float ValueThreshold = 0;

    void Set();
    void Add();
    // Only while he has less than the threshold.
    void SetWithThreshold();
    void AddWithThreshold();  // and not beyond it

private:
    static Ref<PlayerHealth> Health();  // none without a player
    static float Points(const PlayerHealth&, ValueTypes, float value);
};
ENUM(PlayerHealer::ValueTypes, Normalized, Absolute)
