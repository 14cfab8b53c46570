#include "game/ui/offers/OfferCallers.h"

#include "engine/storage/Preferences.h"
#include "game/core/utility/RuntimeData.h"
#include "game/levels/campaign/LocationsService.h"

DESCRIBE(OfferCaller) {
    FIELDS(Controller);
    NEEDS(Controller);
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

Routine OfferCaller::Wait() {
    if (!MayCome()) co_return;
    while (Controller && !Controller->IsAvailable()) co_await NextFrame{};
    if (!Controller || !IsDue()) co_return;
    Controller->ShowOffer();
    // If he leaves the menu, it comes again. If he buys the thing while it waits for its turn, it is over.
    while (Controller && Controller->IsShowCalled) {
        if (!Controller->IsShowed() && !Controller->IsAvailable()) co_return Controller->CancelOffer();
        co_await NextFrame{};
    }
    if (Controller) NoteShown();
}

// ---- After won levels
static const char* const kLastLevel = "LastShowedOnLevel";

bool OfferCaller_PerLevels::IsDue() const {
    int level = LocationsService::GetGlobalLevelIndex();
    return Preferences::GetInt(CallerKey() + kLastLevel) < level && IsOn(level);
}
void OfferCaller_PerLevels::NoteShown() {
    Preferences::SetInt(CallerKey() + kLastLevel, LocationsService::GetGlobalLevelIndex());
    Preferences::Flush();
}
void OfferCaller_PerLevels::ResetViews() {
    Preferences::SetInt(CallerKey() + kLastLevel, -1);
}
bool OfferCaller_PerLevels::IsOn(int level) const {
    return std::find(ShowOnLevels.begin(), ShowOnLevels.end(), level) != ShowOnLevels.end();
}
bool OfferCaller_PerLevel::IsOn(int level) const {
    return Step > 0 && level >= StartIndex && level <= EndIndex && (level - StartIndex) % Step == 0;
}

// ---- Once per run of the program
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

// ---- After missions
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
