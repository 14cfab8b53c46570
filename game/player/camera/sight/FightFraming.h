// Turns the place from which the player's camera sees him shoot: all who fight him are in the picture, as
// large as they can be, and he himself stands at its edge, where he covers nobody.
#pragma once

class CameraOffsetContainer;
class IPlayerScreen;
class PlayerHumanoid;

class FightFraming : public Component {
    COMPONENT(FightFraming, Component)
public:
    Ref<PlayerHumanoid> Player;
    float Narrowest = 12, Widest = 38;  // degrees up and down, in a picture of 16:9
    float GuardHeight = 0.33f;          // the nearest enemy's part of the picture's height, when all fit in
    float Hidden = 42;                  // degrees while he hides from somebody; else the camera's own

    void OnStarted() override;
    void OnLateFrame() override;

private:
    struct Extent;   // what the enemies take up
    struct Framing;  // how the picture holds them

    Extent FindEnemies() const;
    Framing FindFraming(const Extent& enemies, float side) const;
    void Frame(const Extent& enemies);
    void LookLevel();
    void TakeContainer(const Ref<CameraOffsetContainer>& container);

    Ref<IPlayerScreen> _screen;  // none in a scene that is tried alone
    Ref<CameraOffsetContainer> _container;
    Pose _hidden, _out;  // its places as the level has them
    float _open = 0;     // degrees while nobody is there
};
