// Fields that name a part of the soldiers' animator, whoever the soldier is: `play --check` looks for it
// there.
//     SoldierMotion KickAnimation = "KickCut";
#pragma once
#include "engine/animation/AnimatorNames.h"

struct SoldierAnimator;
using SoldierMotion = PartName<AnimatorState, SoldierAnimator>;
using SoldierParameter = PartName<AnimatorParameter, SoldierAnimator>;
using SoldierClipEvent = PartName<ClipEvent, SoldierAnimator>;
