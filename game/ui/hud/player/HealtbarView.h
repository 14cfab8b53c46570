// Another character's health, over his head or on the screen. The health lost by a hit stays visible briefly.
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
    bool UpdateAlways = false;  // shown while he lives; else only after his first wound

    void Show();
    void Hide();
    void UpdateBar();
    void OnHealthChanged(float value, bool notification);

    void OnCreated() override { Fader->HideForce(); }
    void OnStarted() override;
    void OnFrame() override;

private:
    void TakeOver();  // moves the delayed bar to the main one at once
    void UpdateDelayed();

    Ref<IAlive> _iHealth;
    bool _isChanged = false;
    double _lastChangeTime = 0;
};
