// What the SDK adds to the start time, frames included, when all services answer at once. Both starts end
// when the game may go on.
#include <benchmark/benchmark.h>

#include "engine/content/Scenes.h"
#include "engine/engine.h"
#include "sdk/Modules.h"
#include "sdk/core/Velloran.h"

using VelloranSDK::Module::Core::Velloran;

static void Start(benchmark::State& state, bool withModules) {
    eng::gLogSink = [](eng::LogLevel, const std::string&) {};
    for (auto _ : state) {
        state.PauseTiming();
        eng::BeginRun();
        state.ResumeTiming();
        if (withModules) VelloranSDK::ConfigureModules();
        eng::Scenes::LoadNow("Boot");
        while (!Velloran::IsInitialized()) eng::World::Step(1 / 60.f);
    }
    eng::BeginRun();
}
BENCHMARK_CAPTURE(Start, Bare, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Start, WithTheSdk, true)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
