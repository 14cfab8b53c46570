// Fields that name a part of the animator that all soldiers share. `play --check` reports names that it
// doesn't have.
//     SoldierMotion KickAnimation = "KickCut";
#pragma once
#include "engine/animation/AnimatorNames.h"

struct SoldierAnimator;
using SoldierMotion = PartName<AnimatorState, SoldierAnimator>;
using SoldierParameter = PartName<AnimatorParameter, SoldierAnimator>;
using SoldierClipEvent = PartName<ClipEvent, SoldierAnimator>;
