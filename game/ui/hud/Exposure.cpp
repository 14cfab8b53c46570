#include "game/ui/hud/Exposure.h"

#include "game/characters/Humanoid.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/core/Services.h"
#include "game/player/Exposure.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(ExposureView) {
    FIELDS(Back, Ring, Warning, SafeColour, DangerColour);
}

DESCRIBE(ExposureAdvice) {
    FIELDS(View, Advice);
}

void ExposureView::OnFrame() {
    auto exposure = The<Exposure>;
    bool canDuck = exposure && exposure->IsWatched() && The<PlayerHumanoid>->Controlled->Cover()->InCover();
    float value = canDuck ? exposure->Value() : 0;
    bool isInDanger = value > Exposure::kWarning;
    Back->SetEnabled(value > 0);
    Ring->Fill = value;
    Ring->Colour = isInDanger ? DangerColour : SafeColour;
    Warning->SetActive(isInDanger);
}

void ExposureAdvice::OnEnabled() {
    if (The<Exposure> && The<Exposure>->Danger() > 0) View->SetText(Advice);
}
