// What it costs to read a large scene, and levels of the game whose templates are known.
#include <benchmark/benchmark.h>

#include "engine/content/Scenes.h"
#include "engine/engine.h"

using namespace eng;

// A component with a few fields, a reference and a call, like most components of a level.
class BenchPart : public Component {
    COMPONENT(BenchPart, Component)
public:
    float Speed = 0;
    std::string Title;
    Vec3 Offset;
    Ref<BenchPart> Next;
    Hook<> Done;
    void Go() {}
};
DESCRIBE(BenchPart) {
    FIELDS(Speed, Title, Offset, Next, Done);
    METHODS(Go);
}

static void SceneOf2000Objects(benchmark::State& state) {
    std::string text;
    for (int group = 0; group < 200; ++group) {
        text += Format("+ Group{0} at {0} 0 0\n  BenchPart Speed=2.5 Title=\"Group {0}\"\n", group);
        for (int i = 1; i < 10; ++i)
            text += Format(
                "  + Part{0} at 0 {0} 1 turn 90\n"
                "    BenchPart Speed=0.{0} Offset=[1 2 {0}] Next=Group{1}\n"
                "      Done -> Part1.Go()\n",
                i, group);
    }
    Content::SetFile("scenes/Large.scene", text);
    for (auto _ : state) Scenes::LoadNow("Large");
    World::Clear();
}
BENCHMARK(SceneOf2000Objects)->Unit(benchmark::kMillisecond);

static void Level(benchmark::State& state, const char* name) {
    for (auto _ : state) Scenes::LoadNow(name);
    World::Clear();
}
BENCHMARK_CAPTURE(Level, Tutorial, "1 Tutorial")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Level, Desert, "4 Desert")->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
