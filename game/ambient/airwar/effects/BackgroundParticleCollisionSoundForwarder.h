// Reports particle collisions to the emission controller, which adds this to its particle systems itself.
#pragma once

class BackgroundParticleEmissionController;

class BackgroundParticleCollisionSoundForwarder : public Component {
    COMPONENT(BackgroundParticleCollisionSoundForwarder, Component)
public:
    void SetController(Ref<BackgroundParticleEmissionController> owner) { controller = owner; }

    void OnCreated() override;

private:
    void OnParticleCollision(Ref<SceneObject>, int count);

    Ref<BackgroundParticleEmissionController> controller;
};
