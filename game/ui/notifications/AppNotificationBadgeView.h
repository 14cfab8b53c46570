// The dot on a button that leads to something new.
#pragma once

class AppNotificationsNode;

class AppNotificationBadgeView : public Component {
    COMPONENT(AppNotificationBadgeView, Component)
public:
    std::vector<std::string> Paths;
    bool InitOnStart = true;
    Ref<SceneObject> Mark;
    bool HoldMarkUntilDisable = false;  // a cleared dot stays visible until the page is left

    bool Inited = false, IsShowed = false;

    void SetPath(const std::vector<std::string>& paths);
    void Hide();  // what is new has been seen; a second call also clears a dot that stays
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
