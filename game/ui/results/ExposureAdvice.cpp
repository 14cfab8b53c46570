#include "game/ui/results/ExposureAdvice.h"

#include "game/core/Services.h"
#include "game/player/Exposure.h"

DESCRIBE(ExposureAdvice) {
    FIELDS(View, Advice);
}

void ExposureAdvice::OnEnabled() {
    if (The<Exposure> && The<Exposure>->Danger() > 0) View->SetText(Advice);
}
