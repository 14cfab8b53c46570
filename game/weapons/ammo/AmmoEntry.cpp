#include "game/weapons/ammo/AmmoEntry.h"

#include "game/weapons/Weapon.h"

void AmmoEntry::Add(int value) {
    if (value > 0 && !_infinity) _reserve += value;
}

int AmmoEntry::Take(int request) {
    if (request <= 0) return 0;
    if (_infinity) return request;
    int taken = std::min(request, _reserve);
    _reserve -= taken;
    return taken;
}

std::shared_ptr<AmmoEntry> AmmoRuntime::GetOrCreate(Weapon& weapon) {
    auto& entry = _entries[Ref<Weapon>(&weapon).Key()];
    if (!entry) entry = std::make_shared<AmmoEntry>();
    return entry;
}

std::shared_ptr<AmmoEntry> AmmoRuntime::TryGet(const Weapon& weapon) const {
    auto found = _entries.find(Ref<const Weapon>(&weapon).Key());
    return found == _entries.end() ? nullptr : found->second;
}
