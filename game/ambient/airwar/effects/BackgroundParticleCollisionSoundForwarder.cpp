/*
 * Passes the number of particle collisions on its own object to a controller. OnCreated subscribes
 * to the particle system there; without a system it does nothing, and without a controller the
 * collisions are ignored.
 */
#include "game/ambient/airwar/effects/BackgroundParticleCollisionSoundForwarder.h"

#include "engine/render/effects/ParticleSystem.h"
#include "game/ambient/airwar/effects/BackgroundParticleEmissionController.h"

DESCRIBE(BackgroundParticleCollisionSoundForwarder) {}

void BackgroundParticleCollisionSoundForwarder::OnCreated() {
    if (auto system = Obj().GetComponent<ParticleSystem>())
        system->CollisionEvent.Add(this, &BackgroundParticleCollisionSoundForwarder::OnParticleCollision);
}
void BackgroundParticleCollisionSoundForwarder::OnParticleCollision(Ref<SceneObject>, int count) {
    if (controller) controller->NotifyParticleCollisionDeaths(count);
}
