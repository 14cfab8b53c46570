// Pass on to code and scenes what an animator does, and set what it is told.
#pragma once
#include "engine/animation/Animator.h"

// The texts that clips raise.
class AnimatorEventsListener : public Component {
    COMPONENT(AnimatorEventsListener, Component)
public:
    Hook<std::string> Event;

    void Call(std::string key) { Event.Invoke(key); }
    void OnCreated() override;
};

class AnimatorEventsReader : public Component {
    COMPONENT(AnimatorEventsReader, Component)
public:
    struct Item {
        ClipEventName Key;
        Hook<std::string> Event;
    };
    Ref<AnimatorEventsListener> Listener;
    std::vector<Item> Items;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnEvent(std::string key);
};
RECORD(AnimatorEventsReader::Item, Key, Event)

// Motions that carry the body along: listeners move the character.
class RootmotionHook : public Component {
    COMPONENT(RootmotionHook, Component)
public:
    Hook<Vec3, Quat> MoveEvent;
    void OnCreated() override;
};

class AnimatorParameterSetter : public Component {
    COMPONENT(AnimatorParameterSetter, Component)
public:
    Ref<Animator> GetAnimator;
    bool ValueBool = false;
    float ValueFloat = 0;
    int ValueInt = 0;

    void SetBool(std::string parameter) { GetAnimator->SetBool(parameter, ValueBool); }
    void SetFloat(std::string parameter) { GetAnimator->SetFloat(parameter, ValueFloat); }
    void SetInt(std::string parameter) { GetAnimator->SetInteger(parameter, ValueInt); }
};

// Gestures with their length.
struct AnimatorClipData {
    StateName Name;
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
