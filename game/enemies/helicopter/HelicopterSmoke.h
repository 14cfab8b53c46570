// The smoke where a helicopter strikes the ground.
#pragma once
#include "engine/physics/Physics.h"
#include "engine/render/effects/ParticleSystem.h"

class HelicopterSmoke : public Component {
    COMPONENT(HelicopterSmoke, Component)
public:
    Ref<ParticleSystem> Smoke;
    std::vector<Ref<Collider>> IgnoreParts;  // the helicopter's own parts

    void SetCanSmoke(bool value) { _canSmoke = value; }

    void OnCollisionEnter(const Contact&) override;

private:
    bool IsOwnPart(const Collider&) const;

    bool _canSmoke = false, _isSmoked = false;
};
