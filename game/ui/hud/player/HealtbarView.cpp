#include "game/ui/hud/player/HealtbarView.h"

#include "game/weapons/damage/IAlive.h"

DESCRIBE(HealtbarView) {
    FIELDS(IHealthTarget, Fader, BarMain, BarDelayed, UpdateDelay, UpdateSpeed, UpdateAlways);
    NEEDS(Fader, BarMain, BarDelayed);
    METHODS(Show, Hide, UpdateBar);
}

void HealtbarView::OnStarted() {
    _iHealth = IHealthTarget ? IHealthTarget->GetComponent<IAlive>() : nullptr;
    if (!_iHealth) return;
    _iHealth->IHealthChangedEvent.Add(this, [this](float value) { OnHealthChanged(value, true); });
    UpdateBar();
}

void HealtbarView::UpdateBar() {
    if (_iHealth && _iHealth->GetMaxHealth() > 0)
        BarMain->Fill = Clamp01(_iHealth->GetHealth() / _iHealth->GetMaxHealth());
}

void HealtbarView::OnHealthChanged(float value, bool notification) {
    UpdateBar();
    bool isHurt = _iHealth->GetHealth() < _iHealth->GetMaxHealth();
    if (value != 0 && isHurt) {
        _isChanged = true;
        _lastChangeTime = Time::Now;
    }
    if (!_iHealth->IsAlive()) Hide();
    else if (isHurt && notification) Show();
}

// ---- Showing and hiding
void HealtbarView::TakeOver() {
    BarDelayed->SetEnabled(false);
    BarDelayed->Fill = BarMain->Fill;
}
void HealtbarView::Show() {
    if (Fader->IsShowed) return;
    Fader->ShowAction(Fader->FadeTime, 0, Fader->ObjectActiveControl);
    TakeOver();
}
void HealtbarView::Hide() {
    if (!Fader->IsShowed) return;
    Fader->HideAction(Fader->FadeTime, 0, Fader->ObjectActiveControl);
    TakeOver();
}

void HealtbarView::OnFrame() {
    if (!_iHealth) return;
    UpdateBar();
    if (!_iHealth->IsAlive()) Hide();  // some report their last wound before they die
    else if (UpdateAlways) Show();
    if (_isChanged) UpdateDelayed();
}
void HealtbarView::UpdateDelayed() {
    BarDelayed->SetEnabled(true);
    if (Time::Now <= _lastChangeTime + UpdateDelay) return;
    BarDelayed->Fill = MoveToward(BarDelayed->Fill, BarMain->Fill, UpdateSpeed * Time::Delta);
    if (BarDelayed->Fill != BarMain->Fill) return;
    BarDelayed->SetEnabled(false);
    _isChanged = false;
}
