#include "game/levels/activators/EnableOnPlayerLevel.h"

#include "game/core/Services.h"
#include "game/economy/owned/UserStats.h"

DESCRIBE(EnableOnPlayerLevel) {
    FIELDS(MinLevel, Target);
}

void EnableOnPlayerLevel::OnCreated() {
    const Ref<UserStats>& stats = The<UserStats>;
    int level = stats ? stats->Level() : 1;
    (Target ? *Target : Obj()).SetActive(level >= MinLevel);
}
