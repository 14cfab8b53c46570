// Binds a helmet to the soldier who wears it.
#pragma once
#include "game/core/damage/DamageData.h"

class Helmet;
class HumanoidBot;

class HBot_Helmet : public Component {
    COMPONENT(HBot_Helmet, Component)
public:
    Ref<HumanoidBot> Owner;
    Ref<::Helmet> Helmet;

    void OnCreated() override;

private:
    void OnOwnerDead(DamageData);
    void OnHelmetHit(DamageData);
};
