/*
 * Passes level and screen events from the game to the analytics adapters and filters which of them
 * are sent. A call enters through CommonEvents, which looks up the service; the service hands it
 * to its adapters in order, and an adapter built on the abstract class applies its own rules
 * before it sends. The number of the last completed level is shared state: the service keeps it in
 * preferences, and adapters read it to tell new completions from repeats. It may change only after
 * the adapters have run.
 */
#include "sdk/analytics/areas/GameEventsAnalytics.h"

#include <algorithm>

#include "engine/core/text/Text.h"
#include "engine/storage/Preferences.h"
#include "sdk/analytics/AnalyticsSettings.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Analytics {

using Core::Velloran;
// The level is stored under this text, so changing it makes an installed game lose the remembered
// value.
static constexpr const char* kLastLevelKey = "CurrentNotifiedLevelCompleteKey";

// ---- The service
const std::vector<std::shared_ptr<IGameEventsAnalytics>>& GameEventsAnalyticsService::Adapters() {
    // Resolved at the first event and kept. An adapter registered later is not seen, even if the
    // first result was empty, because an empty vector also fills the optional.
    if (!_adapters) _adapters = Velloran::ServiceLocator().ResolveMany<IGameEventsAnalytics>();
    return *_adapters;
}
bool GameEventsAnalyticsService::IsLegacyEventSystemEnabled() const {
    return AnalyticsSettings::Instance().UseLegacyEventSystem;
}
int GameEventsAnalyticsService::LastNotifiedLevelCompleteValue() {
    // A negative value means not read yet, so preferences are read at the first need and later
    // calls use the field.
    if (_lastLevel < 0) _lastLevel = Preferences::GetInt(kLastLevelKey);
    return _lastLevel;
}

void GameEventsAnalyticsService::NotifyLevelStart(int level, const std::string& levelId, PropertyMap& data) {
    for (auto& adapter : Adapters()) adapter->NotifyLevelStart(level, levelId, data);
    OnAnyEventSent.Raise();
}
void GameEventsAnalyticsService::NotifyLevelContinue(int level, const std::string& levelId,
                                                     PropertyMap& data) {
    for (auto& adapter : Adapters()) adapter->NotifyLevelContinue(level, levelId, data);
    OnAnyEventSent.Raise();
}
void GameEventsAnalyticsService::NotifyLevelCompleted(int level, const std::string& levelId, bool completed,
                                                      PropertyMap& data) {
    for (auto& adapter : Adapters()) adapter->NotifyLevelCompleted(level, levelId, completed, data);
    // This must follow the loop, because adapters compare against the previous level. With 5
    // stored and level 6 completed, they see 5 >= 6 as false and send; storing 6 first would make
    // the level look known to them. A failed try leaves the value alone, and an unchanged level
    // saves the write.
    if (completed && level != LastNotifiedLevelCompleteValue())
        Preferences::SetInt(kLastLevelKey, _lastLevel = level);
    OnAnyEventSent.Raise();
}
void GameEventsAnalyticsService::SendScreenShow(const std::string& screen, std::optional<int> level,
                                                PropertyMap& data) {
    // Screen events don't raise OnAnyEventSent, so what listeners reset on level events survives a
    // change of screen.
    for (auto& adapter : Adapters()) adapter->SendScreenShow(screen, level, data);
}
void GameEventsAnalyticsService::SendScreenAction(const std::string& screen, const std::string& action,
                                                  std::optional<int> level, PropertyMap& data) {
    for (auto& adapter : Adapters()) adapter->SendScreenAction(screen, action, level, data);
}

// ---- Which levels count
EventsSequenceLogicSettings::EventsSequenceLogicSettings(int notifyEveryNEvent, int maxNotifyLevel)
    : NotifyEveryNEvent(notifyEveryNEvent), MaxNotifyLevel(maxNotifyLevel) {
    // Every 5 levels up to 23 gives 23 / 5 = 4 entries: 5, 10, 15, 20. The list stops at 20
    // entries, so every level up to 50 yields just 1 to 20. A step of zero or less gives an empty
    // list and avoids the division.
    int count = notifyEveryNEvent > 0 ? std::min(maxNotifyLevel / notifyEveryNEvent, 20) : 0;
    for (int i = 1; i <= count; ++i) Sequence.push_back(i * notifyEveryNEvent);
}

