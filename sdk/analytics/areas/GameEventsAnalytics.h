// Reports levels and screens of the game to every analytics service, under that service's event names.
#pragma once
#include "sdk/analytics/IAnalytics.h"
#include "sdk/core/settings/PlatformSpecificSetting.h"
#include "sdk/core/settings/SettingsScriptable.h"

namespace VelloranSDK::Module::Analytics {

// What one receiver of game events must handle. The map is passed by writable reference, so an
// implementation that adds to it changes what later receivers get.
class IGameEventsAnalytics {
    BINDABLE(IGameEventsAnalytics)
public:
    virtual ~IGameEventsAnalytics() = default;
    virtual void NotifyLevelStart(int level, const std::string& levelId, PropertyMap& data) = 0;
    virtual void NotifyLevelContinue(int level, const std::string& levelId, PropertyMap& data) = 0;
    // One operation covers both outcomes: completed is false for a failed try.
    virtual void NotifyLevelCompleted(int level, const std::string& levelId, bool completed,
                                      PropertyMap& data) = 0;
    virtual void SendScreenShow(const std::string& screenName, std::optional<int> levelNumber,
                                PropertyMap& data) = 0;
    virtual void SendScreenAction(const std::string& screenName, const std::string& screenActionName,
                                  std::optional<int> levelNumber, PropertyMap& data) = 0;
};

// The same operations for all services together. Data that one adapter adds is seen by the next ones.
class IGameEventsAnalyticsService : public eng::Object, public IGameEventsAnalytics {
    BINDABLE(IGameEventsAnalyticsService)
public:
    // Raised once per level call, after the adapters have run, even if their filters sent nothing.
    // It carries no arguments, so a listener can't tell which level or operation it was.
    eng::Event<> OnAnyEventSent;  // about levels
    // When true, adapters by default also report completions of levels that are already known.
    virtual bool IsLegacyEventSystemEnabled() const = 0;
    // Adapters read this inside NotifyLevelCompleted, when it must still give the level from
    // before that call. It isn't const because the first read fills a cache.
    virtual int LastNotifiedLevelCompleteValue() = 0;  // kept between runs
};

// It shares the interface of the adapters it resolves, so it must not be among them, or each event
// would call itself again.
class GameEventsAnalyticsService final : public IGameEventsAnalyticsService {
    BINDABLE(GameEventsAnalyticsService, IGameEventsAnalyticsService)
public:
    bool IsLegacyEventSystemEnabled() const override;
    int LastNotifiedLevelCompleteValue() override;
    void NotifyLevelStart(int level, const std::string& levelId, PropertyMap& data) override;
    void NotifyLevelContinue(int level, const std::string& levelId, PropertyMap& data) override;
    void NotifyLevelCompleted(int level, const std::string& levelId, bool completed,
                              PropertyMap& data) override;
    void SendScreenShow(const std::string&, std::optional<int>, PropertyMap&) override;
    void SendScreenAction(const std::string&, const std::string&, std::optional<int>, PropertyMap&) override;

private:
    const std::vector<std::shared_ptr<IGameEventsAnalytics>>& Adapters();
    // No value means not resolved yet; an empty vector means resolved with no adapters found.
    std::optional<std::vector<std::shared_ptr<IGameEventsAnalytics>>> _adapters;
    // -1 stands for not yet read from preferences. Use LastNotifiedLevelCompleteValue instead of
    // the field when reading.
    int _lastLevel = -1;
};

// The names of events and properties; services change some.
struct GameEventsConstants {
    // These are defaults. A service that needs other names passes an altered copy to the adapter's
    // constructor, where it is kept as const.
    std::string LevelStartEventName = "game_start_level";
    std::string LevelContinueEventName = "game_continue_level";
    std::string LevelCompleteEventName = "game_complete_level";
    std::string LevelFailEventName = "game_fail_level";
    // The abstract adapter leaves the screen operations empty, so the screen names take effect
    // only in derived classes that send such events.
    std::string ScreenShowEventName = "screen_show";
    std::string ScreenActionEventName = "screen_action";
    std::string ScreenParameter = "screen";
    std::string ActionParameter = "action";
    std::string LevelParameter = "level";
    // CreateLevelProperties writes this key and the next before the caller's data, so they are
    // taken in that map.
    std::string LevelNumberParameter = "level_number";
    std::string LevelIdParameter = "level_id";
};

// Which numbers get an event: every n-th up to a maximum, or those in a list.
struct EventsSequenceLogicSettings {
    // Formula looks at the step and the maximum and ignores Sequence; List looks at Sequence
    // alone.
    enum class ESequenceType { Formula, List };
    ESequenceType LogicType = ESequenceType::Formula;
    // A default rule has a step of 0, which Formula refuses with an error in the log, so it lets
    // no level through until it is filled in.
    int NotifyEveryNEvent = 0, MaxNotifyLevel = 0;
    // Order and duplicates don't matter, since Passes searches the whole list for an equal value.
    std::vector<int> Sequence;
    // Neither constructor sets this. PlatformSequence::Or uses it to tell an authored rule from an
    // untouched one.
    bool IsCustomized = false;

