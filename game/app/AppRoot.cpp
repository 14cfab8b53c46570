#include "game/app/AppRoot.h"

#include "game/core/Services.h"

namespace Zemko::AppBootSystem {

DESCRIBE(AppRoot) {
    FIELDS(RootModule);
    NEEDS(RootModule);
}

// The scene with the services may be loaded again: the second root then destroys itself.
void AppRoot::OnCreated() {
    if (The<AppRoot>) return World::Destroy(Obj());
    The<AppRoot> = this;
    Obj().Persistent = true;
}

void AppRoot::Init() {
    if (_state != States::None || The<AppRoot> != this) return;
    _state = States::Loading;
    StartRoutine(WaitForModule());
}

Routine AppRoot::WaitForModule() {
    RootModule->Init();
    while (!RootModule->IsInitialized()) co_await NextFrame{};
    _state = States::Ready;
}

void AppRoot::OnPaused(bool paused) {
    if (paused) OnAppClose();
}

void AppRoot::OnAppClose() {
    if (_state != States::Ready) return;
    RootModule->SaveData();
    AppCloseEvent.Raise();
}

void AppRoot::OnDestroyed() {
    if (The<AppRoot> == this && RootModule) RootModule->Shutdown();
}

}  // namespace Zemko::AppBootSystem
