// A part of a level that plays by itself: it takes a soldier over, moves him and gives him back. However it
// ends, by his death, by an error or because its object goes, the player has his controls again.
#pragma once
#include <set>

#include "game/characters/Humanoid.h"
#include "game/characters/animation/HumanoidAnimation.h"
#include "game/player/IPlayerScreen.h"

class Moment : public Component {
    COMPONENT(Moment, Component)
public:
    void GiveBack();  // what every moment ends with; scenes call it
    bool IsRunning() const { return _isRunning; }

    void OnFrame() override;  // breaks off what has lost its soldier
    void OnDisabled() override;

protected:
    using Answers = IPlayerScreen::Answers;

    Ref<Humanoid> _actor;
    Ref<IPlayerScreen> _playerControlls;  // may be missing
    Answers _answer = Answers::Cancel;    // to the last offer

    void Begin(Routine sequence);
    virtual void OnUserAnimationEvent(std::string /*key*/) {}
    virtual void OnBrokenOff() {}  // ends what is a member's own; the rest is given back afterwards
    virtual void OnEnded() {}      // after either end

    // ---- Steps. None waits for ever: the log tells what didn't come, and the sequence goes on.
    void PlayMotion(const std::string& state, float blendTime) {
        PlayMotion({.Name = state, .BlendTime = blendTime, .Layer = -1});
    }
    void PlayMotion(const HumanoidAnimation::AnimationState&);
    // Its root moves him, until the end at the latest.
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
    bool _takesPlayer = false;  // him or his controls: an enemy's moment may leave him alone
    RoutineHandle _sequence;
    std::set<std::string> _heard;  // since the motion began
    double _motionEnd = 0;
};
