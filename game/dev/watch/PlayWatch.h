// Watches the automated player while he plays with cheats. Anything that no player may ever meet is logged as
// an error, and the first error or warning in the log ends the run.
#pragma once
#include "engine/core/log/LogLines.h"
#include "game/dev/watch/DueWatch.h"
#include "game/dev/watch/FallenWatch.h"
#include "game/dev/watch/LullWatch.h"
#include "game/dev/watch/TargetWatch.h"

class Humanoid;

class PlayWatch : public Component {
    COMPONENT(PlayWatch, Component)
public:
    void OnCreated() override { _lulls = Obj().AddComponent<LullWatch>(); }
    void OnFrame() override;

private:
    struct Span {
        double First, Last;
    };

    void LookAtFight(const Humanoid& player);
    void LookAtCrosshair(const Humanoid& player);
    void LookAtSoldier(const Humanoid&);
    void LookAtCar(const SceneObject&);
    void LookAtDrone(const SceneObject&);
    void Lasts(const SceneObject& thing, const std::string& fault);
    void Say(const SceneObject& thing, const std::string& fault) const;
    void ReadLog();

    Ref<LullWatch> _lulls;
    double _nextLook = 0, _levelStart = 0;
    std::map<std::pair<const SceneObject*, std::string>, Span> _faults;
    DueWatch _due;
    FallenWatch _fallen;
    TargetWatch _targets;
    uint64_t _linesRead = LogLines::Count();
};
