// The dot on a button behind which something new waits, and what takes the dot away once it was seen.
#pragma once
#include "engine/ui/UiRect.h"

class AppNotificationsNode;

class AppNotificationBadgeView : public Component {
    COMPONENT(AppNotificationBadgeView, Component)
public:
    std::vector<std::string> Paths;
    bool InitOnStart = true;
    Ref<SceneObject> Mark;
    bool HoldMarkUntilDisable = false;  // the dot stays for this visit after it was cleared

    bool Inited = false, IsShowed = false;

    void SetPath(const std::vector<std::string>& paths);
    void Hide();
    void HoldMarkReset() { _holdMark = _holdMarkTrigger = false; }

    void OnStarted() override;
    void OnDisabled() override;
    void OnDestroyed() override { Unbind(); }

private:
    void Unbind();
    void UpdateState();

    bool _holdMark = false, _holdMarkTrigger = false;
    std::vector<std::shared_ptr<AppNotificationsNode>> _nodes;
};

class AppNotificationsCleaner : public Component {
    COMPONENT(AppNotificationsCleaner, Component)
public:
    std::string Path;
    Ref<AppNotificationBadgeView> Bage;  // counts before the path
    bool AutoHide = true;
    bool DetectScreenContain = false;  // seen is only what was on the screen
    Ref<UiRect> ScreenContainArea;     // ... or in this part of it
    bool RemoveOnDisable = false;      // not before the player leaves

    void Hide();

    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    bool IsOnScreen() const;

    bool _viewDetected = false;
};
