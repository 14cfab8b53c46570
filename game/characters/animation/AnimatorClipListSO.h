// Gestures and their lengths.
#pragma once
#include "engine/animation/Animator.h"
#include "game/core/SoldierMotions.h"

struct AnimatorClipData {
    SoldierMotion Name;
    int Layer = 0;
    float Speed = 1;

    float Lenght(const Animator&) const;  // seconds
};
RECORD(AnimatorClipData, Name, Layer, Speed)

class AnimatorClipListSO : public Asset {
    ASSET(AnimatorClipListSO, Asset)
public:
    std::vector<AnimatorClipData> Clips;
};
