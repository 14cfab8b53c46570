// Plays a character's animations for the rest of the game: flinches, and whatever scenes need.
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
        int Hash = 0;          // the name's hash; 0: computed from the name
        float OffsetTime = 0;  // seconds into the state
        float BlendTime = 0;   // seconds
        int Layer = 0;

        int GetHash() const { return Hash ? Hash : AnimatorHash(Name); }
    };

    static inline const int HashTag_MoveLoop = AnimatorHash("MoveLoop");  // tag of the moving states

    float HitWeight = 0.825f;  // weight of the flinch layer
    int HitVariations = 6;

    void Init(Ref<Humanoid> owner);
    Animator& GetAnimator() const;
    AnimatorEventsListener& EventsListener();
    Ref<RootmotionHook> Rootmotion() const;
    // Root motion moves him, without turning him, until `who` calls this again with false.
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
