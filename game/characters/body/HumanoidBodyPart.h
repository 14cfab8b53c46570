// A body collider that knows which part of the body it covers.
#pragma once
#include "game/weapons/damage/Hitbox.h"

class HumanoidBody;

class HumanoidBodyPart : public Hitbox {
    COMPONENT(HumanoidBodyPart, Hitbox)
public:
    enum class PartTypes { None = 0, Head = 1, Body = 2, Hand = 4, Leg = 8 };

    PartTypes PartType = PartTypes::Body;

    static PartTypes PartOf(const DamageData&);     // the part that was hit; None: not a body
    static bool IsHeadshot(const DamageData& hit);  // never by blasts, fire, gas or impacts

    void Init(HumanoidBody&);  // hits go to the body's owner
};
FLAGS(HumanoidBodyPart::PartTypes, None, Head, Body, Hand, Leg)
