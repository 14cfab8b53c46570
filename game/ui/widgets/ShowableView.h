// Panels that unfold, and a cover that clears away.
#pragma once
#include "engine/ui/Canvas.h"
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

// Each time it is enabled it begins anew.
class FadeCanvasGroupOnEnable : public Component {
    COMPONENT(FadeCanvasGroupOnEnable, Component)
public:
    Ref<CanvasGroup> Group;
    bool Unfade = false;  // it begins covered and clears away
    float FadeTime = 1;   // seconds

    void OnEnabled() override { Group->Alpha = Unfade ? 1 : 0; }
    void OnFrame() override;
};
