#include "game/weapons/breakables/DestructibleViews.h"

DESCRIBE(DestructibleView) {
    FIELDS(Owner, NormalView, DestroyView);
    NEEDS(Owner);
}
DESCRIBE(DestructibleStagesView) {
    FIELDS(_destructible, _stages);
    NEEDS(_destructible);
}

// ---- Two looks
void DestructibleView::OnEnabled() {
    if (Owner) Owner->DestructionEvent.Add(this, &DestructibleView::OnDestructed);
}

void DestructibleView::OnDisabled() {
    if (Owner) Owner->DestructionEvent.Remove(this, &DestructibleView::OnDestructed);
}

void DestructibleView::OnDestructed(DamageData) {
    if (NormalView) NormalView->SetActive(false);
    if (DestroyView) DestroyView->SetActive(true);
}

// ---- Many looks
void DestructibleStagesView::OnCreated() {
    std::stable_sort(_stages.begin(), _stages.end(),
                     [](auto& a, auto& b) { return a.MinHealth < b.MinHealth; });
}

void DestructibleStagesView::OnEnabled() {
    if (_destructible) _destructible->IHealthChangedEvent.Add(this, &DestructibleStagesView::Show);
}

void DestructibleStagesView::OnStarted() {
    if (_destructible) Show(_destructible->GetHealth());
}

void DestructibleStagesView::OnDisabled() {
    if (_destructible) _destructible->IHealthChangedEvent.Remove(this, &DestructibleStagesView::Show);
}

void DestructibleStagesView::Show(float health) {
    size_t chosen = 0;
    for (size_t i = 0; i < _stages.size(); ++i)
        if (_stages[i].MinHealth <= health) chosen = i;
    for (size_t i = 0; i < _stages.size(); ++i)
        if (_stages[i].Root) _stages[i].Root->SetActive(i == chosen);
}
