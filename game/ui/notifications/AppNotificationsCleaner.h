// Clears the dot once the player has seen what is new.
#pragma once
#include "engine/ui/UiRect.h"

class AppNotificationBadgeView;

class AppNotificationsCleaner : public Component {
    COMPONENT(AppNotificationsCleaner, Component)
public:
    std::string Path;
    Ref<AppNotificationBadgeView> Bage;  // if set, used instead of Path
    bool AutoHide = true;
    bool DetectScreenContain = false;  // counts as seen only when on the screen
    Ref<UiRect> ScreenContainArea;     // the object has to be in this area; none: the whole screen
    bool RemoveOnDisable = false;      // clears the dot only when the player leaves

    void Hide();

    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    bool IsOnScreen() const;

    bool _viewDetected = false;
};
