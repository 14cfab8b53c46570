// What the life around a level and at home costs: a war with forty aircraft, and twenty residents with the
// dog.
#include <algorithm>
#include <cstdio>
#include <set>

#include "engine/content/Scenes.h"
#include "engine/content/text/FileReading.h"
#include "engine/engine.h"
#include "engine/render/Drawable.h"
#include "engine/ui/Ui.h"
#include "tests/benchmarks/CpuTime.h"

namespace {

constexpr int kFrames = 3000;

void Place(std::string_view text) {
    Content::SetFile("scenes/bench.scene", std::string(text));
    Scenes::LoadNow("bench");
}

// The median frame time and that of the slowest hundredth, including the list for the renderer.
void Measure(const char* what) {
    static eng::Frame frame;
    for (int i = 0; i < 300; ++i) World::Step(1 / 60.f);
    std::vector<double> times;
    for (int i = 0; i < kFrames; ++i) {
        double start = CpuTime();
        World::Step(1 / 60.f);
        Drawable::Fill(frame);
        times.push_back(CpuTime() - start);
    }
    std::sort(times.begin(), times.end());
    std::set<const MeshData*> meshes;
    for (const DrawItem& item : frame.Items) meshes.insert(item.Mesh.get());
    std::printf("%-42s %.3f ms, %.3f ms in the slowest hundredth; %zu kinds of meshes\n", what,
                times[kFrames / 2], times[kFrames * 99 / 100], meshes.size());
}

}  // namespace

int main() {
    Ui::SetScreen({1280, 720}, 160);
    FileReading::WaitForFiles(true);
    constexpr const char* kEye = "+ Eye at 0 2 0 tag=MainCamera\n  Camera Far=1500\n";
    Place(kEye);
    Measure("an empty scene");

    Place(std::string(kEye) + "+ AirWar < levels/air_war\n");
    Measure("the war over a level");
    SceneObject& war = *World::FindObject("AirWar");
    for (int i = 0; i < 40; ++i) {  // more than ever come in the game
        const char* kind = i % 2 ? "levels/air_war/fighter" : "levels/air_war/bomber";
        Content::Find<Prefab>(kind)->Instantiate({float(i * 20 - 400), 150, 400}, {}, &war);
    }
    Measure("the same with 40 aircraft more");

    constexpr const char* kAbove = "+ Eye at -24 44 -36 turn 45 30 0\n  Camera FieldOfView=30\n";
    std::string base = std::string(kAbove) + "+ Base < levels/depot/base\n";
    Place(base);
    World::FindObject("Base/People")->SetActive(false);
    Measure("the base without its people");
    std::string people = "+ Others\n";
    for (int i = 0; i < 13; ++i)  // seven residents already live there
        people += "  + R" + std::to_string(i) + " < characters/resident/resident at " +
                  std::to_string(i - 6) + " 0 -8\n";
    Place(base + people);
    World::FindObject("Base/Home/Dog")->SetActive(true);
    Measure("the base with 20 residents and the dog");
}
