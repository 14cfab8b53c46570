// Takes the dot away once what was new has been seen.
#pragma once
#include "engine/ui/UiRect.h"

class AppNotificationBadgeView;

class AppNotificationsCleaner : public Component {
    COMPONENT(AppNotificationsCleaner, Component)
public:
    std::string Path;
    Ref<AppNotificationBadgeView> Bage;  // counts before the path
    bool AutoHide = true;
    bool DetectScreenContain = false;  // seen is only what was on the screen
    Ref<UiRect> ScreenContainArea;     // the part of the screen that counts; none: all of it
    bool RemoveOnDisable = false;      // not before the player leaves

    void Hide();

    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    bool IsOnScreen() const;

    bool _viewDetected = false;
};
