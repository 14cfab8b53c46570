// Banners for kills by a headshot or by a grenade, with the number of kills at once.
#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/text/Label.h"
#include "game/core/damage/DamageData.h"

class KillfeedItemView : public Component {
    COMPONENT(KillfeedItemView, Component)
public:
    Ref<AudioClip> ShowAudio;
    float ShowTime = 0.25f, StayTime = 1;  // seconds
    Ref<Label> CounterView;                // "X2"

    void SetCounter(int kills);
    void Show();  // starts over if it is shown already
    void ShowCancel();

private:
    Routine ShowRoutine();

    Ref<CanvasGroup> _canvasGroup;
    RoutineHandle _showCor;
};

class KillfeedItem : public Component {
    COMPONENT(KillfeedItem, Component)
public:
    enum class KillTypes { Headshot, Grenade };
    KillTypes KillType = KillTypes::Grenade;
    Ref<KillfeedItemView> ItemView;

    void OnKill(DamageData);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    float _multiKillPeriod = 0.2f;  // seconds between kills that count together
    double _lastEventTime = 0;
    int _killCounter = 1;
};
ENUM(KillfeedItem::KillTypes, Headshot, Grenade)
