// Writes how well a level's fights can be seen: a line every quarter of a second, and one for each fault of
// the camera. tools/fights uses it to find each level's best moment.
#pragma once
#include <fstream>

class Humanoid;

class FightViews : public Component {
    COMPONENT(FightViews, Component)
public:
    void WriteTo(const std::string& file);  // throws std::runtime_error if it can't be written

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
    bool _wasHisOwn = false;  // the last picture was no cut scene's
    Vec3 _lastWay;            // how far the camera moved in the last frame
    double _nextWall = 0, _nextJump = 0, _lastHit = -9;
};
