/*
 * Runs a coroutine as a sequence played by _actor and tidies up when it finishes or is broken off.
 * Begin subscribes to the actor's animation events and starts Run, which calls End once the
 * sequence is through. OnFrame and OnDisabled stop a running moment early through BreakOff, which
 * leads to the same End. The steps share _heard and _motionEnd: PlayMotion resets both, OnEvent
 * fills _heard and WaitEvent polls them, so WaitEvent belongs after the PlayMotion whose event it
 * awaits.
 */
#include "game/levels/moments/Moment.h"

#include "engine/core/threads/CallQueue.h"
#include "game/characters/animation/AnimatorEvents.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/Services.h"
#include "game/levels/manager/GiveBack.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/camera/main/MainCameraSM.h"

DESCRIBE(Moment) {
    METHODS(GiveBack);
}

static constexpr double kPatience = 2;     // seconds after a motion's end
static constexpr double kLongestSwap = 4;  // seconds

// ---- Beginning and end
void Moment::Begin(Routine sequence) {
    if (!_playerControlls) _playerControlls = The<IPlayerScreen>;
    _isRunning = true;
    // Kept as a flag because OnFrame and OnDisabled may need the answer after _actor is gone.
    _takesPlayer = _actor->ID == "Player";
    _actor->Animation->EventsListener().Event.Add(this, &Moment::OnEvent);
    StartRoutine(_sequence, Run(std::move(sequence)));
}
Routine Moment::Run(Routine sequence) {
    co_await std::move(sequence);
    End();
}
void Moment::End() {
    _isRunning = false;
    if (_actor) {
        _actor->Animation->EventsListener().Event.Remove(this, &Moment::OnEvent);
        LetMotionCarry(false);
    }
    OnEnded();
}

void Moment::OnFrame() {
    if (!_isRunning) return;
    // Run clears _isRunning through End, so an empty handle here belongs to a sequence that never
    // got that far.
    if (!_sequence || !_actor || !_actor->IsAlive() || LevelManager::IsOver()) {
        BreakOff();
        if (_takesPlayer) GiveBack();
    }
}
// The whole scene may be closing. Then the relay is gone too, and nobody is left to get anything back.
void Moment::OnDisabled() {
    if (!_isRunning) return;
    BreakOff();
    if (!_takesPlayer) return;
    RunOnMainThread([relay = The<::GiveBack>] {
        if (relay) relay->InvokeEvent();
    });
}
void Moment::BreakOff() {
    // The sequence stops first, so none of its steps can undo the cleanup in OnBrokenOff. End
    // comes last, because OnEnded may clear _actor, which OnBrokenOff can still need.
    StopRoutine(_sequence);
    OnBrokenOff();
    End();
}
void Moment::GiveBack() {
    if (auto relay = The<::GiveBack>) relay->InvokeEvent();
}

// ---- Motions
void Moment::OnEvent(std::string key) {
    _heard.insert(key);
    OnUserAnimationEvent(key);
}

void Moment::PlayMotion(const HumanoidAnimation::AnimationState& motion) {
    // Otherwise an "end" heard from an earlier motion would satisfy the wait for this one.
    _heard.clear();
    _motionEnd = Time::Now;
    Animator& animator = _actor->GetAnimator();
    // A 0.25 s blend into a 3 s clip gives WaitEvent 0.25 + 3 + 2 = 5.25 s. If the cross-fade
    // fails, the deadline stays at now and WaitEvent gives up as soon as time moves on.
    if (animator.CrossFade(motion.Name, motion.BlendTime, motion.Layer, motion.OffsetTime))
        _motionEnd += motion.BlendTime + animator.Next().Length + kPatience;
    else LogError(*this, "there is no motion {0}", motion.Name);
}

// An event that came before the wait began counts too, since _heard keeps it.
Routine Moment::WaitEvent(std::string key) {
    while (!_heard.contains(key)) {
        if (Time::Now > _motionEnd) {
            LogError(*this, "the motion never came to {0}", key);
            co_return;
        }
        co_await NextFrame{};
    }
}

void Moment::CrossFade(const Ref<Animator>& animator, const std::string& state, float blendTime) {
    if (animator) animator->CrossFade(state, blendTime);
}

// ---- Weapons
Routine Moment::WaitEmptyHands() {
    co_await WaitSwap();
    if (_actor->EquipController->SelectedWeapon()) _actor->EquipController->ForceHideWeapon(false);
}
Routine Moment::WaitSwap() {
    for (double end = Time::Now + kLongestSwap; _actor->EquipController->SwapAction;) {
        if (Time::Now > end) {
            LogError(*this, "the weapon's change never ended");
            _actor->EquipController->ForceEndSwap();
        } else co_await NextFrame{};
    }
}

// ---- The screen
Routine Moment::Ask(IPlayerScreen::Offer offer) {
    _answer = Answers::Cancel;
    if (!_playerControlls) co_return;
    // The callback shares ownership of the answer, so one that comes after the routine was stopped
    // still has a valid place to write to.
    auto answer = std::make_shared<std::optional<Answers>>();
    _playerControlls->Ask(offer, [answer](Answers given) { *answer = given; });
    while (!*answer) co_await NextFrame{};
    _answer = **answer;
}
void Moment::HideControlls() {
    // From here on a break-off gives the controls back even if the actor is an enemy.
    _takesPlayer = true;
    if (_playerControlls) _playerControlls->HideControlls();
}
void Moment::ShowControlls() {
    if (_playerControlls) _playerControlls->ShowControlls();
}

void Moment::SetCamera(Ref<SceneObject> view, float blendTime) {
    if (view && The<MainCameraSM>)
        The<MainCameraSM>->SetCamera(view, MainCameraSM::CameraGroups::Cinematic, blendTime);
}
void Moment::ClearCamera(float blendTime) {
    if (The<MainCameraSM>) The<MainCameraSM>->ClearLayer(MainCameraSM::CameraGroups::Cinematic, blendTime);
}
