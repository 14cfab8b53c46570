// What a simple soldier has beside his mind: a helmet, and shadows.
#pragma once
#include "game/enemies/simple/SimpleBot.h"

class Helmet;

// He flinches when his helmet is hit; one that is whole stays on him when he falls.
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

// The dead cast no shadow after a second: that saves a little where many fall.
class SimpleBot_ShadowsController : public Component {
    COMPONENT(SimpleBot_ShadowsController, Component)
public:
    static void SetShadowsActive(SceneObject& root, bool enabled);

    void OnCreated() override;

private:
    Routine SwitchOff();
};
