// A mission on the map: whether it is open, how many of its levels are won, and whether it is selected.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/core/ICondition.h"
#include "game/levels/campaign/MissionSO.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/widgets/motion/SimpleUIAnimator.h"

class LevelMapPoint : public SelectableObject, public ICondition {
    COMPONENT(LevelMapPoint, SelectableObject)
public:
    Ref<MissionSO> Mission;
    Ref<SceneObject> Active, Locked, Selector, ProgressRoot;
    Ref<SimpleUIAnimator> CardRoot;  // the mission's name
    Ref<Image> ProgressBarView;
    Ref<Label> ProgressTextView;
    float CompletedProgressTextScale = 2;  // for the sign that it can be replayed

    virtual void Init() { UpdateState(); }
    virtual void OnClick() {}
    virtual void UpdateState();

    // The point is complete when its mission is.
    bool IsComplete() const override { return _isComplete; }
    float GetProgress() const override { return _progress; }

protected:
    void OnSelected() override { UpdateState(); }
    void OnDeselected() override { UpdateState(); }

private:
    void Publish(bool isComplete, float progress);
    void ShowProgress(bool isActive);

    bool _isComplete = false;
    float _progress = 0;
};
