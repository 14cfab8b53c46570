// A bar with the same in percent beside it.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/ui/widgets/progress/ProgressView.h"

class LoadbarUI : public Component {
    COMPONENT(LoadbarUI, Component)
public:
    Ref<Image> ProgressView, ProgressSFIView;  // each may be missing
    Ref<Label> PercentsView;                   // ... too

    float Value() const { return _value; }
    void SetValue(float value);  // 0 to 1

private:
    float _value = 0;
};