bool EventsSequenceLogicSettings::Passes(int value) const {
    switch (LogicType) {
        case ESequenceType::Formula:
            // With a step of 5 and a maximum of 20, 15 passes, 12 fails the remainder and 25 fails
            // the limit. Zero passes as well, as its remainder is 0. The check of the step keeps %
            // from dividing by zero.
            if (NotifyEveryNEvent > 0) return value % NotifyEveryNEvent == 0 && value <= MaxNotifyLevel;
            Velloran::Logger().LogError("no event comes every {0} levels", NotifyEveryNEvent);
            return false;
        case ESequenceType::List: return std::find(Sequence.begin(), Sequence.end(), value) != Sequence.end();
    }
    // Reached only when LogicType holds a number that is none of the enumerators; the value is
    // then refused.
    Velloran::Logger().LogError("[AbstractMediationAdsAnalytics] Unsupported Logic type {0} in settings.",
                                int(LogicType));
    return false;
}

// ---- The adapter of one service
AbstractGameEventsAnalytics::AbstractGameEventsAnalytics(IGameEventsAnalyticsService& service,
                                                         IAnalytics& analytics, GameEventsConstants constants,
                                                         std::optional<EventsSequenceLogicSettings> sequence)
    : _service(service),
      _analytics(analytics),
      _constants(std::move(constants)),
      _sequence(std::move(sequence)) {}

void AbstractGameEventsAnalytics::NotifyLevelStart(int level, const std::string&, PropertyMap& data) {
    // Neither level nor id is added to the event here; it carries just what is in data.
    if (IsShouldNotify(level)) _analytics.SendEvent(_constants.LevelStartEventName, data);
}
void AbstractGameEventsAnalytics::NotifyLevelCompleted(int level, const std::string&, bool completed,
                                                       PropertyMap& data) {
    if (!IsShouldNotify(level) || (!completed && !IsSendFailedLevelEventsEnabled())) return;
    // The service still holds the level from before this completion. With 6 stored, level 7 is
    // new, while 6 and below count as known and are sent only if the adapter ignores the stored
    // value. Failed tries go through the same test.
    bool isKnown = _service.LastNotifiedLevelCompleteValue() >= level;
    if (isKnown && !IgnoreLastNotifiedLevelCompleteValue()) return;
    _analytics.SendEvent(GetLevelCompleteEventName(level, completed), data);
}
std::string AbstractGameEventsAnalytics::GetLevelCompleteEventName(int, bool completed) const {
    // With failure events switched off a failed level would get the completion name, but
    // NotifyLevelCompleted returns before asking in that case.
    return !completed && IsSendFailedLevelEventsEnabled() ? _constants.LevelFailEventName
                                                          : _constants.LevelCompleteEventName;
}
PropertyMap AbstractGameEventsAnalytics::CreateLevelProperties(int level, std::string levelId,
                                                               const PropertyMap& data) const {
    // A blank id is replaced by the number, so level 12 without an id is reported with "12". The
    // parameter is a copy for this reason.
    if (IsBlank(levelId)) levelId = std::to_string(level);
    PropertyMap properties{{_constants.LevelNumberParameter, level}, {_constants.LevelIdParameter, levelId}};
    // The level's own values go in first and Add refuses a key that is present, so they win over
    // equal keys in data.
    for (auto& [key, value] : data)
        if (!properties.Add(key, value))
            Velloran::Logger().LogError(std::string(ClassName()) + " already contain key " + key);
    return properties;
}

// ---- The game's side
template <class F>
static void Tell(F tell) {
    // The lookup is repeated for each call. Events reported while no service is found are dropped,
    // not queued.
    if (auto service = Velloran::ServiceLocator().Resolve<IGameEventsAnalyticsService>()) tell(*service);
}
void CommonEvents::NotifyLevelStart(int level, const std::string& levelId, PropertyMap data) {
    Tell([&](auto& service) { service.NotifyLevelStart(level, levelId, data); });
}
void CommonEvents::NotifyLevelContinue(int level, const std::string& levelId, PropertyMap data) {
    Tell([&](auto& service) { service.NotifyLevelContinue(level, levelId, data); });
}
void CommonEvents::NotifyLevelCompleted(int level, const std::string& levelId, bool completed,
                                        PropertyMap data) {
    Tell([&](auto& service) { service.NotifyLevelCompleted(level, levelId, completed, data); });
}
void CommonEvents::SendScreenShow(const std::string& screen, std::optional<int> level,
                                  PropertyMap parameters) {
    Tell([&](auto& service) { service.SendScreenShow(screen, level, parameters); });
}
void CommonEvents::SendScreenAction(const std::string& screen, const std::string& action,
                                    std::optional<int> level, PropertyMap parameters) {
    Tell([&](auto& service) { service.SendScreenAction(screen, action, level, parameters); });
}

}  // namespace VelloranSDK::Module::Analytics
