// He flinches when his helmet is hit; one that is whole stays on him when he falls.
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
