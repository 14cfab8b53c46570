// The next level on the player's way.
#pragma once
#include "engine/ui/Label.h"

class MissionSO;

class HomeScreen : public Component {
    COMPONENT(HomeScreen, Component)
public:
    Ref<Label> LevelNumber, LevelName;

    void Play();

    void OnStarted() override;

private:
    static Ref<MissionSO> ChooseMission();  // the first one that is open and not done
};
