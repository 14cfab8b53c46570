#include "game/app/StartProgress.h"

#include "engine/program/App.h"
#include "sdk/core/Velloran.h"

using VelloranSDK::Module::Core::Velloran;

DESCRIBE(StartProgress) {
    FIELDS(Delay, Bar, ProgressEvent);
    NEEDS(Bar);
}

struct StartSoFar {
    float Seconds = 0, Progress = 0;
};
static PerRun<StartSoFar> gSoFar;

void StartProgress::OnFrame() {
    constexpr float kServices = 0.9f;             // the SDK's part of the start
    constexpr float kFollow = 4, kCreep = 0.05f;  // per second; kCreep keeps the bar moving in long waits
    bool isWaitingForPlayer = !App::IsStarting();
    Bar->SetActive(!isWaitingForPlayer && gSoFar->Seconds > Delay);
    if (isWaitingForPlayer) return;
    gSoFar->Seconds += Time::RealDelta;
    float& progress = gSoFar->Progress;
    float behind = kServices * Velloran::CurrentInitializationProgress() - progress;
    progress += std::max(behind, 0.f) * std::min(1.f, kFollow * Time::RealDelta);
    progress += (1 - progress) * kCreep * Time::RealDelta;
    ProgressEvent.Invoke(progress);
}
