#include "game/economy/rewards/TimeItem.h"

#include <climits>

#include "engine/storage/Preferences.h"
#include "game/core/UTDispatcher.h"
#include "game/core/save/PlayerPrefsEx.h"
#include "game/core/time/TimeManager.h"
#include "platform/device/Device.h"

using Zemko::TimeManagement::NetworkTime;
using Zemko::TimeManagement::TimeManager;

DESCRIBE(TimeItem) {
    FIELDS(ItemKey, ItemsPerHour, TimeCheckDelay, CountMax, TimeUpdateEvent, TimeErrorUpdateEvent,
           CountUpdateEvent, ConnectionStateEvent);
    METHODS(GetAllItems, ResetAll, AddItems);
}

// ---- The count
int TimeItem::Count() const {
    return Preferences::GetInt(CountKey());
}
void TimeItem::SetCount(int value) {
    Preferences::SetInt(CountKey(), value);
    Preferences::Flush();
    CountUpdateEvent.Invoke();
}
int TimeItem::GetAllItems() {
    int count = Count();
    if (CountMax > 0 && count >= CountMax) Preferences::Delete(TimeKey());  // nothing grew while it was full
    SetCount(0);
    return count;
}
void TimeItem::ResetAll() {
    Preferences::Delete(TimeKey());
    SetCount(0);
}
void TimeItem::AddItems(int addCount) {
    int room = CountMax < 0 ? addCount : CountMax - Count();
    if (int added = std::min(addCount, room); added > 0) SetCount(Count() + added);
}

// ---- Growing
bool TimeItem::CalculateItemsCount(int64_t lastCollectingTime, int64_t currentTime, double& collectingTime,
                                   int64_t& itemsCount) const {
    int64_t seconds = ItemsPerHour > 0 ? 3600 / ItemsPerHour : 0;  // per item
    itemsCount = seconds > 0 ? (currentTime - lastCollectingTime) / seconds : 0;
    collectingTime = double(lastCollectingTime + itemsCount * seconds);
    return itemsCount > 0;
}

void TimeItem::CollectingItems(int64_t now) {
    int64_t last = PlayerPrefsEx::GetLong(TimeKey(), -1), count = 0;
    bool isReset = std::exchange(_takeTimeReset, false);
    if (!Preferences::Has(TimeKey()) || isReset || TimeManager::IsFromWrongClock(last, now))
        return PlayerPrefsEx::SetLong(TimeKey(), now);
    double collected = 0;
    if (last < 0 || !CalculateItemsCount(last, now, collected, count)) return;
    PlayerPrefsEx::SetLong(TimeKey(), int64_t(collected));
    AddItems(int(std::min<int64_t>(count, INT_MAX)));
}

void TimeItem::OnTimeUpdate(TimeType type, int64_t time) {
    _timeIsReceived = true;
    if (type == TimeType::OfflineTime) {
        TimeErrorUpdateEvent.Invoke();
        return LogInfo(*this, "Time Error Update");
    }
    TimeUpdateEvent.Invoke(time);
    CollectingItems(time);
}

// ---- Asking for the time
void TimeItem::OnEnabled() {
    StartRoutine(_connection, WatchConnection());
    StartRoutine(_time, CheckTime());
}

Routine TimeItem::WatchConnection() {
    for (;;) {
        bool isConnected = platform::Device::Reachability() != platform::Reachability::NotReachable;
        if (std::exchange(_isConnected, isConnected) != isConnected) ConnectionStateEvent.Invoke(isConnected);
        co_await RealSeconds{1};
    }
}

Routine TimeItem::CheckTime() {
    co_await RealSeconds{1};
    for (;;) {
        while (!_isConnected) co_await NextFrame{};
        if (CountMax > 0 && Count() >= CountMax) {
            _takeTimeReset = true;
        } else {
            _timeIsReceived = false;
            Ref<TimeItem> self = this;
            NetworkTime::Request([self](TimeType type, int64_t time) {
                UTDispatcher::Enqueue([=] {
                    if (self) self->OnTimeUpdate(type, time);
                });
            });
            while (!_timeIsReceived) co_await NextFrame{};
        }
        co_await RealSeconds{float(TimeCheckDelay)};
    }
}
