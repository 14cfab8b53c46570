// A row of rewards that are taken one after the other, with a pause between them; the row starts again after
// some hours, whether or not it was finished.
#pragma once

struct RewardSequenceConfig {
    std::string SequenceKey;
    int64_t TakeTimeout = 180;  // seconds between two rewards
    int ResetEveryHours = 24;
    int ItemsCount = 5;
    std::string NotifyKey;  // of the badge that announces a reward to take
};
RECORD(RewardSequenceConfig, SequenceKey, TakeTimeout, ResetEveryHours, ItemsCount, NotifyKey)

class RewardSequenceConfigSO : public Asset {
    ASSET(RewardSequenceConfigSO, Asset)
public:
    RewardSequenceConfig Data;
};

struct RewardSequenceData {
    int64_t StartTime = -1, LastTakeTime = -1;  // Unix seconds; -1: not yet
    int TakeCount = 0;

    bool IsTaken(int itemIndex) const { return itemIndex < TakeCount; }
    void TakeNext() { ++TakeCount; }
};
RECORD(RewardSequenceData, StartTime, LastTakeTime, TakeCount)

// The records of all rows, and the rules for them. Everything that uses the same key shares one record.
struct RewardSequence {
    using Data = std::shared_ptr<RewardSequenceData>;
    static constexpr const char* Prefix = "RewardSequence_";

    static std::string GetDataKey(const std::string& sequenceKey) { return Prefix + sequenceKey; }
    static Data CreateDefaultData() { return std::make_shared<RewardSequenceData>(); }
    static bool TryLoadData(const std::string& sequenceKey, Data& data);  // from disk; false: a new one
    static Data GetDataOrDefault(const std::string& sequenceKey);
    static void SetData(const std::string& sequenceKey, Data data);  // and saves it
    static void ReloadData(const std::string& sequenceKey);
    static void ClearCache(const std::string& sequenceKey) { _cache->erase(sequenceKey); }
    static void ClearAllCache() { _cache->clear(); }

    static bool IsTakeTimeout(const RewardSequenceData&, int64_t currentTime, int64_t takeTimeout);
    static bool IsSequenceComplete(const RewardSequenceData& data, int itemsCount) {
        return data.TakeCount >= itemsCount;
    }
    static bool IsNeedReset(const RewardSequenceData&, int64_t currentTime, int resetEveryHours);
    static std::string GetTimeoutTimeString(const RewardSequenceData&, int64_t currentTime,
                                            int64_t takeTimeout);
    static std::string GetResetTimeleftString(const RewardSequenceData&, int64_t currentTime,
                                              int resetEveryHours);
    static void TakeNext(RewardSequenceData&, int64_t currentTime);
    static void Reset(RewardSequenceData& data, int64_t currentTime) { data = {.StartTime = currentTime}; }

private:
    static inline PerRun<std::map<std::string, Data>> _cache;
};

class RewardSequenceHandler : public Component {
    COMPONENT(RewardSequenceHandler, Component)
public:
    Ref<RewardSequenceConfigSO> Config;
    Hook<int> TakeEvent;  // the index of the reward that was taken
    Hook<> UpdateEvent;

    const RewardSequenceData& Data() const { return *_data; }
    int ItemsCount() const { return Config->Data.ItemsCount; }
    bool IsTakeTimeout() const;
    bool IsTaken(int itemIndex) const { return _data->IsTaken(itemIndex); }
    bool IsSequenceComplete(int itemsCount) const {
        return RewardSequence::IsSequenceComplete(*_data, itemsCount);
    }
    std::string GetTimeoutTimeString() const;
    std::string GetResetTimeleftString() const;

    void LoadData();
    void SaveData();
    void ResetSequence();
    void TakeNext();  // checks neither the pause nor the end of the row

    void OnCreated() override { LoadData(); }
    void OnFrame() override;

private:
    RewardSequence::Data _data = RewardSequence::CreateDefaultData();
};

// Lights the badge when there is a reward to take: once a run, and once after each pause.
class Watchdog_RewardSequence : public Component {
    COMPONENT(Watchdog_RewardSequence, Component)
public:
    Ref<RewardSequenceConfigSO> Config;
    void OnFrame() override;
};
