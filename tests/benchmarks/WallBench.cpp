// What it costs in ms when a wall of 200 blocks loses its lowest row to one blast and falls.
#include <algorithm>
#include <cstdio>

#include "engine/content/text/FileReading.h"
#include "engine/content/text/SceneText.h"
#include "engine/engine.h"
#include "engine/math/Random.h"
#include "game/weapons/blasts/ExplosionUtil.h"
#include "game/weapons/breakables/grid/GridDestructionObject.h"
#include "tests/benchmarks/CpuTime.h"

namespace {

constexpr int kColumns = 20, kRows = 10, kFrames = 240, kRounds = 20;
constexpr float kWide = 0.62f, kHigh = 0.36f, kDeep = 0.34f;

std::string Name(int column, int row) {
    return Format("b{0}_{1}", column, row);
}

std::string Neighbours(int column, int row) {
    std::string all;
    for (auto [x, y] : {std::pair{-1, 0}, {1, 0}, {0, -1}, {0, 1}})
        if (int c = column + x, r = row + y; c >= 0 && c < kColumns && r >= 0 && r < kRows)
            all += Name(c, r) + " ";
    return all;
}

std::string Wall() {
    std::string blocks, all;
    for (int row = 0; row < kRows; ++row)
        for (int column = 0; column < kColumns; ++column) {
            all += Name(column, row) + " ";
            blocks += Format(
                "  + {0} at {1} {2} 0\n"
                "    MeshRenderer Model=kit/covers/crate\n"
                "    BoxCollider Size=[{3} {4} {5}]\n"
                "    GridDestructionBlock IsAnchored={6} DropAsRigidbodyChance=0.5 Neighbors=[{7}]\n",
                Name(column, row), float(column) * kWide, (float(row) + 0.5f) * kHigh, kWide, kHigh, kDeep,
                row == 0 ? "true" : "false", Neighbours(column, row));
        }
    return "+ Ground at 0 -0.5 0\n  BoxCollider Size=[80 1 80]\n+ Wall\n"
           "  GridDestructionObject DestructionThreshold=0.4 DamageFilter={Types=[explosion]}\n    Blocks=[" +
           all + "]\n" + blocks;
}

double Frame() {
    double start = CpuTime();
    World::Step(1 / 60.f);
    return CpuTime() - start;
}

}  // namespace

int main() {
    FileReading::WaitForFiles(true);
    Random::Seed(1);
    std::string text = Wall();
    std::vector<double> blasts, frames;
    for (int round = 0; round < kRounds; ++round) {
        World::Clear();
        Content::Build(parsing::ParseFile("wall.scene", text));
        for (int i = 0; i < 30; ++i) World::Step(1 / 60.f);
        double start = CpuTime();
        for (int column = 0; column < kColumns; ++column)
            ExplosionUtil::Explosion({.Position = {float(column) * kWide, 0.1f, -0.2f},
                                      .Radius = 0.15f,
                                      .Damage = 1000,
                                      .Force = 10});
        double worst = CpuTime() - start + Frame();
        blasts.push_back(worst);
        for (int i = 1; i < kFrames; ++i) frames.push_back(Frame());
    }
    std::sort(blasts.begin(), blasts.end());
    std::sort(frames.begin(), frames.end());
    std::printf(
        "a wall of %d blocks: %.2f ms in the frame of the blast; then %.2f ms, %.2f in the slowest "
        "hundredth\n",
        kColumns * kRows, blasts[kRounds / 2], frames[frames.size() / 2], frames[frames.size() * 99 / 100]);
}
