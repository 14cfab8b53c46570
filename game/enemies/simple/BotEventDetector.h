// What wakes soldiers: a grenade that goes off, and the player's shots. The player's throws are silent.
#pragma once

class PlayerHumanoid;

class BotEventDetector : public Component {
    COMPONENT(BotEventDetector, Component)
public:
    Hook<> PlayerShootEvent, ExplosionEvent;

    static bool IsHeard(const PlayerHumanoid& shooter);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnPlayerShoot(Ref<PlayerHumanoid>);
    void OnExplosion(Vec3) { ExplosionEvent.Invoke(); }
};
