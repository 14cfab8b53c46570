#include "game/characters/animation/HumanoidAnimation.h"

#include "engine/math/Random.h"
#include "game/characters/Humanoid.h"
#include "game/characters/animation/AnimatorEvents.h"
#include "game/characters/animation/RootmotionHook.h"
#include "game/characters/body/HumanoidBody.h"

DESCRIBE(HumanoidAnimation) {
    FIELDS(HitWeight, HitVariations);
    METHODS(OnHit, HinRandom);
}

void HumanoidAnimation::Init(Ref<Humanoid> owner) {
    _owner = owner;
    auto layers = owner->Body ? owner->Body->AnimatorLayersConfig : nullptr;
    if (layers && layers->HitIndex < GetAnimator().LayerCount())
        GetAnimator().SetLayerWeight(layers->HitIndex, HitWeight);
}

Animator& HumanoidAnimation::GetAnimator() const {
    return _owner->GetAnimator();
}

AnimatorEventsListener& HumanoidAnimation::EventsListener() {
    SceneObject& object = GetAnimator().Obj();
    if (!_eventsListener) _eventsListener = object.GetComponent<AnimatorEventsListener>();
    if (!_eventsListener) _eventsListener = object.AddComponent<AnimatorEventsListener>();
    return *_eventsListener;
}

Ref<RootmotionHook> HumanoidAnimation::Rootmotion() const {
    return _owner->Body ? _owner->Body->RootmotionHook : nullptr;
}

void HumanoidAnimation::LetMotionCarry(Component* who, bool carries) {
    Ref<RootmotionHook> hook = Rootmotion();
    if (!hook) return;
    hook->MoveEvent.RemoveAll(who);
    if (!carries) return;
    hook->MoveEvent.Add(who, [owner = _owner](Vec3 way, Quat /*turn*/) {
        owner->Obj().SetPosition(owner->Obj().Position() + way);
    });
}

void HumanoidAnimation::OnFrame() {
    if (_owner) GetAnimator().SetFloat("HitType", float(_hitType), 0.1f, Time::Delta);
}

void HumanoidAnimation::OnHit(int hitType) {
    _hitType = hitType;
    GetAnimator().CrossFade("Hit", 0.2f);
}
void HumanoidAnimation::HinRandom() {
    OnHit(Random::Range(0, HitVariations));
}
void HumanoidAnimation::PlayState(const AnimationState& state) {
    GetAnimator().CrossFade(state.GetHash(), state.BlendTime, state.Layer, state.OffsetTime);
}
