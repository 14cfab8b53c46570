// Puts a road of modules together, no two alike in a row, and tells it in the log as a scene's text, which is
// copied into the level:
//
//     build/play --scene samples/Road --no-window --seconds 1 --seed 7
#pragma once
#include "game/levels/generator/ModulesGenerator.h"

class RoadWriter : public Component {
    COMPONENT(RoadWriter, Component)
public:
    Ref<Brimvale::LevelGenerator::ModulesGenerator> Generator;
    int Modules = 7;

    void OnStarted() override;
};
