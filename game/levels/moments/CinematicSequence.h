// Introduces a place by showing it from one camera after another, once per player and place.
#pragma once

class CinematicCameraTarget;

class CinematicSequence : public Component {
    COMPONENT(CinematicSequence, Component)
public:
    std::vector<Ref<CinematicCameraTarget>> CinematicTargets;
    std::string _ppKey = "CinematicIntro1";  // each place has its own
    Hook<> OnComplete;                       // also if the player has already seen it

    void OnStarted() override;

private:
    Routine Tour();
};
