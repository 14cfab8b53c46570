#include "game/levels/awards/LevelCounter.h"

#include "game/economy/owned/UserStats.h"
#include "game/levels/awards/AchievementsSystem.h"

DESCRIBE(LevelCounter) {
    FIELDS(StatKey);
    METHODS(Count);
}

void LevelCounter::Count() {
    if (The<UserStats>)
        Achievements::AchievementsSystem::SetStatG(StatKey, The<UserStats>->Level() + 1, false);
}
