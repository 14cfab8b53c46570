#include "game/ui/widgets/motion/ShowableView.h"

DESCRIBE(ShowableView) {
    FIELDS(AnimSpeed);
    METHODS(Show, Hide);
}

void ShowableView::TryInit() {
    if (_rectTransform) return;
    _rectTransform = Obj().GetComponent<UiRect>();
    _originalRectSize = _rectTransform->Size();
}
void ShowableView::Show(bool immediate) {
    TryInit();
    StopRoutine(_folding);
    if (immediate) _rectTransform->SetSize(_originalRectSize);
    else StartRoutine(_folding, Fold(1));
}
void ShowableView::Hide(bool immediate) {
    TryInit();
    StopRoutine(_folding);
    if (immediate) _rectTransform->SetSize({_originalRectSize.x, 0});
    else StartRoutine(_folding, Fold(0));
}

Routine ShowableView::Fold(float end) {
    float part = Clamp01(Divide(_rectTransform->Size().y, _originalRectSize.y));
    while (part != end) {
        part = MoveToward(part, end, AnimSpeed * Time::Delta);
        _rectTransform->SetSize({_originalRectSize.x, part * _originalRectSize.y});
        co_await NextFrame{};
    }
    _rectTransform->SetSize({_originalRectSize.x, end * _originalRectSize.y});
}
