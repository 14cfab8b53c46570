// Hurts what its body runs into, the more the faster.
#pragma once

class CollisionDamage : public Component {
    COMPONENT(CollisionDamage, Component)
public:
    uint32_t DamageMask = 0;                       // layers of those who can be hurt
    bool EnableStayCollision = true;               // also while the touch lasts
    float MinImpactSpeed = 3, MaxImpactSpeed = 4;  // metres per second
    float BaseDamage = 50, MaxDamage = 200;        // at these speeds
    float HitCooldown = 0.2f;                      // seconds between two hits
    bool DebugLog = false;
    Hook<> CollisionEvent;

    void SetSettings(float minImpactSpeed, float maxImpactSpeed, float baseDamage, float maxDamage,
                     float hitCooldown);

    void OnCollisionEnter(const Contact& contact) override { TryHit(contact); }
    void OnCollisionStay(const Contact&) override;

private:
    void TryHit(const Contact&);

    double _nextHitTime = 0;
};
