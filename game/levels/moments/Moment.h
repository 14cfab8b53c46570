// A part of a level that plays by itself: it takes over a soldier, moves him and gives him back. However it
// ends, even by his death, an error or the loss of its object, the player gets the controls back.
#pragma once
#include <set>

#include "game/characters/Humanoid.h"
#include "game/characters/animation/HumanoidAnimation.h"
#include "game/player/IPlayerScreen.h"

class Moment : public Component {
    COMPONENT(Moment, Component)
public:
    void GiveBack();  // ends every moment; called by scenes
    bool IsRunning() const { return _isRunning; }

    void OnFrame() override;  // breaks the moment off if its soldier is gone
    void OnDisabled() override;

protected:
    using Answers = IPlayerScreen::Answers;

    Ref<Humanoid> _actor;
    Ref<IPlayerScreen> _playerControlls;  // may be missing
    Answers _answer = Answers::Cancel;    // to the last offer

    void Begin(Routine sequence);
    virtual void OnUserAnimationEvent(std::string /*key*/) {}
    virtual void OnBrokenOff() {}  // cleans up what the subclass did; the rest is given back afterwards
    virtual void OnEnded() {}      // after a normal end and after a break-off

    // ---- Steps. None of them waits for ever: what didn't come is logged, and the sequence goes on.
    void PlayMotion(const std::string& state, float blendTime) {
        PlayMotion({.Name = state, .BlendTime = blendTime, .Layer = -1});
    }
    void PlayMotion(const HumanoidAnimation::AnimationState&);
    // Lets the animation's root motion move the actor, until the moment ends at the latest.
    void LetMotionCarry(bool carries) { _actor->Animation->LetMotionCarry(this, carries); }
    Routine WaitEvent(std::string key);  // of the motion that was played last
    Routine WaitSwap();                  // until the weapon is put away or drawn
    Routine WaitEmptyHands();            // after HideWeapon
    Routine Ask(IPlayerScreen::Offer offer);

    void HideControlls();
    void ShowControlls();
    static void SetCamera(Ref<SceneObject> view, float blendTime);
    static void ClearCamera(float blendTime);
    static void CrossFade(const Ref<Animator>& animator, const std::string& state, float blendTime);

private:
    Routine Run(Routine sequence);
    void End();
    void BreakOff();
    void OnEvent(std::string key);

    bool _isRunning = false;
    bool _takesPlayer = false;  // the player or the controls; an enemy's moment may take neither
    RoutineHandle _sequence;
    std::set<std::string> _heard;  // since the motion began
    double _motionEnd = 0;
};
