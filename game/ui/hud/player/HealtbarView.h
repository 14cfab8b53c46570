// The health of somebody else, over his head or on the screen. What a hit took is seen for a moment.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "game/core/components/CanvasGroupFader.h"

class IAlive;

class HealtbarView : public Component {
    COMPONENT(HealtbarView, Component)
public:
    Ref<SceneObject> IHealthTarget;
    Ref<CanvasGroupFader> Fader;
    Ref<Image> BarMain, BarDelayed;
    float UpdateDelay = 1;      // seconds until the delayed bar begins to follow
    float UpdateSpeed = 0.2f;   // of the whole bar, per second
    bool UpdateAlways = false;  // shown as long as he lives; else from his first wound on

    void Show();
    void Hide();
    void UpdateBar();
    void OnHealthChanged(float value, bool notification);

    void OnCreated() override { Fader->HideForce(); }
    void OnStarted() override;
    void OnFrame() override;

private:
    void TakeOver();  // the delayed bar is where the other one is
    void UpdateDelayed();

    Ref<IAlive> _iHealth;
    bool _isChanged = false;
    double _lastChangeTime = 0;
};
