// The first look at a place: a camera after the other, once for each player and place.
#pragma once

class CinematicCameraTarget;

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
