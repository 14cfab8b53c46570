// Plays the game as a person does: with two fingers, a mouse and keys or a gamepad, after a time to react,
// and with an imperfect aim. Call Act once before each frame.
#pragma once
#include <random>

#include "tests/levels/Hands.h"

class AttackTarget;
class PlayerHumanoid;

class Person {
public:
    explicit Person(uint64_t seed, Devices device = Touch) : _luck(seed), _hands(device) {}

    bool Hides = true;  // otherwise he aims well, but keeps firing from a fight's start to its end

    void Act();

private:
    void AnswerOffer();
    void Fight(const PlayerHumanoid& player);
    void Throw(const PlayerHumanoid& player);
    void Snipe(const PlayerHumanoid& player);
    void WatchHealth(const PlayerHumanoid& player);
    void Aim(const PlayerHumanoid& player);
    void Drag(Vec2 crosshair);
    void BeginAim(Vec2 place);
    void MoveAim(Vec2 by);  // pixels
    void LiftAim();
    void HoldFire(bool holds);
    void Tap(SceneObject& control);
    bool TapTarget(const char* name);
    void LeaveEndScreen();

    double Between(double least, double most) { return std::uniform_real_distribution(least, most)(_luck); }
    bool Chance(double part) { return Between(0, 1) < part; }
    double Reaction() { return Between(0.25, 0.4); }  // seconds

    std::mt19937_64 _luck;
    Hands _hands;
    Vec2 _goal;   // where the crosshair should go
    Vec2 _error;  // metres beside the head, through a scope
    bool _isFiring = false, _isAiming = false, _aimsAtHead = false;
    bool _wantsFire = false, _wasReady = false;
    int _throws = 0;  // throws that he still plans here
    Ref<AttackTarget> _target;
    double _throwsUntil = 0;
    double _looksUntil = 0;  // until then he looks at the menu, where a hand may show him something
    double _fireChanges = 0, _nextLook = 0, _nextTap = 0, _outSince = 0, _hidesUntil = 0;
    float _health = 0;  // his health when he looked out
};
