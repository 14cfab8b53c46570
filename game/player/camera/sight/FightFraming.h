// Places the player's camera for a fight: all his enemies are in the picture, as large as possible, and he
// himself stands at its edge, where he hides none of them.
#pragma once

class CameraOffsetContainer;
class IPlayerScreen;
class PlayerHumanoid;

class FightFraming : public Component {
    COMPONENT(FightFraming, Component)
public:
    Ref<PlayerHumanoid> Player;
    float Narrowest = 12, Widest = 38;  // vertical degrees of view, in a picture of 16:9
    float GuardHeight = 0.33f;          // the nearest enemy's share of the picture's height, if all fit in
    float Hidden = 42;                  // degrees while he hides from enemies; without any, the camera's own

    void OnStarted() override;
    void OnLateFrame() override;

private:
    struct Extent;   // the space that the enemies take up
    struct Framing;  // how the picture holds them

    Extent FindEnemies() const;
    Framing FindFraming(const Extent& enemies, float side) const;
    void Frame(const Extent& enemies);
    void LookLevel();
    void TakeContainer(const Ref<CameraOffsetContainer>& container);

    Ref<IPlayerScreen> _screen;  // none in a scene that is tested alone
    Ref<CameraOffsetContainer> _container;
    Pose _hidden, _out;  // the container's places as the level set them
    float _open = 0;     // degrees while there is no enemy
};
