// Writes how well a level's fights are seen: a line for each quarter of a second in which he looks out, and
// one for each fault of the camera. tools/fights finds each level's best moment in it.
#pragma once
#include <fstream>

class Humanoid;

class FightViews : public Component {
    COMPONENT(FightViews, Component)
public:
    void WriteTo(const std::string& file);  // throws std::runtime_error when that can't be

private:
    void OnLull(double seconds, Vec3 place);
    void OnHit() { _lastHit = Time::Now; }
    void Look();
    void LookAtFight(const Humanoid& player);
    void LookForJumps();
    void LookForWalls();

    std::ofstream _file;
    double _nextLook = 0;
    std::optional<Pose> _lastEye;
    bool _wasHisOwn = false;  // the picture, and no scene's
    Vec3 _lastWay;            // that the eye went in the last frame
    double _nextWall = 0, _nextJump = 0, _lastHit = -9;
};
