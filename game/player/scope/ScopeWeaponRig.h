// Carries a rifle while somebody looks through its scope: it turns to where he aims, and the weapon trails a
// little behind, sways, and jumps with each shot.
#pragma once

class ScopeWeaponRig : public Component {
    COMPONENT(ScopeWeaponRig, Component)
public:
    Ref<SceneObject> YawPivot, PitchPivot;  // PitchPivot is a child of YawPivot
    Ref<SceneObject> WeaponMount;
    Ref<SceneObject> ScopeCamera;              // with a virtual camera
    float WeaponLagTime = 0.08f;               // seconds
    Vec2 MaxWeaponLagOffset{5, 5};             // degrees
    Vec2 MaxWeaponLagPosition{0.04f, 0.025f};  // metres at the greatest lag
    Vec3 RecoilPosition{0, -0.015f, -0.08f};   // for each shot
    Vec3 RecoilRotation{-4, 0, 0};             // degrees; below 0 is up
    Vec3 RecoilRotationRandom{1, 1.5f, 1};     // varies it by up to this much
    float RecoilReturnTime = 0.12f;            // seconds
    float WeaponSwayAmount = 0.35f, WeaponSwaySpeed = 1.5f, WeaponSwayRollAmount = 0.25f;

    void Enter(Vec2 angles);
    void Exit();
    void SetAngles(Vec2 angles);  // yaw and pitch in degrees
    void Recoil();
    void ResetWeaponMount();
    void AlignScopeCamera();

    void OnFrame() override;

private:
    void StepLag();
    Quat Sway() const;

    bool _active = false;
    Vec2 _targetAngles, _weaponAngles, _weaponAnglesVelocity, _weaponLagOffset;
    Vec3 _recoilPosition, _recoilPositionVelocity, _recoilRotation, _recoilRotationVelocity;
    float _swaySeed = 0;
};
