// Turns the player's touches into the actions of his soldier, who leans out and fires while the fire control
// is held, and aims at the point under the crosshair. The player drags the crosshair, or it moves to the
// chosen target by itself.
#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/ui/UiRect.h"
#include "engine/ui/input/Pointer.h"
#include "game/core/Layers.h"
#include "game/weapons/Weapon.h"

class AxisRotator;
class CrosshairHitIndicator;
class CrosshairView;
class GameCanvas;
class HumanoidWeaponsController;
class ItemDataSO;
class PlayerHumanoid;
class PlayerLoadoutView;
class PlayerTargetSelector;

namespace Zemko::UISystem {

class UIScreenView;

}  // namespace Zemko::UISystem

class PlayerControllsUI : public Component {
    COMPONENT(PlayerControllsUI, Component)
public:
    Ref<GameCanvas> GetGameCanvas;  // the canvas above this object
    Ref<Zemko::UISystem::UIScreenView> ControllsScreen;
    float CrosshairSensitivity = 1;                     // pixels per pixel of finger movement
    float CrosshairDragThreshold = 0.075f;              // inches that a finger must move before it aims
    float MinAimDistanceToTarget = 2;                   // metres from his chest to the aim point
    std::vector<int> AimIgnoredLayer{Layers::Ignored};  // layers that the aim passes through
    Ref<CrosshairView> CurrentCrosshair;
    Ref<CrosshairView> DefaultCrosshair;  // for weapons without a crosshair of their own
    Ref<UiRect> CrosshairZone;            // where fingers aim; the crosshair stays in it
    Ref<UiRect> CrosshairRoot;
    Ref<CrosshairHitIndicator> HitIndicator;
    Ref<PlayerLoadoutView> LoadoutView;
    Ref<PlayerTargetSelector> TargetSelector;

    // ---- For scripted scenes, which switch the controls off and on
    void Activate();
    void Deactivate();
    void ResetControlls();          // as if all fingers were lifted
    void ResetCrosshairToCenter();  // to the middle of the screen

    // ---- Bound to the controls
    void DownShootButton();
    void UpShootButton();
    void InputAimDown(const PointerEvent& finger);
    void InputAimUp() { _aimInput = _isStickAtRest = false; }
    void StickRests() { _isStickAtRest = _aimInput; }
    void CrosshairControlDrag(const PointerEvent& finger);
    void DownReload();
    void DownReloadOfSlot(int slot);  // only when its weapon is in hand
    void OnCancelThrow();
    void OnItemUse(Ref<ItemDataSO> item);  // heals him

    void OnCreated() override;
    void OnStarted() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFocused(bool focused) override;
    void OnFrame() override;

private:
    HumanoidWeaponsController& Weapons() const;
    void FindSlots();

    void UpdateCombatInput();
    bool MayShoot(const Weapon&);
    void UpdateAutoReload();
    void UpdateAutoSwap();
    int GetAutoSwapSlot(int selectedSlot) const;  // -1: none
    bool HasAmmo(int slot) const;

    void UpdateCrosshair();
    bool IsViewReturning() const;
    void KeepCrosshairInZone();
    void UpdateTarget(bool isReady);
    bool TryHeal(const Ref<ItemDataSO>&);  // the item is used up
    void UpdateLookAt();
    Vec3 GetAimPoint(Vec2 screenPoint) const;
    void MoveCrosshair(Vec2 by);
    void MoveCrosshairTo(Vec3 point, float part);
    void SelectCrosshair();

    void TryCancelThrow();
    void RefreshThrowControls();
    void OnEquipChanged(int slot);
    void OnWeaponHit(Ref<Weapon> weapon, std::string owner);
    void PlayReload();
    void StopReload();

    Ref<AxisRotator> _reloadButtonAnimation;  // turns while he reloads
    Ref<AudioClip> EmptyClick;                // played when he fires without a bullet
    Ref<AudioClip> RefusalSound;              // played when he can't be healed
    bool _shootingInput = false;              // the fire control is held
    bool _aimInput = false;                   // a finger drags the crosshair
    bool _isStickAtRest = false;              // a gamepad's stick has left the crosshair on a target
    float _lastAimTime = 0;                   // when the crosshair moved or the fire control was pressed
    Ref<Weapon> _selectedWeapon;              // the weapon whose crosshair is shown
    float _lastTimeWhenDamageableAtCrosshair = 0;
    float lateShootingTime = 1;  // seconds that the last target under the crosshair still counts
    Vec3 _crosshairWorldPosition;
    Vec2 _crosshairScreenPosition, _aimStartDragPosition;
    Ref<PlayerHumanoid> _player;
    int _mainSlotIndex = -1, _specialSlotIndex = -1, _sidearmSlotIndex = -1, _throwSlotIndex = -1;
};
