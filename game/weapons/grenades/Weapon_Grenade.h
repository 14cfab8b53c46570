// A hand grenade in the player's hand. While the action is held, it shows the arc to the aim target, cut
// short by obstacles; on release it is thrown along that arc. The holder leans out only for the throw.
#pragma once
#include "engine/physics/Layers.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/effects/LineRenderer.h"
#include "game/weapons/Weapon.h"
#include "game/weapons/WeaponCapabilities.h"

class AttackTarget;
class Grenade;

class Weapon_Grenade : public Weapon,
                       public IWeaponActionsLocker,
                       public IWeaponSockets,
                       public IWeaponThrow,
                       public IWeaponConsumable,
                       public IWeaponUserData {
    COMPONENT(Weapon_Grenade, Weapon)
public:
    Weapon_Grenade() {
        EquipType = EquipTypes::Throwing;
        LookOutControl = true;
    }

    Ref<Prefab> EjectedPrefab;    // with a Grenade
    float MaxThrowDistance = 10;  // metres along the arc
    float ArcHeight = 1.5f;       // height of its control point above the middle
    int ArcPointsCount = 100;
    float MinThrowDistance = 3;  // it isn't thrown at anything nearer to the hand
    Colour SafeTrajectoryColor, UnsafeTrajectoryColor{1, 0.3f, 0.2f, 1};
    Ref<SceneObject> Visual;  // the grenade in the hand
    Ref<LineRenderer> TrajectoryView;
    Ref<SceneObject> DangerZoneView;  // shown where it will land, as wide as the blast
    Ref<MeshRenderer> DangerPointView;
    uint32_t IgnoredLayers = LayerBit(kIgnoredByRays);  // the arc goes through these
    uint32_t TargetLayerMask = kAllLayers;              // layers of the targets that the blast can threaten
    bool UseCustomCount = false;                        // it counts its grenades itself, not in a reserve

    bool IsActionPrepared() const override { return _throwState == States::Start && !_blockedBySafety; }
    bool SwapLock() const override { return false; }
    bool IsActionRunning() const override { return _throwState != States::Idle; }

    bool ThrowingAction() const override { return _throwingAction; }
    void ReleaseThrow() override;
    void CancelThrow() override;

    int GetCount() const override;
    void SetCount(int) override;
    void ApplyWeaponUserData(const WeaponUserData&) override;

    void OnCreated() override;
    void OnStarted() override { ShowVisual(); }

protected:
    void OnActionStart() override;
    void OnActionPress() override;
    void OnActionEnd(bool canceled) override;
    void OnGrip() override;
    void OnUnGrip() override;

private:
    enum class States { Idle, Start, Throw };
    using Targets = std::vector<Ref<AttackTarget>>;

    float Reach() const;  // of the blast, metres
    void BuildArc();
    void ClampArc();
    void ShowLanding();
    void HideArc();
    Targets FindThreatened() const;
    void Threaten(Targets);
    void ShowVisual();
    Routine PrepareThrow();
    Routine EndThrow();

    Ref<Grenade> _sample;
    int _damage = -1;  // below 0: the grenade's own
    float _radius = -1;
    States _throwState = States::Idle;
    bool _throwingAction = false;
    bool _blockedBySafety = false;
    int _customCountValue = 0;
    std::vector<Vec3> _trajectoryPoints;
    Targets _threatened;
};
