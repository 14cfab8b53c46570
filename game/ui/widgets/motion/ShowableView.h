// A panel that unfolds.
#pragma once
#include "engine/ui/UiRect.h"

class ShowableView : public Component {
    COMPONENT(ShowableView, Component)
public:
    float AnimSpeed = 4;  // parts of its height per second

    void Show(bool immediate);
    void Hide(bool immediate);

    void OnCreated() override { TryInit(); }

private:
    void TryInit();
    Routine Fold(float end);

    Ref<UiRect> _rectTransform;
    Vec2 _originalRectSize;
    RoutineHandle _folding;
};
