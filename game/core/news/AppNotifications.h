// What is new to the player: paths such as "new_weapon/main/weapon_akm", which light the badges of the menus
// until the player has seen them. They survive restarts.
#pragma once
#include <set>

class AppNotificationsNode {
public:
    AppNotificationsNode(std::string key, AppNotificationsNode* parent)
        : Key(std::move(key)), Parent(parent) {}

    std::string Key;
    AppNotificationsNode* Parent;
    std::map<std::string, std::unique_ptr<AppNotificationsNode>> Children;
    Event<> StateChangedEvent;  // the state may have changed: listeners check it again

    bool IsActive() const;  // whether this node or any node below it is on
    bool GetSelfState() const { return _selfState; }
    void SetSelfState(bool);
    void SetStateWithoutNotify(bool state) { _selfState = state; }
    void NotifyStateChanged();  // tells its own listeners and those of all parents
    void TryCollapseUpward();   // tells all parents that are no longer active
    void RecalculateUp();
    std::string GetFullPath() const;

private:
    bool _selfState = false;
};

struct AppNotificationsData {
    std::vector<std::string> activeKeys;
};
RECORD(AppNotificationsData, activeKeys)

class AppNotifications : public Component {
    COMPONENT(AppNotifications, Component)
public:
    static constexpr const char* SaveKey = "AppNotificationsData";

    void Show(const std::string& path);
    void Hide(const std::string& path);
    void HideRecursive(const std::string& path);
    bool IsActive(const std::string& path) { return GetOrCreateNode(path).IsActive(); }

    AppNotificationsNode* TryGetNode(const std::string& path);  // null when there is none
    AppNotificationsNode& GetOrCreateNode(const std::string& path);
    // For badges: the node lives as long as they hold it.
    std::shared_ptr<AppNotificationsNode> ShareNode(const std::string& path) {
        return {_root, &GetOrCreateNode(path)};
    }

    void Load();
    void Save();
    void ClearAllNodes();
    void LogActiveNotifications();

    void OnCreated() override;

private:
    std::shared_ptr<AppNotificationsNode> _root = std::make_shared<AppNotificationsNode>("root", nullptr);
    std::set<std::string> _paths;  // paths that were shown themselves
};
