// Replaces a handler's bot with another one.
#pragma once
#include "game/enemies/soldier/HumanoidBot.h"

class HBotHandler;
class HBotPrefabSetSO;

class HBotReplacer : public Component {
    COMPONENT(HBotReplacer, Component)
public:
    Ref<HBotHandler> Handler;
    Ref<HBotPrefabSetSO> BotSet;

    Ref<HumanoidBot> ReplaceByIndex(int index, bool configurate);
    Ref<HumanoidBot> Replace(Ref<Prefab> bot, bool configurate);
};
