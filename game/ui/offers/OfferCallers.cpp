#include "game/ui/offers/OfferCallers.h"

#include "engine/storage/Preferences.h"
#include "game/core/utility/RuntimeData.h"
#include "game/levels/campaign/LocationsService.h"

DESCRIBE(OfferCaller) {
    FIELDS(Controller);
}
DESCRIBE(OfferCaller_PerLevels) {
    FIELDS(ShowOnLevels);
    METHODS(ResetViews);
}
DESCRIBE(OfferCaller_PerLevel) {
    FIELDS(StartIndex, EndIndex, Step);
}
DESCRIBE(OfferCaller_StartSession) {
    FIELDS(DontCallBeforeLevelIndex, DontCallAfterLevelIndex);
}
DESCRIBE(OfferCaller_MissionComplete) {
    FIELDS(ID, Mission);
    METHODS(ResetCall);
}
DESCRIBE(OfferExternalButtonController) {
    FIELDS(Offer, GetButton, CheckAvailable);
}

Routine OfferCaller::Wait() {
    if (!MayCome()) co_return;
    while (Controller && !Controller->IsAvailable()) co_await NextFrame{};
    if (!Controller || !IsDue()) co_return;
    Controller->ShowOffer();
    while (Controller && !Controller->IsShowed()) co_await NextFrame{};  // or he leaves, and it comes again
    if (Controller) NoteShown();
}

// ---- By levels
static const char* const kLastLevel = "LastShowedOnLevel";

bool OfferCaller_PerLevels::IsDue() const {
    return LastDue(LocationsService::GetGlobalLevelIndex()) > Preferences::GetInt(CallerKey() + kLastLevel);
}
void OfferCaller_PerLevels::NoteShown() {
    Preferences::SetInt(CallerKey() + kLastLevel, LocationsService::GetGlobalLevelIndex());
    Preferences::Flush();
}
void OfferCaller_PerLevels::ResetViews() {
    Preferences::SetInt(CallerKey() + kLastLevel, -1);
}
int OfferCaller_PerLevels::LastDue(int level) const {
    int last = -1;
    for (int due : ShowOnLevels)
        if (due <= level) last = std::max(last, due);
    return last;
}
int OfferCaller_PerLevel::LastDue(int level) const {
    int end = std::min(level, EndIndex);
    return Step > 0 && end >= StartIndex ? end - (end - StartIndex) % Step : -1;
}

// ---- By the run
bool OfferCaller_StartSession::MayCome() {
    int level = LocationsService::GetGlobalLevelIndex();
    return !(DontCallBeforeLevelIndex > 0 && level < DontCallBeforeLevelIndex) &&
           !(DontCallAfterLevelIndex > 0 && level >= DontCallAfterLevelIndex);
}
bool OfferCaller_StartSession::IsDue() const {
    return !RuntimeData::Contains(CallerKey());
}
void OfferCaller_StartSession::NoteShown() {
    RuntimeData::TryAdd(CallerKey(), true);
}

// ---- By missions
std::string OfferCaller_MissionComplete::CallerKey() const {
    return Controller->GetKey() + "_OfferCaller_MissionComplete" + std::to_string(ID);
}
void OfferCaller_MissionComplete::ResetCall() {
    Preferences::Delete(CallerKey());
}
bool OfferCaller_MissionComplete::IsDue() const {
    return LocationsService::IsMissionComplete(Mission) && Preferences::GetInt(CallerKey()) != 1;
}
void OfferCaller_MissionComplete::NoteShown() {
    Preferences::SetInt(CallerKey(), 1);
    Preferences::Flush();
}

// ---- By the player
void OfferExternalButtonController::OnCreated() {
    GetButton->Click.Add(this, &OfferExternalButtonController::OnClick);
}
void OfferExternalButtonController::OnFrame() {
    if (CheckAvailable && Offer) GetButton->Obj().SetActive(Offer->IsAvailable());
}
