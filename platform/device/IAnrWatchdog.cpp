#include "platform/device/IAnrWatchdog.h"

#include <unistd.h>

#include <atomic>
#include <condition_variable>
#include <cstdio>
#include <fstream>
#include <iterator>
#include <mutex>
#include <thread>

#include "engine/content/Json.h"
#include "engine/core/World.h"
#include "engine/storage/Preferences.h"
#include "platform/device/Device.h"
#include "platform/device/HangReport.h"

namespace platform {

namespace {

// The main thread's heartbeat. It stops while the game rests in the background, which is not a hang.
std::atomic<uint64_t> gHeartbeat = 0;
std::atomic<bool> gRests = false;
void Beat() {
    ++gHeartbeat;
}
void Rest(bool rests) {
    Beat();
    gRests = rests;
}

class LocalWatchdog final : public IAnrWatchdog {
public:
    ~LocalWatchdog() override { Stop(); }
    void Create(const Settings& settings, Report possible, Report falseAlarm) override {
        _settings = settings;
        _maxStackLines = settings.MaxStackLines;
        _logsAllThreads = settings.LogAllThreads;
        _possible = std::move(possible);
        _false = std::move(falseAlarm);
    }
    // Runs only while a person plays: hangs in automated runs are not worth a report.
    void Start() override {
        if (_thread.joinable() || !Device::Get().IsAttended) return;
        _file = HangFile();
        _main = gettid();
        gRests = false;
        eng::World::BetweenFrames().Add(&Beat);
        eng::World::Paused().Add(&Rest);
        _stops = false;
        _thread = std::thread([this] { Watch(); });
    }
    void Stop() override {
        if (!_thread.joinable()) return;
        {
            std::lock_guard guard(_lock);
            _stops = true;
        }
        _wake.notify_all();
        _thread.join();
        eng::World::BetweenFrames().Remove(&Beat);
        eng::World::Paused().Remove(&Rest);
    }
    void SetStackTraceMaxLinesNumber(int count) override { _maxStackLines = count; }
    void SetLogAllThreads(bool logsAll) override { _logsAllThreads = logsAll; }
    void GenerateTestAnr() override { _possible(Describe("TEST", eng::CallStack::Here())); }
    std::string CachedReport() override {
        std::ifstream file(HangFile());
        std::string report{std::istreambuf_iterator<char>(file), {}};
        std::remove(HangFile().c_str());
        return report;
    }

private:
    // A separate file: while the main thread hangs, no other thread may touch the player's file. Empty when
    // nothing is saved.
    static std::string HangFile() {
        const std::string& player = eng::Preferences::Store().Path();
        return player.empty() ? "" : player + ".hang";
    }
    std::string Describe(const char* state, const std::optional<eng::CallStack>& stack) const {
        eng::CallStack main = stack.value_or(eng::CallStack());
        return eng::ToJson(_logsAllThreads ? DescribeHangOfAll(state, main, _main, _maxStackLines)
                                           : DescribeHang(state, main, _maxStackLines),
                           eng::JsonStyle::Compact);
    }
    bool Sleep(int milliseconds) {  // false when it is time to end
        std::unique_lock lock(_lock);
        return !_wake.wait_for(lock, std::chrono::milliseconds(milliseconds), [this] { return _stops; });
    }
    void Watch() {
        while (Sleep(_settings.CheckInterval)) {
            uint64_t beat = gHeartbeat;
            if (!Sleep(_settings.CheckTimeout)) return;
            if (gHeartbeat != beat || gRests) continue;
            std::string report = Describe("BLOCKED", eng::CallStack::Of(_main));
            std::ofstream(_file) << report;  // remains if the program is killed because of the hang
            _possible(report);
            bool goesOn = true;
            while (gHeartbeat == beat && goesOn) goesOn = Sleep(_settings.HealthCheckTimeout);
            std::remove(_file.c_str());
            if (!goesOn) return;
            _false(Describe("RUNNABLE", std::nullopt));
        }
    }
    Settings _settings;
    // The caller may change these while the thread runs.
    std::atomic<int> _maxStackLines = 0;
    std::atomic<bool> _logsAllThreads = false;
    Report _possible, _false;
    std::string _file;
    pid_t _main = gettid();
    std::thread _thread;
    std::mutex _lock;
    std::condition_variable _wake;
    bool _stops = false;
};

}  // namespace

std::shared_ptr<IAnrWatchdog> IAnrWatchdog::MakeLocal() {
    return std::make_shared<LocalWatchdog>();
}

}  // namespace platform
