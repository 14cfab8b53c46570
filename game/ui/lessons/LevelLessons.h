// What the first levels teach while the player fights. None of it must be done: who knows better is past it.
#pragma once
#include "engine/ui/Pointer.h"
#include "game/characters/Humanoid.h"
#include "game/core/components/CanvasGroupFader.h"
#include "game/economy/items/ItemDataSO.h"
#include "game/ui/hud/GameCanvas.h"
#include "game/ui/lessons/TutorialObject.h"
#include "game/ui/lessons/TutorialPointer.h"
#include "game/ui/widgets/Placement.h"

// Hold to fire, and keep holding. A hint is gone while he does it, and back when he lets go.
class TutorialLevel : public Component {
    COMPONENT(TutorialLevel, Component)
public:
    enum class States { None, HoldToShoot, Infinity, Grenade };

    Ref<PointerHooks> FireControl;
    Hook<> UserPointerDownEvent, UserPointerUpEvent;
    Ref<CanvasGroupFader> HoldToShootView, InfinityView;
    Hook<> StartEvent;

    void SetTutorialState(States state);
    void SetTutorialState(int state) { SetTutorialState(States(state)); }

    void OnStarted() override;

private:
    void OnStateChanged();
    void OnUserPointerDown(Vec2);
    void OnUserPointerUp(Vec2);

    States _state = States::None;
};

// Another weapon than the one in hand.
class ShotgunLevelTutorial : public TutorialBasedPointer {
    COMPONENT(ShotgunLevelTutorial, TutorialBasedPointer)
public:
    Ref<TutorialObject> Tutorial;
    Ref<CanvasGroupFader> TutorialCanvas;
    Ref<Humanoid> Player;
    float StartDelay = 1;  // seconds
    int SlotIndex = 1;
    Ref<UiRect> SlotRect;

    void OnEnabled() override { StartRoutine(Hint()); }

private:
    Routine Hint();
    void OnSlotClick();
};

// A can from the slot into the hand. From then on he throws, until the level ends or the scene says so.
class ThrowGrenadeTutorial : public Component {
    COMPONENT(ThrowGrenadeTutorial, Component)
public:
    Ref<Humanoid> Player;
    Ref<SceneObject> RightSlotsRoot;
    Ref<UiRect> GrenadeSlot;
    Ref<SceneObject> Loker;  // darkens the rest; touches pass through
    Ref<CanvasGroupFader> Fader;
    Ref<Button> SlotRepetier;  // lies over the slot
    Hook<> TakenEvent;

    void FreeHands();  // he has his gun back

    void OnCreated() override;
    void OnEnabled() override;

private:
    void OnGrenageSlotClick();
};

// He is hurt, and finds a kit in his bag.
class AIDUsageTutorial : public Component {
    COMPONENT(AIDUsageTutorial, Component)
public:
    Ref<TutorialObject> Tutorial;
    Ref<::GameCanvas> GameCanvas;
    Ref<Image> AIDPointer;  // also a button, for the controls are away
    Ref<ItemDataSO> AIDItem;
    float Patience = 6;  // seconds until he may fight on without it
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
ENUM(TutorialLevel::States, None, HoldToShoot, Infinity, Grenade)
