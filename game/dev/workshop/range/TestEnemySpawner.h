// Spawns the enemies of a list, one after the other.
#pragma once
#include "game/characters/cover/WayPoint.h"

class HumanoidEquipController;

class TestEnemySpawner : public Component {
    COMPONENT(TestEnemySpawner, Component)
public:
    int SelectedIndex = 0;
    std::vector<Ref<Prefab>> Prefabs;
    Ref<WayPoint> TargetPoint;

    void PrevPrefab();
    void NextPrefab();
    void Spawn();

private:
    Routine Arm(Ref<HumanoidEquipController> hands);

    Ref<SceneObject> _reference;
    RoutineHandle _arming;
};
