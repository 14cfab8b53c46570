#include "game/characters/animation/AnimatorClipListSO.h"

DESCRIBE(AnimatorClipListSO) {
    FIELDS(Clips);
}

float AnimatorClipData::Lenght(const Animator& animator) const {
    if (!animator.Controller) return 0;
    const AnimatorController& controller = *animator.Controller;
    int state = Layer < int(controller.Layers.size()) ? controller.State(Layer, AnimatorHash(Name)) : -1;
    if (state < 0) return 0;
    const AnimatorState& found = controller.Layers[size_t(Layer)].States[size_t(state)];
    if (found.Blends.empty()) return 0;
    const AnimatorMotion& motion = controller.Motions[size_t(found.Blends[0].Motion)];
    return Divide(motion.Length(), motion.Rate * Speed);
}
