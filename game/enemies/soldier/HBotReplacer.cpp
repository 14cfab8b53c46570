#include "game/enemies/soldier/HBotReplacer.h"

#include "game/enemies/soldier/HBotHandler.h"
#include "game/enemies/soldier/HBotPrefabSetSO.h"

DESCRIBE(HBotReplacer) {
    FIELDS(Handler, BotSet);
}

Ref<HumanoidBot> HBotReplacer::ReplaceByIndex(int index, bool configurate) {
    if (!BotSet || index < 0 || size_t(index) >= BotSet->Prefabs.size()) return {};
    return Replace(BotSet->Prefabs[size_t(index)], configurate);
}
Ref<HumanoidBot> HBotReplacer::Replace(Ref<Prefab> bot, bool configurate) {
    if (!Handler) {
        LogError(*this, "HBotHandler is null");
        return nullptr;
    }
    if (!bot) {
        LogError(*this, "HumanoidBot prefab is null");
        return nullptr;
    }
    Pose place = Handler->Target ? Handler->Target->Obj().Pose() : Handler->Obj().Pose();
    if (Handler->Target) World::Destroy(Handler->Target->Obj());
    Ref<HumanoidBot> created = bot->Instantiate(place.Position, place.Rotation).GetComponent<HumanoidBot>();
    Handler->SetTarget(created, configurate);
    return created;
}
