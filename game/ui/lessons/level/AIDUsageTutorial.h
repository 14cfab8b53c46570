// Teaches how to use an aid kit: the player is hurt, and finds a kit in his bag.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "game/economy/items/ItemDataSO.h"
#include "game/ui/hud/GameCanvas.h"
#include "game/ui/lessons/TutorialObject.h"

class AIDUsageTutorial : public Component {
    COMPONENT(AIDUsageTutorial, Component)
public:
    Ref<TutorialObject> Tutorial;
    Ref<::GameCanvas> GameCanvas;
    Ref<Image> AIDPointer;  // also the button, because the controls are hidden
    Ref<ItemDataSO> AIDItem;
    float Patience = 6;  // seconds until he may fight on without using it
    Hook<> NeedDamageEvent;

    void UseItem();

    void OnStarted() override;
    void OnDisabled() override;

private:
    Routine Teach();
    void Hurt();
    void OnPlayerHealthChanged(float) { _waitUsage = false; }

    Ref<PlayerControllsUI> _playerControlls;
    bool _waitUsage = false, _isTeaching = false;
};
