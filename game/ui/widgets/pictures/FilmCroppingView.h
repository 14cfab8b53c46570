// Two black bars, as in the cinema.
#pragma once
#include "engine/ui/UiRect.h"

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
