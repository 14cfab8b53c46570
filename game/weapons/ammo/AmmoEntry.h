// The spare bullets that a soldier carries for one weapon, besides those in its magazine.
#pragma once

class Weapon;

class AmmoEntry {
public:
    virtual ~AmmoEntry() = default;

    bool Infinity() const { return _infinity; }
    void SetInfinity(bool value) { _infinity = value; }
    bool HasAmmo() const { return _infinity || Reserve() > 0; }

    virtual int Reserve() const { return _reserve; }
    virtual void Set(int value) { _reserve = std::max(value, 0); }
    virtual void Add(int value);
    virtual int Take(int request);  // returns how many there were, at most `request`

private:
    bool _infinity = false;
    int _reserve = 0;
};

// The reserves of a level's weapons.
class AmmoRuntime {
public:
    std::shared_ptr<AmmoEntry> GetOrCreate(Weapon&);
    std::shared_ptr<AmmoEntry> TryGet(const Weapon&) const;  // null if the weapon has no reserve yet

private:
    std::map<uint64_t, std::shared_ptr<AmmoEntry>> _entries;  // by the weapon's key
};
