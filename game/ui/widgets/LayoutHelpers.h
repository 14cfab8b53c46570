// Sizes that layouts alone don't find.
#pragma once
#include "engine/ui/Layout.h"

// Destroys an entry of a list, which counts it no more from now on, not only from the next frame.
void RemoveEntry(SceneObject&);

// Brings the layout to rest once more in the frame after it was shown.
class RebuildUILayoutsOnEnable : public Component {
    COMPONENT(RebuildUILayoutsOnEnable, Component)
public:
    void OnEnabled() override { StartRoutine(Rebuild()); }

private:
    Routine Rebuild();
};

// Wishes to be as wide as a part of something else.
class TextPreferredResizer : public Component {
    COMPONENT(TextPreferredResizer, Component)
public:
    Ref<UiRect> Root;
    float SizeOfRoot = 0.612f;

    void OnStarted() override { StartRoutine(Resize()); }

private:
    Routine Resize();
};

// Reaches past the safe area that its parent keeps to, down and up to the screen's edges.
class IgnoreSafeAreaOffset : public Component {
    COMPONENT(IgnoreSafeAreaOffset, Component)
public:
    Ref<UiRect> TargetRect;
    bool IgnoreDown = false, IgnoreUp = false;

    void OnStarted() override;
    void OnFrame() override;

private:
    Ref<SafeAreaFitter> _safeArea;
    Vec2 _originalMin, _originalMax;  // its anchors in the scene
};
