/*
 * Takes a map point through two phases. Until its mission is complete, the point is open when its
 * condition is met; after that, it is open only while its offer is available, and a click opens
 * the offer. Init has to run first, because UpdateState only logs a message before it. A timed
 * offer makes the point refresh on each frame.
 */
#include "game/ui/map/levels/OfferLevelMapPoint.h"

#include "game/levels/campaign/LocationsService.h"
#include "game/ui/offers/ITimedOffer.h"
#include "game/ui/offers/OfferController.h"

DESCRIBE(OfferLevelMapPoint) {
    FIELDS(OfferKey, ConditionActivator);
    NEEDS(ConditionActivator);
}

bool OfferLevelMapPoint::CanPlay() const {
    return !LocationsService::IsMissionComplete(Mission);
}

void OfferLevelMapPoint::Init() {
    _canvasGroup = Obj().GetComponent<CanvasGroup>();
    FindOffer();
    CanSelect = CanPlay();
    // Has to be set before UpdateState, which would otherwise return at once.
    _inited = true;
    UpdateState();
}
void OfferLevelMapPoint::FindOffer() {
    if (OfferKey.empty()) return LogInfo(*this, "OfferKey is null");
    for (const Ref<OfferController>& offer : World::FindAll<OfferController>()) {
        if (offer->OfferKey != OfferKey) continue;
        _offer = offer;
        _offerTimed = offer->Obj().GetComponent<ITimedOffer>();
        return;
    }
    LogError(*this, "OfferController {0} not found", OfferKey);
}

void OfferLevelMapPoint::OnFrame() {
    if (_offerTimed) UpdateState();
}
void OfferLevelMapPoint::UpdateState() {
    if (!_inited) return LogInfo(*this, "Point not init");
    if (CanPlay()) {
        // A missing component, or one that is no ICondition, counts as a condition that is met.
        auto* condition = Cast<ICondition>(ConditionActivator.Get());
        bool isThere = !condition || condition->IsComplete();
        // The test keeps the repeated refresh from activating the mission again each time.
        if (isThere && !LocationsService::IsMissionActive(Mission))
            LocationsService::SetMissionActive(Mission, true);
        SetOpen(isThere);
        ProgressTextView->SetText(
            Format("{0}/{1}", LocationsService::GetCompletedLevelCount(Mission), Mission->LevelCount()));
        return;
    }
    bool isOnSale = _offer && _offer->IsAvailable();
    if (isOnSale && _offerTimed) ProgressTextView->SetText(_offerTimed->GetTimeLeft());
    SetOpen(isOnSale);
}
void OfferLevelMapPoint::SetOpen(bool isOpen) {
    Active->SetActive(isOpen);
    Locked->SetActive(!isOpen);
    // The point is hidden through its canvas group and not by deactivating its own object, as
    // OnFrame has to go on refreshing it.
    _canvasGroup->Alpha = isOpen ? 1 : 0;
    _canvasGroup->Interactable = _canvasGroup->BlocksRays = isOpen;
}

void OfferLevelMapPoint::OnClick() {
    if (!CanPlay() && _offer && _offer->IsAvailable()) _offer->Open();
}
