#include "game/ui/offers/OfferController_Timed.h"

#include "engine/storage/Preferences.h"
#include "game/core/Services.h"
#include "game/core/save/PlayerPrefsEx.h"
#include "game/core/time/TimeManager.h"
#include "game/economy/purchases/PurchasesManager.h"
#include "game/economy/store/IAPManager.h"
#include "game/services/analytics/AnalyticsHub.h"

using Zemko::PurchasesSystem::PurchasesManager;
using Zemko::PurchasesSystem::IAP::IAPManager;
using Zemko::PurchasesSystem::IAP::IAPProductDataSO;
using Zemko::TimeManagement::TimeManager;

DESCRIBE(OfferController_Timed) {
    FIELDS(IsTimed, DurationSecound, IAPOffer, IAPProduct, WaitIAPSystem);
    METHODS(Run, Stop, ResetAll);
}

// ---- Stored values
void OfferController_Timed::SetTime(const char* name, int64_t time) {
    PlayerPrefsEx::SetLong(GetKey() + name, time);
    Preferences::Flush();
}
int64_t OfferController_Timed::EndTime() const {
    return PlayerPrefsEx::GetLong(GetKey() + "_EndTime", -1);
}
int64_t OfferController_Timed::LastShowTime() const {
    return PlayerPrefsEx::GetLong(GetKey() + "_LastShowTime");
}
// A bundle isn't sold to a player who already owns one of its items.
bool OfferController_Timed::IsTaken() const {
    if (!IAPOffer) return Preferences::GetInt(GetKey() + "_Taken") == 1;
    auto purchases = The<PurchasesManager>;
    if (!purchases || !IAPProduct) return false;
    auto isHis = [&](const platform::StorePayout& payout) {
        return IAPProductDataSO::IsThing(payout) && purchases->IsPurchased(payout.Data);
    };
    return purchases->IsPurchased(IAPProduct->ID) || std::ranges::any_of(IAPProduct->Payouts, isHis);
}
void OfferController_Timed::SetTaken(bool value) {
    if (IAPOffer) return;  // the purchase records tell that
    Preferences::SetInt(GetKey() + "_Taken", value);
    Preferences::Flush();
}

// ---- Time left
void OfferController_Timed::Run() {
    if (IsRunning) return;
    IsRunning = true;
    if (!IsTimed) TimeLeftString = "INFINITY";
    else if (EndTime() < 0 || TimeManager::IsFromWrongClock(EndTime() - DurationSecound))
        SetTime("_EndTime", TimeManager::TimeUtc() + DurationSecound);
}
void OfferController_Timed::ResetAll() {
    SetTime("_EndTime", -1);
    SetTaken(false);
    if (IAPOffer && IAPProduct && The<IAPManager>) The<IAPManager>->RemoveProduct(IAPProduct->ID);
}
void OfferController_Timed::OnFrame() {
    if (!IsRunning) return;
    if (IsTimed) TimeLeftString = GetTimeLeftString(TimeManager::TimeUtc(), EndTime());
    if (_offerInstance && _offerInstance->TimeView) _offerInstance->TimeView->SetText(TimeLeftString);
}
bool OfferController_Timed::IsAvailable() {
    if (!IsRunning || IsTaken()) return false;
    if (IAPOffer && WaitIAPSystem && IAPManager::State() != IAPManager::States::Ready) return false;
    return !IsTimed || (EndTime() > 0 && TimeManager::TimeUtc() < EndTime());
}

std::string OfferController_Timed::GetTimeLeftShortString(int64_t currentTime, int64_t endTime) {
    int64_t left = std::max<int64_t>(0, endTime - currentTime);
    return left == 0 ? "EXPIRED" : Format("{0}:{1}", left / 3600, TimeManager::TwoDigits(left / 60 % 60));
}
std::string OfferController_Timed::GetTimeLeftString(int64_t currentTime, int64_t endTime) {
    int64_t left = std::max<int64_t>(0, endTime - currentTime);
    std::string text = GetTimeLeftShortString(currentTime, endTime);
    return left == 0 ? text : text + ":" + TimeManager::TwoDigits(left % 60);
}

// ---- The dialog
bool OfferController_Timed::PrepareDialog(DialogPopup& popup) {
    if (!_offerInstance) LogError("SpecialOfferDialog not found {0}", popup.Obj().Name);
    return bool(_offerInstance);
}
void OfferController_Timed::OnShown() {
    if (IAPOffer && IAPProduct) AnalyticsHub::OnOpenOffer("season_offer", OfferKey, IAPProduct->ID);
}
void OfferController_Timed::OnAnswer(Response response) {
    if (response == Response::Success) SetTaken(true);
    SetTime("_LastShowTime", TimeManager::TimeUtc());
}
