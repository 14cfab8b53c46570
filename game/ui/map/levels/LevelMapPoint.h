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
    float CompletedProgressTextScale = 2;  // of the sign that a mission can be played again and again

    virtual void Init() { UpdateState(); }
    virtual void OnClick() {}
    virtual void UpdateState();

    // It is complete with its mission.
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
