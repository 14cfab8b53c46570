// A body's steps are heard; they may leave prints.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/physics/SurfaceMaterial.h"

class FootstepEmitter : public Component {
    COMPONENT(FootstepEmitter, Component)
public:
    struct FootData {
        Ref<SceneObject> CastPoint;  // its y points away from the ground
        bool IsPlayed = true;        // it stands, as it does when he appears
    };
    struct SurfaceSteps {
        Ref<SurfaceMaterial> Surface;
        std::vector<Ref<AudioClip>> Sounds;
    };

    float CastLenght = 0.2f;  // metres below the foot
    std::vector<FootData> Foots;
    Ref<AudioSource> Source;
    std::vector<Ref<AudioClip>> Footsteps;  // in turn
    std::vector<SurfaceSteps> OnSurfaces;   // in place of those, on these grounds
    Ref<Prefab> Footprint;                  // left where a foot comes down, looking along its way
    Hook<> StepEvent;

    void OnFixedStep() override;

private:
    void PlayStep(const Ref<SurfaceMaterial>&);

    size_t _lastSound = 0;
    double _lastPlayTime = -1000;
};
RECORD(FootstepEmitter::FootData, CastPoint)
RECORD(FootstepEmitter::SurfaceSteps, Surface, Sounds)
