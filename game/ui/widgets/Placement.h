// Rectangles that find their place by something else.
#pragma once
#include "engine/ui/UiRect.h"

// Lies over what it follows, in the interface or in the world, and stays on the screen.
class RectTransformFollow : public Component {
    COMPONENT(RectTransformFollow, Component)
public:
    Ref<UiRect> Target;
    bool UseWorldTarget = false;
    Ref<SceneObject> WorldTarget;
    bool ClampScreenPosition = true;
    Vec2 ClampPadding;  // pixels

    void SetTarget(Ref<UiRect> target);
    void SetWorldTarget(Ref<SceneObject> target);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Recalculate();
};

class RectTransformRepeater : public Component {
    COMPONENT(RectTransformRepeater, Component)
public:
    Ref<UiRect> Origin, Repeater;
    bool Position = true;

    void SetOrigin(Ref<UiRect> origin);
    void Apply();

    void OnStarted() override {
        if (Origin) Apply();
    }
};

// A bar that is stretched from here to something else.
class LineConnectorView : public Component {
    COMPONENT(LineConnectorView, Component)
public:
    Ref<UiRect> View;
    Ref<SceneObject> Target;

    void SetLinePoints(Ref<SceneObject> target);

    void OnEnabled() override { Stretch(); }
    void OnFrame() override { Stretch(); }

private:
    void Stretch();
};

// Something falls from one place to another while it turns, over and over.
class ShoppingBasketAnim : public Component {
    COMPONENT(ShoppingBasketAnim, Component)
public:
    Ref<UiRect> Item, StartPos, EndPos;
    float FallTime = 1;  // seconds

    void OnEnabled() override;

private:
    Routine Fall();

    RoutineHandle _falling;
};

// Two bars as in the cinema.
class FilmCroppingView : public Component {
    COMPONENT(FilmCroppingView, Component)
public:
    Ref<UiRect> UpSide, DownSide;
    float ShowSize = 250;  // their full height
    float ShowTime = 1;    // seconds

    void Show() { SetShowing(true); }
    void Hide() { SetShowing(false); }
    void ForceUpdate();

    void OnEnabled() override { ForceUpdate(); }
    void OnFrame() override;

private:
    void SetShowing(bool);
    void UpdateBars();

    bool _isShowing = false;
    float _showValue = 0;
};
