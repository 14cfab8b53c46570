// A count that grows with real time, even while the game is closed. Only time servers are trusted.
#pragma once
#include "game/core/time/network/NetworkTime.h"

class TimeItem : public Component {
    COMPONENT(TimeItem, Component)
public:
    using TimeType = Zemko::TimeManagement::NetworkTime::TimeType;

    std::string ItemKey = "Item";
    int64_t ItemsPerHour = 120;
    int TimeCheckDelay = 10;  // seconds between two time checks
    int CountMax = -1;        // below 0: no limit
    Hook<int64_t> TimeUpdateEvent;
    Hook<> TimeErrorUpdateEvent, CountUpdateEvent;
    Hook<bool> ConnectionStateEvent;

    int Count() const;  // not yet collected
    void SetCount(int value);
    int GetAllItems();  // returns the count and sets it to 0
    void ResetAll();
    void AddItems(int addCount);
    bool ConnectionState() const { return _isConnected; }

    // How many items have grown since then, and the time up to which they are counted.
    bool CalculateItemsCount(int64_t lastCollectingTime, int64_t currentTime, double& collectingTime,
                             int64_t& itemsCount) const;
    void OnTimeUpdate(TimeType type, int64_t time);

    void OnEnabled() override;

private:
    Routine WatchConnection();
    Routine CheckTime();
    void CollectingItems(int64_t now);
    std::string TimeKey() const { return "TimeItem_" + ItemKey + "_TIME"; }
    std::string CountKey() const { return "TimeItem_" + ItemKey + "_COUNT"; }

    bool _isConnected = true, _timeIsReceived = false;
    bool _takeTimeReset = false;  // the count was full: its time starts over
    RoutineHandle _connection, _time;
};
