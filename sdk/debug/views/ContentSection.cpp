/*
 * Folds a section by switching off its size fitter and, one frame later, setting a fixed folded
 * size; unfolding just switches the fitter on again.
 */
#include "sdk/debug/views/ContentSection.h"

#include "sdk/debug/elements/DebugObjectWithStateUpdate.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(ContentSection) {
    FIELDS(_contentSizeFitter, _foldButton, _foldSignField, _label, _container, _isFolded);
    NEEDS(_contentSizeFitter, _foldButton, _foldSignField, _label, _container);
}

void ContentSection::OnEnabled() {
    ShowSign();
    _foldButton->Click.Add(this, &ContentSection::ToggleFold);
    StartRoutine(_folding, Fold());
}
void ContentSection::SetFolding(bool isFolded) {
    _isFolded = isFolded;
    ShowSign();
    // Without a live component the state is only stored, and OnEnabled lays it out later.
    if (IsLive()) StartRoutine(_folding, Fold());
}
Routine ContentSection::Fold() {
    constexpr float kFoldedHeight = 100;
    _contentSizeFitter->SetEnabled(!_isFolded);
    co_await NextFrame{};
    // The state is read again after the frame, so a section unfolded meanwhile keeps its fitted
    // size.
    if (_isFolded) _container->SetSize(1, kFoldedHeight);
}
void ContentSection::UpdateElements() {
    for (auto& element : Container().GetComponentsInChildren<DebugObjectWithStateUpdate>())
        element->UpdateActivity();
}

}  // namespace VelloranSDK::Module::Debug
