// Plays a body's footsteps and may leave footprints.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/physics/SurfaceMaterial.h"

class FootstepEmitter : public Component {
    COMPONENT(FootstepEmitter, Component)
public:
    struct FootData {
        Ref<SceneObject> CastPoint;  // its y points away from the ground
        bool IsPlayed = true;        // the foot is on the ground, as it is when he appears
    };
    struct SurfaceSteps {
        Ref<SurfaceMaterial> Surface;
        std::vector<Ref<AudioClip>> Sounds;
    };

    float CastLenght = 0.2f;  // metres below the foot
    std::vector<FootData> Foots;
    Ref<AudioSource> Source;
    std::vector<Ref<AudioClip>> Footsteps;  // played in turn
    std::vector<SurfaceSteps> OnSurfaces;   // replace Footsteps on these surfaces
    Ref<Prefab> Footprint;                  // left where a foot lands, facing the way the body faces
    Hook<> StepEvent;

    void OnFixedStep() override;

private:
    void PlayStep(const Ref<SurfaceMaterial>&);

    size_t _lastSound = 0;
    double _lastPlayTime = -1000;
};
RECORD(FootstepEmitter::FootData, CastPoint)
RECORD(FootstepEmitter::SurfaceSteps, Surface, Sounds)