    EventsSequenceLogicSettings() = default;
    // Fills the step, the maximum and a matching Sequence, but leaves LogicType at Formula. The
    // list counts only after LogicType is switched to List.
    EventsSequenceLogicSettings(int notifyEveryNEvent, int maxNotifyLevel);
    bool Passes(int value) const;
};
ENUM(EventsSequenceLogicSettings::ESequenceType, Formula, List)
RECORD(EventsSequenceLogicSettings, LogicType, NotifyEveryNEvent, MaxNotifyLevel, Sequence, IsCustomized)

// The authored rule of this platform when there is one, else the module's own.
struct PlatformSequence : Core::PlatformSpecificSetting<EventsSequenceLogicSettings> {
    // The result refers to one of the two rules and copies nothing. If usual is a temporary, copy
    // the result within the same expression, or it will dangle.
    const EventsSequenceLogicSettings& Or(const EventsSequenceLogicSettings& usual) const {
        return CurrentPlatformValue().IsCustomized ? CurrentPlatformValue() : usual;
    }
};
RECORD(PlatformSequence, Ios, Android, WebGl)

class AbstractGameEventsAnalytics : public IGameEventsAnalytics {
public:
    // Without a sequence every level passes. The service and the analytics are kept by reference
    // and must outlive the adapter.
    AbstractGameEventsAnalytics(IGameEventsAnalyticsService& service, IAnalytics& analytics,
                                GameEventsConstants = {},
                                std::optional<EventsSequenceLogicSettings> sequence = {});
    void NotifyLevelStart(int level, const std::string& levelId, PropertyMap& data) override;
    // Continued levels are ignored unless a derived class overrides this; the two screen
    // operations below work the same way.
    void NotifyLevelContinue(int, const std::string&, PropertyMap&) override {}
    void NotifyLevelCompleted(int level, const std::string& levelId, bool completed,
                              PropertyMap& data) override;
    void SendScreenShow(const std::string&, std::optional<int>, PropertyMap&) override {}
    void SendScreenAction(const std::string&, const std::string&, std::optional<int>, PropertyMap&) override {
    }

protected:
    // Names the adapter in the log when CreateLevelProperties meets a duplicate key.
    virtual const char* ClassName() const = 0;
    // Asked at each completion, so a change of the setting takes effect with the next level. An
    // override can fix the answer for one service.
    virtual bool IgnoreLastNotifiedLevelCompleteValue() const {
        return _service.IsLegacyEventSystemEnabled();
    }
    // Used twice: NotifyLevelCompleted drops failed tries when it is false, and
    // GetLevelCompleteEventName needs it to choose the failure name.
    virtual bool IsSendFailedLevelEventsEnabled() const = 0;
    virtual std::string GetLevelCompleteEventName(int level, bool completed) const;
    bool IsShouldNotify(int value) const { return !_sequence || _sequence->Passes(value); }
    // "level_number" and "level_id", then the data; duplicate keys are logged and left out.
    PropertyMap CreateLevelProperties(int level, std::string levelId, const PropertyMap& data) const;

    IGameEventsAnalyticsService& _service;
    IAnalytics& _analytics;
    const GameEventsConstants _constants;

private:
    // Private, so derived classes filter through IsShouldNotify, which also handles the case of no
    // rule.
    std::optional<EventsSequenceLogicSettings> _sequence;
};

// The game reports its events here. Without the analytics module nothing happens.
struct CommonEvents {
    // The map is taken by value here and in the operations below, so what adapters add stays in
    // this copy and never reaches the caller's map.
    static void NotifyLevelStart(int level, const std::string& levelId, PropertyMap data = {});
    static void NotifyLevelContinue(int level, const std::string& levelId, PropertyMap data = {});
    static void NotifyLevelCompleted(int level, const std::string& levelId, bool completed,
                                     PropertyMap data = {});
    static void SendScreenShow(const std::string& screenName, std::optional<int> level = {},
                               PropertyMap parameters = {});
    static void SendScreenAction(const std::string& screenName, const std::string& screenAction,
                                 std::optional<int> level = {}, PropertyMap parameters = {});
};

}  // namespace VelloranSDK::Module::Analytics
