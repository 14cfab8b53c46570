/*
 * Keeps two looping sounds playing and crossfades their volumes each frame, by the drive's current
 * speeds.
 */
#include "game/enemies/tank/vehicle/TankAudio.h"

#include "game/enemies/tank/vehicle/TankVehicle.h"

DESCRIBE(TankAudio) {
    FIELDS(IdleSource, MoveSource, MoveSpeedThreshold, RotateSpeedThreshold, IdleMinVolume, IdleMaxVolume,
           MoveVolume, FadeTime);
}

void TankAudio::Init(Ref<TankVehicle> tank) {
    _tank = tank;
    for (const Ref<AudioSource>& source : {IdleSource, MoveSource}) {
        if (!source) continue;
        source->Loop = true;
        source->PlayOnEnable = false;
        source->Volume = 0;
        if (!source->IsPlaying()) source->Play();
    }
}

void TankAudio::OnFrame() {
    if (!_tank || !_tank->Drive) return;
    const TankDrive& drive = *_tank->Drive;
    // The sizes count, since a turn to the left has a negative speed; either speed is enough.
    bool moves = std::fabs(drive.CurrentMoveSpeed) > MoveSpeedThreshold ||
                 std::fabs(drive.CurrentRotateSpeed) > RotateSpeedThreshold;
    Fade(IdleSource, moves ? IdleMinVolume : IdleMaxVolume);
    Fade(MoveSource, moves ? MoveVolume : 0);
}

void TankAudio::Fade(const Ref<AudioSource>& source, float volume) const {
    if (!source) return;
    if (!source->IsPlaying()) source->Play();
    // With 0.5 seconds and a frame of 0.02, the volume moves by 0.04, so 0.2 to 0.8 takes 0.3
    // seconds.
    source->Volume = FadeTime > 0 ? MoveToward(source->Volume, volume, Time::Delta / FadeTime) : volume;
}
