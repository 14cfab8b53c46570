// Kinds of damage. Texts write them as a word: DamageType=fire.
#pragma once

class DamageType {
public:
    DamageType() = default;  // no type, not even "none"
    DamageType(std::string key) : _key(std::move(key)) {}
    DamageType(const char* key) : _key(key) {}

    const std::string& Key() const { return _key; }
    friend bool operator==(const DamageType&, const DamageType&) = default;
    operator FormatValue() const { return _key; }

private:
    friend struct eng::Described<DamageType>;
    std::string _key;
};
template <>
struct eng::Described<DamageType> {
    static const ValueType Type;
};

struct DamageTypes {
    static inline const DamageType None{"none"}, Explosion{"explosion"}, Fire{"fire"}, Gas{"gas"},
        RifleLight{"rifle_light"}, RifleHard{"rifle_hard"}, Shotgun{"shotgun"}, Heavy{"heavy"},
        Impact{"impact"};
};

// A set of damage types, as components list them.
struct DamageTypeSet {
    std::vector<DamageType> Types;

    bool Contains(const DamageType& type) const {
        return std::find(Types.begin(), Types.end(), type) != Types.end();
    }
};
RECORD(DamageTypeSet, Types)
