#include "game/ui/hud/kills/Killfeed.h"

#include "game/ambient/sound/GlobalAudio.h"
#include "game/core/events/GameEvents.h"

DESCRIBE(KillfeedItemView) {
    FIELDS(_canvasGroup, ShowAudio, ShowTime, StayTime, CounterView);
    NEEDS(_canvasGroup, CounterView);
    METHODS(SetCounter, Show, ShowCancel);
}
DESCRIBE(KillfeedItem) {
    FIELDS(KillType, ItemView, _multiKillPeriod);
    NEEDS(ItemView);
}

void KillfeedItem::OnEnabled() {
    _killCounter = 1;
    ItemView->ShowCancel();
    GameEvents::ActorDead.Add(this, &KillfeedItem::OnKill);
}
void KillfeedItem::OnDisabled() {
    GameEvents::ActorDead.Remove(this, &KillfeedItem::OnKill);
}

void KillfeedItem::OnKill(DamageData damage) {
    if (!(KillType == KillTypes::Headshot ? damage.IsHeadshot : damage.ByGrenade)) return;
    _killCounter = Time::Now - _lastEventTime < _multiKillPeriod ? _killCounter + 1 : 1;
    _lastEventTime = Time::Now;
    ItemView->SetCounter(_killCounter);
    ItemView->Show();
}

void KillfeedItemView::SetCounter(int kills) {
    CounterView->SetEnabled(kills >= 2);
    if (kills >= 2) CounterView->SetText("X" + std::to_string(kills));
}
void KillfeedItemView::ShowCancel() {
    StopRoutine(_showCor);
    _canvasGroup->Alpha = 0;
}
void KillfeedItemView::Show() {
    ShowCancel();
    StartRoutine(_showCor, ShowRoutine());
}

Routine KillfeedItemView::ShowRoutine() {
    GlobalAudio::PlaySystem(ShowAudio);
    for (double begin = Time::Now; _canvasGroup->Alpha < 1; co_await NextFrame{})
        _canvasGroup->Alpha = Progress(float(Time::Now - begin), ShowTime);
    co_await Seconds{StayTime};
    for (double begin = Time::Now; _canvasGroup->Alpha > 0; co_await NextFrame{})
        _canvasGroup->Alpha = 1 - Progress(float(Time::Now - begin), ShowTime);
}
