#include "engine/program/RunReport.h"

#include <sys/resource.h>

#include <cstring>
#include <fstream>
#include <functional>

#include "engine/content/Json.h"
#include "engine/content/Scenes.h"
#include "engine/core/Checksum.h"
#include "engine/core/World.h"
#include "engine/core/log/Log.h"
#include "engine/storage/Preferences.h"

namespace eng {

struct Spread {
    double p50 = 0, p90 = 0, p99 = 0;
};
RECORD(Spread, p50, p90, p99)

struct RunFigures {
    std::string scene;
    int frames = 0;
    double first_frame_ms = 0, level_ready_ms = 0;
    Spread frame_ms, simulation_ms;
    int draw_calls = 0;
    double peak_mb = 0;
    int levels_won = 0, errors = 0, warnings = 0;
    std::string state;
};
RECORD(RunFigures, scene, frames, first_frame_ms, level_ready_ms, frame_ms, simulation_ms, draw_calls,
       peak_mb, levels_won, errors, warnings, state)

namespace {

constexpr double kStep = 0.01;  // ms

double Part(const std::map<int, int>& lengths, double part) {
    long all = 0;
    for (auto& [length, count] : lengths) all += count;
    long wanted = long(double(all) * part), passed = 0;
    for (auto& [length, count] : lengths)
        if ((passed += count) > wanted) return length * kStep;
    return lengths.empty() ? 0 : lengths.rbegin()->first * kStep;
}
Spread SpreadOf(const std::map<int, int>& lengths) {
    return {Part(lengths, 0.5), Part(lengths, 0.9), Part(lengths, 0.99)};
}

void AddText(Checksum& sum, const std::string& text) {
    sum.Add(text.c_str(), text.size() + 1);  // with its terminating zero
}
void AddObject(Checksum& sum, const SceneObject& object) {
    AddText(sum, object.Name);
    Affine place = object.World();
    sum.Add(&place, sizeof place);
    for (const SceneObject* child : object.Children()) AddObject(sum, *child);
}

std::string StateOfGame(const std::string& progressKey) {
    Checksum sum;
    for (const SceneObject* root : World::Roots()) AddObject(sum, *root);
    AddText(sum, Preferences::GetText(progressKey));
    return sum.Text();
}

}  // namespace

RunReport::RunReport() = default;

double RunReport::SinceStart() const {
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - _start).count();
}

void RunReport::FrameDone(double wholeMs, double drawingMs, int drawCalls) {
    if (_frames.empty()) _firstFrame = SinceStart();
    ++_frames[int(wholeMs / kStep)];
    ++_simulation[int((wholeMs - drawingMs) / kStep)];
    _drawCalls = std::max(_drawCalls, drawCalls);
}

void RunReport::SceneReady() {
    if (_sceneReady == 0) _sceneReady = SinceStart();
}

bool RunReport::Write(const std::string& file) const {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    RunFigures figures;
    figures.scene = Scenes::ActiveName();
    for (auto& [length, count] : _frames) figures.frames += count;
    figures.first_frame_ms = _firstFrame;
    figures.level_ready_ms = _sceneReady;
    figures.frame_ms = SpreadOf(_frames);
    figures.simulation_ms = SpreadOf(_simulation);
    figures.draw_calls = _drawCalls;
    figures.peak_mb = double(usage.ru_maxrss) / 1024;
    figures.levels_won = LevelsWon;
    figures.errors = Errors;
    figures.warnings = Warnings;
    figures.state = StateOfGame(ProgressKey);
    std::ofstream stream(file);
    stream << ToJson(figures, JsonStyle::Indented) << '\n';
    stream.close();
    if (!stream) LogError("the report could not be written to {0}", file);
    return bool(stream);
}

}  // namespace eng
