// A progress bar with a percentage next to it.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/ui/widgets/progress/ProgressView.h"

class LoadbarUI : public Component {
    COMPONENT(LoadbarUI, Component)
public:
    // Each may be missing.
    Ref<Image> ProgressView, ProgressSFIView;
    Ref<Label> PercentsView;

    float Value() const { return _value; }
    void SetValue(float value);  // 0 to 1

private:
    float _value = 0;
};
