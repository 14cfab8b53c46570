// A point on the map that first holds a mission, and then sells an offer for as long as that lasts.
#pragma once
#include "engine/ui/Canvas.h"
#include "game/ui/map/levels/LevelMapPoint.h"

class ITimedOffer;
class OfferController;

class OfferLevelMapPoint : public LevelMapPoint {
    COMPONENT(OfferLevelMapPoint, LevelMapPoint)
public:
    std::string OfferKey;
    Ref<Component> ConditionActivator;  // an ICondition; the point appears once it is complete

    bool CanPlay() const;
    void Init() override;
    void OnClick() override;
    void UpdateState() override;
    void OnFrame() override;

private:
    void FindOffer();
    void SetOpen(bool isOpen);

    Ref<OfferController> _offer;
    Ref<ITimedOffer> _offerTimed;
    Ref<CanvasGroup> _canvasGroup;
    bool _inited = false;
};
