#include "game/services/ads/RewardedVideoButton.h"

DESCRIBE(RewardedVideoButton) {
    FIELDS(GetButton, NormalState, LoadingState);
    METHODS(SetNormal, SetLoading);
}

void RewardedVideoButton::Show(bool ready) {
    if (NormalState) NormalState->SetActive(ready);
    if (LoadingState) LoadingState->SetActive(!ready);
    if (GetButton) GetButton->Interactable = ready;
}
