#include "game/ui/hud/ExposureView.h"

#include "game/characters/Humanoid.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/core/Services.h"
#include "game/player/Exposure.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(ExposureView) {
    FIELDS(Back, Ring, Warning, SafeColour, DangerColour);
    NEEDS(Back, Ring, Warning);
}

void ExposureView::OnFrame() {
    auto exposure = The<Exposure>;
    bool canDuck = exposure && exposure->IsWatched() && The<PlayerHumanoid>->Controlled->Cover()->InCover();
    float value = !canDuck ? 0 : exposure->IsHeavyShotNear() ? 1 : exposure->Value();
    bool isInDanger = value > Exposure::kWarning;
    Back->SetEnabled(value > 0);
    Ring->Fill = value;
    Ring->Colour = isInDanger ? DangerColour : SafeColour;
    Warning->SetActive(isInDanger);
}
