#include "game/app/Boot.h"

#include "engine/content/Scenes.h"
#include "sdk/core/Velloran.h"

using VelloranSDK::Module::Core::Velloran;

DESCRIBE(Boot) {
    FIELDS(AppStartScene);
}

void Boot::OnStarted() {
    Velloran::OnInitialized().Add(this, &Boot::OnVelloranInitialized);
    if (Velloran::IsInitialized()) OnVelloranInitialized();
}

void Boot::OnDisabled() {
    App::SetStarting(false);
    Velloran::OnInitialized().Remove(this, &Boot::OnVelloranInitialized);
}

void Boot::OnVelloranInitialized() {
    Velloran::OnInitialized().Remove(this, &Boot::OnVelloranInitialized);
    Scenes::LoadAsync(AppStartScene);
}
