// What the crosshair looks like. A weapon's data may bring one of its own.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "game/weapons/Weapon.h"

class Weapon_RPG;

class CrosshairView : public Component {
    COMPONENT(CrosshairView, Component)
public:
    virtual void SetWeapon(Ref<Weapon>) {}
    virtual void IsOnTarget(bool) {}  // something that can be hurt is under it
};

// Swells with each shot and comes back to rest.
class SwellingCrosshairView : public CrosshairView {
    COMPONENT(SwellingCrosshairView, CrosshairView)
public:
    Ref<Image> View;
    Ref<Image> TargetIndicatior;
    float MinScale = 1, MaxScale = 3;  // at rest, after many shots
    float ScalePerPulse = 0.1f;        // what one shot adds to the way between the two
    float ScaleDownSpeed = 1;          // per second
    float PulseScale = 0.3f;           // a fresh shot adds this for a moment
    float PulseDownSpeed = 3;          // per second

    void IsOnTarget(bool) override;

    void OnCreated() override;
    void OnFrame() override;

protected:
    void Pulse();
    void TakeSize(const Ref<Weapon>&);  // its data may want another one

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

// While the launcher is aimed, tells whether its way is free.
class LauncherCrosshairView : public SwellingCrosshairView {
    COMPONENT(LauncherCrosshairView, SwellingCrosshairView)
public:
    Ref<Image> BlockedView, ReadyView;  // each with all that lies below it

    void SetWeapon(Ref<Weapon>) override;
    void OnFrame() override;

private:
    Ref<Weapon_RPG> _launcher;
};
