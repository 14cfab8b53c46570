/*
 * Moves one value between 0 and 1 over ShowTime and sizes both bars from it, so they open and
 * close together.
 */
#include "game/ui/widgets/pictures/FilmCroppingView.h"

DESCRIBE(FilmCroppingView) {
    FIELDS(UpSide, DownSide, ShowSize, ShowTime);
    METHODS(Show, Hide, ForceUpdate);
}

void FilmCroppingView::SetShowing(bool showing) {
    _isShowing = showing;
    // Without being live there is nothing to animate, so the bars jump to their final size.
    if (!IsLive()) ForceUpdate();
}
void FilmCroppingView::ForceUpdate() {
    _showValue = _isShowing ? 1 : 0;
    UpdateBars();
}
void FilmCroppingView::OnFrame() {
    _showValue = MoveToward(_showValue, _isShowing ? 1 : 0, Progress(Time::Delta, ShowTime));
    UpdateBars();
}
void FilmCroppingView::UpdateBars() {
    for (const Ref<UiRect>& side : {UpSide, DownSide})
        if (side) side->SetSize(1, _showValue * ShowSize);
}
