// What a frame of a fight costs in ms: one soldier against twenty at once, in a level, on one core.
#include <sched.h>

#include <chrono>
#include <cstdio>

#include "engine/content/Scenes.h"
#include "engine/content/text/FileReading.h"
#include "engine/core/log/Log.h"
#include "engine/engine.h"
#include "engine/math/Random.h"
#include "engine/ui/Ui.h"
#include "engine/ui/input/Pointer.h"
#include "game/core/Services.h"
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/levels/fights/GuardWave.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"
#include "sdk/Modules.h"

namespace {

constexpr size_t kEnemies = 20;
constexpr int kFrames = 60 * 60;
constexpr float kEndless = 1e6f;  // nobody dies during the measurement

void StayOnOneCore() {
    cpu_set_t cores;
    CPU_ZERO(&cores);
    CPU_SET(sched_getcpu(), &cores);
    sched_setaffinity(0, sizeof cores, &cores);
}

void StartNewGame() {
    FileReading::WaitForFiles(true);
    VelloranSDK::ConfigureModules();
    Scenes::LoadNow("Boot");
}

void PlaceEnemies() {
    std::vector<Ref<WayPoint>> posts;
    for (const Ref<GuardWave>& wave : World::FindAll<GuardWave>())
        posts.insert(posts.end(), wave->Posts.begin(), wave->Posts.end());
    auto kinds = {"characters/tollman/tollman", "characters/runner/runner"};
    for (size_t i = 0; i < kEnemies; ++i) {
        const WayPoint& post = *posts[i % posts.size()];
        const char* kind = kinds.begin()[i % kinds.size()];
        auto enemy = Content::Find<Prefab>(kind)
                         ->Instantiate(post.Obj().Position(), post.Obj().Rotation())
                         .GetComponent<HumanoidBot>();
        enemy->StartWaypoint = posts[i % posts.size()];
        enemy->HealthController->SetInitialHealth(kEndless);
    }
}

double MillisecondsOfFrame() {
    using Clock = std::chrono::steady_clock;
    auto start = Clock::now();
    Pointers::Update(1 / 60.f);
    World::Step(1 / 60.f);
    Input::EndFrame();
    return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

}  // namespace

int main() {
    StayOnOneCore();
    gLogSink = [](LogLevel level, const std::string& line) {
        if (level != LogLevel::Info) std::fprintf(stderr, "%s\n", line.c_str());
    };
    Random::Seed(1);
    Ui::SetScreen({1280, 720}, 160);
    StartNewGame();
    for (int i = 0; i < 600; ++i) MillisecondsOfFrame();  // until he is in his first shelter
    LevelManager& level = *The<LevelManager>;
    PlayerHealth& health = *level.GetPlayer()->HealthController;
    health.MaxHealth = kEndless;
    health.SetHealth(kEndless);
    PlaceEnemies();
    for (int i = 0; i < 300; ++i) MillisecondsOfFrame();
    std::vector<double> frames;
    for (int i = 0; i < kFrames; ++i) {
        if (i % 200 == 0) Input::Key("Space", i / 200 % 2 == 0);  // he fires, and hides
        frames.push_back(MillisecondsOfFrame());
    }
    std::sort(frames.begin(), frames.end());
    std::printf(
        "%zu enemies: middle %.2f ms, slowest hundredth %.2f, longest %.2f; the player lost %.0f health\n",
        kEnemies, frames[frames.size() / 2], frames[frames.size() * 99 / 100], frames.back(),
        double(kEndless - health.GetHealth()));
}
