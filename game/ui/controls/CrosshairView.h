// How the crosshair looks. A weapon's data may name a crosshair of its own.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "game/weapons/Weapon.h"

class Weapon_RPG;

class CrosshairView : public Component {
    COMPONENT(CrosshairView, Component)
public:
    virtual void SetWeapon(Ref<Weapon>) {}
    virtual void IsOnTarget(bool) {}  // whether a target that can be hurt is under it
};

// Grows with each shot and shrinks back.
class SwellingCrosshairView : public CrosshairView {
    COMPONENT(SwellingCrosshairView, CrosshairView)
public:
    Ref<Image> View;
    Ref<Image> TargetIndicatior;
    float MinScale = 1, MaxScale = 3;  // at rest; after many shots
    float ScalePerPulse = 0.1f;        // how far one shot takes it from the least to the greatest
    float ScaleDownSpeed = 1;          // per second
    float PulseScale = 0.3f;           // each shot adds this for a moment
    float PulseDownSpeed = 3;          // per second

    void IsOnTarget(bool) override;

    void OnCreated() override;
    void OnFrame() override;

protected:
    void Pulse();
    void TakeSize(const Ref<Weapon>&);  // the weapon's data may set another size

private:
    Vec2 _originalSize;
    float _customSize = 1;
    float _pulseValue = 0, _scaleValue = 0;
};

class DefaultCrosshairView : public SwellingCrosshairView {
    COMPONENT(DefaultCrosshairView, SwellingCrosshairView)
public:
    void SetWeapon(Ref<Weapon>) override;
    void OnDestroyed() override { SetWeapon(nullptr); }

private:
    void OnShoot() { Pulse(); }

    Ref<Weapon> _weapon;
};

// Shows whether the path of the shot is clear while the launcher is aimed.
class LauncherCrosshairView : public SwellingCrosshairView {
    COMPONENT(LauncherCrosshairView, SwellingCrosshairView)
public:
    Ref<Image> BlockedView, ReadyView;  // each is switched with its children

    void SetWeapon(Ref<Weapon>) override;
    void OnFrame() override;

private:
    Ref<Weapon_RPG> _launcher;
};
