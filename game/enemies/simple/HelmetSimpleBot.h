// The soldier flinches when his helmet is hit; an intact helmet stays on his head when he falls.
#pragma once
#include "game/enemies/simple/SimpleBot.h"

class Helmet;

class HelmetSimpleBot : public Component {
    COMPONENT(HelmetSimpleBot, Component)
public:
    Ref<SimpleBot> Bot;
    Ref<::Helmet> Helmet;
    int HitAnimationType = 1;

    void OnCreated() override;

private:
    void OnBotDead(DamageData);
    void OnHelmetHit(DamageData);
};
