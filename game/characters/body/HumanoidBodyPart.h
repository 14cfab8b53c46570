// A collider of a body that knows which part of it it covers.
#pragma once
#include "game/weapons/damage/Hitbox.h"

class HumanoidBody;

class HumanoidBodyPart : public Hitbox {
    COMPONENT(HumanoidBodyPart, Hitbox)
public:
    enum class PartTypes { None = 0, Head = 1, Body = 2, Hand = 4, Leg = 8 };

    PartTypes PartType = PartTypes::Body;

    void Init(HumanoidBody&);  // hits go to its owner
};
FLAGS(HumanoidBodyPart::PartTypes, None, Head, Body, Hand, Leg)
