// Hurts what its body runs into: the faster the body, the greater the damage.
#pragma once

class CollisionDamage : public Component {
    COMPONENT(CollisionDamage, Component)
public:
    uint32_t DamageMask = 0;                       // the layers that it can hurt
    bool EnableStayCollision = true;               // also hurts while the contact lasts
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
