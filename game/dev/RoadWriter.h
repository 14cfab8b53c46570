// Puts a road together from modules, never the same one twice in a row, and logs it as scene text, to be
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
