#include "game/characters/animation/AnimatorRelays.h"

DESCRIBE(AnimatorEventsListener) {
    FIELDS(Event);
    METHODS(Call);
}
DESCRIBE(AnimatorEventsReader) {
    FIELDS(Listener, Items);
}
DESCRIBE(RootmotionHook) {
    FIELDS(MoveEvent);
}
DESCRIBE(AnimatorParameterSetter) {
    FIELDS(GetAnimator, ValueBool, ValueFloat, ValueInt);
    METHODS(SetBool, SetFloat, SetInt);
}
DESCRIBE(AnimatorClipListSO) {
    FIELDS(Clips);
}

void AnimatorEventsListener::OnCreated() {
    if (auto animator = Obj().GetComponent<Animator>())
        animator->ClipEvent.Add(this, &AnimatorEventsListener::Call);
}

void AnimatorEventsReader::OnEnabled() {
    if (Listener) Listener->Event.Add(this, &AnimatorEventsReader::OnEvent);
}
void AnimatorEventsReader::OnDisabled() {
    if (Listener) Listener->Event.Remove(this, &AnimatorEventsReader::OnEvent);
}
void AnimatorEventsReader::OnEvent(std::string key) {
    for (Item& item : Items)
        if (item.Key == key) item.Event.Invoke(key);
}

void RootmotionHook::OnCreated() {
    if (auto animator = Obj().GetComponent<Animator>())
        animator->RootMotion.Add(this, [this](Vec3 moved, Quat turned) { MoveEvent.Invoke(moved, turned); });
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
