// A collider of a body that knows which part of it it covers.
#pragma once
#include "game/weapons/damage/Hitbox.h"

class HumanoidBody;

class HumanoidBodyPart : public Hitbox {
    COMPONENT(HumanoidBodyPart, Hitbox)
public:
    enum class PartTypes { None = 0, Head = 1, Body = 2, Hand = 4, Leg = 8 };

    PartTypes PartType = PartTypes::Body;

    static PartTypes PartOf(const DamageData&);     // that was hit; None: no part of a body
    static bool IsHeadshot(const DamageData& hit);  // only who aims hits a head

    void Init(HumanoidBody&);  // hits go to its owner
};
FLAGS(HumanoidBodyPart::PartTypes, None, Head, Body, Hand, Leg)
