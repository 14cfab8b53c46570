// One value of a chosen type, for scenes.
#pragma once
#include "game/economy/items/upgrades/UpgradeTableSO.h"

class VariableType : public Component {
    COMPONENT(VariableType, Component)
public:
    UpgradeableParameter::ValueTypes ValueType = UpgradeableParameter::ValueTypes::Int;
    int ValueI = 0;
    float ValueF = 0;
    std::string ValueS;

    int GetInt() const { return ValueI; }
    float GetFloat() const { return ValueF; }
    std::string GetString() const { return ValueS; }
    // Reads the field of type T, whatever ValueType says. For other types it returns an empty value.
    template <class T>
    T GetValue() const {
        if constexpr (std::is_same_v<T, int>) return ValueI;
        else if constexpr (std::is_same_v<T, float>) return ValueF;
        else if constexpr (std::is_same_v<T, std::string>) return ValueS;
        else return T{};
    }
};
