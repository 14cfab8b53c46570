// Slows the game down for a moment when kills follow each other closely.
#pragma once
#include "game/core/time/GameTime.h"

class KillSeriesController : public Component {
    COMPONENT(KillSeriesController, Component)
public:
    float MinKillTime = 2;  // seconds: the longest gap in a series
    float TestSlowMoValue = 0.5f;
    float TestSlowMoTime = 2;  // seconds of game time
    Hook<int> SeriesEvent;     // the kills so far, from the second one on

    void OnKill();

    void OnDisabled() override;

private:
    void SlowDown();

    double _lastKillTime = 0;
    int _killCounter = 0;
    GameTime::ScaleRequest _slowMotion;
};
