// A character's motions for the rest of the game: he flinches, and scenes play what they need.
#pragma once
#include "engine/animation/Animator.h"
#include "game/core/SoldierMotions.h"

class AnimatorEventsListener;
class Humanoid;
class RootmotionHook;

class HumanoidAnimation : public Component {
    COMPONENT(HumanoidAnimation, Component)
public:
    struct AnimationState {
        SoldierMotion Name;
        int Hash = 0;          // of the name; 0: it is made of it
        float OffsetTime = 0;  // seconds into the state
        float BlendTime = 0;   // seconds
        int Layer = 0;

        int GetHash() const { return Hash ? Hash : AnimatorHash(Name); }
    };

    static inline const int HashTag_MoveLoop = AnimatorHash("MoveLoop");  // of the states of walking

    float HitWeight = 0.825f;  // of the layer that flinches
    int HitVariations = 6;

    void Init(Ref<Humanoid> owner);
    Animator& GetAnimator() const;
    AnimatorEventsListener& EventsListener();
    Ref<RootmotionHook> Rootmotion() const;
    // The roots of his motions move him, without turning him, for as long as somebody wants it.
    void LetMotionCarry(Component* who, bool carries);

    void OnHit(int hitType);
    void HinRandom();
    void PlayState(const AnimationState&);

    void OnFrame() override;

private:
    Ref<Humanoid> _owner;
    Ref<AnimatorEventsListener> _eventsListener;
    int _hitType = 0;
};
RECORD(HumanoidAnimation::AnimationState, Name, Hash, OffsetTime, BlendTime, Layer)
