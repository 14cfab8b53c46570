// A tank's engine: one sound while it stands, one while it moves.
#pragma once
#include "engine/audio/AudioSource.h"

class TankVehicle;

class TankAudio : public Component {
    COMPONENT(TankAudio, Component)
public:
    Ref<AudioSource> IdleSource, MoveSource;
    float MoveSpeedThreshold = 0.05f, RotateSpeedThreshold = 0.5f;  // above either, it counts as moving
    float IdleMinVolume = 0.2f, IdleMaxVolume = 0.8f;               // while it moves, and while it stands
    float MoveVolume = 1;
    float FadeTime = 0.5f;  // seconds from silent to full

    void Init(Ref<TankVehicle> tank);

    void OnFrame() override;

private:
    void Fade(const Ref<AudioSource>& source, float volume) const;

    Ref<TankVehicle> _tank;
};
