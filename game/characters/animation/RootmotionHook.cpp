#include "game/characters/animation/RootmotionHook.h"

#include "engine/animation/Animator.h"

DESCRIBE(RootmotionHook) {
    FIELDS(MoveEvent);
}

void RootmotionHook::OnCreated() {
    if (auto animator = Obj().GetComponent<Animator>())
        animator->RootMotion.Add(this, [this](Vec3 moved, Quat turned) { MoveEvent.Invoke(moved, turned); });
}
