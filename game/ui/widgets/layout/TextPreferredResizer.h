// Sets the preferred width to a share of another rectangle's width.
#pragma once
#include "engine/ui/UiRect.h"

class TextPreferredResizer : public Component {
    COMPONENT(TextPreferredResizer, Component)
public:
    Ref<UiRect> Root;
    float SizeOfRoot = 0.612f;

    void OnStarted() override { StartRoutine(Resize()); }

private:
    Routine Resize();
};
