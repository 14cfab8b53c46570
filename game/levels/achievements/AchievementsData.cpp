#include "game/levels/achievements/AchievementsData.h"

template <class T>
static const T* Find(const std::vector<T>& entries, const std::string& key) {
    auto found = std::find_if(entries.begin(), entries.end(), [&](const T& it) { return it.Key == key; });
    return key.empty() || found == entries.end() ? nullptr : &*found;
}
template <class T>
static bool Store(std::vector<T>& entries, T entry) {
    if (entry.Key.empty()) return false;
    const T* known = Find(entries, entry.Key);
    if (known) const_cast<T&>(*known) = std::move(entry);
    else entries.push_back(std::move(entry));
    return known;
}

bool AchievementsData::ExistsStat(const std::string& statKey) const {
    return Find(Stats, statKey);
}
int AchievementsData::GetStat(const std::string& statKey) const {
    const StatEntry* entry = Find(Stats, statKey);
    return entry ? entry->Value : 0;
}
bool AchievementsData::SetStat(const std::string& statKey, int newValue) {
    return Store(Stats, {statKey, newValue});
}
bool AchievementsData::IsRewardTaken(const std::string& id) const {
    const AchievementEntry* entry = Find(Achievements, id);
    return entry && entry->Taken;
}
void AchievementsData::SetRewardTaken(const std::string& id, bool taken) {
    Store(Achievements, {id, taken});
}
