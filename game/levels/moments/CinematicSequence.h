// The first look at a place: a camera after the other, once for each player and place.
#pragma once

// One of them. It sways a little, as if somebody held it.
class CinematicCameraTarget : public Component {
    COMPONENT(CinematicCameraTarget, Component)
public:
    float Duration = 0;  // seconds
    float Damping = 0;   // how fast it follows its sway, per second
    Vec3 Shake;          // degrees about each axis

    void SetTarget();

    void OnCreated() override { startRotation = EulerAngles(Obj().LocalRotation()); }
    void OnFrame() override;

private:
    Vec3 startRotation;
};

class CinematicSequence : public Component {
    COMPONENT(CinematicSequence, Component)
public:
    std::vector<Ref<CinematicCameraTarget>> CinematicTargets;
    std::string _ppKey = "CinematicIntro1";  // each place has its own
    Hook<> OnComplete;                       // also when he has seen it

    void OnStarted() override;

private:
    Routine Tour();
};
