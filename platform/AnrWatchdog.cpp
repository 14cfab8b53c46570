/*
 * Notices when the main thread stops making frames. A counter grows between frames, and a second
 * thread reads it twice with a pause between; equal readings mean a hang. The report then goes to
 * a file and to the first callback, and once the counter moves again the file is removed and the
 * second callback is told. If the program is ended during the hang, the file stays for
 * CachedReport in the next run. Create must come before Start, as the thread reads the settings
 * without a lock.
 */
#include "platform/AnrWatchdog.h"

#include <atomic>
#include <condition_variable>
#include <cstdio>
#include <fstream>
#include <iterator>
#include <mutex>
#include <thread>

#include "engine/core/PerRun.h"
#include "engine/core/World.h"
#include "engine/storage/Preferences.h"
#include "platform/Device.h"

namespace platform {
namespace {

std::atomic<uint64_t> gHeartbeat = 0;
void Beat() {
    ++gHeartbeat;
}

class LocalWatchdog final : public IAnrWatchdog {
public:
    ~LocalWatchdog() override { Stop(); }
    void Create(const Settings& settings, Report possible, Report falseAlarm) override {
        _settings = settings, _possible = std::move(possible), _false = std::move(falseAlarm);
    }
    // Only where a person plays: runs as fast as they go have no hangs worth a report.
    void Start() override {
        if (_thread.joinable() || !Device::Get().IsAttended) return;
        // Worked out before the thread exists, so that the thread needn't ask Preferences during a
        // hang.
        _file = HangFile();
        eng::World::BetweenFrames().Add(&Beat);
        _stops = false;
        _thread = std::thread([this] { Watch(); });
    }
    void Stop() override {
        if (!_thread.joinable()) return;
        {
            // Without the lock, the wake could fall between the thread's test of _stops and its
            // sleep, and be missed.
            std::lock_guard guard(_lock);
            _stops = true;
        }
        _wake.notify_all();
        _thread.join();
        eng::World::BetweenFrames().Remove(&Beat);
    }
    void GenerateTestAnr() override { _possible(Describe("TEST")); }
    std::string CachedReport() override {
        std::ifstream file(HangFile());
        std::string report{std::istreambuf_iterator<char>(file), {}};
        // Reading takes the report away, so a second call gives an empty string.
        std::remove(HangFile().c_str());
        return report;
    }

private:
    // A file of its own: while the main thread hangs, nobody else may touch the player's.
    static std::string HangFile() { return eng::Preferences::Store().Path() + ".hang"; }
    static std::string Describe(const char* state) {
        return std::string(
                   R"({"title":"main","device":"desktop","name":"main","callstacks":[{"name":"main","state":")") +
               state + R"(","supervised":true,"stack":[]}]})";
    }
    bool Sleep(int milliseconds) {  // false when it is time to end
        std::unique_lock lock(_lock);
        return !_wake.wait_for(lock, std::chrono::milliseconds(milliseconds), [this] { return _stops; });
    }
    void Watch() {
        while (Sleep(_settings.CheckInterval)) {
            uint64_t beat = gHeartbeat;
            if (!Sleep(_settings.CheckTimeout)) return;
            // With 50 before the pause and 51 after it, frames are still made; 50 and 50 is a
            // hang.
            if (gHeartbeat != beat) continue;
            std::ofstream(_file) << Describe("BLOCKED");  // there after the program was ended for it
            // Runs on the watching thread, as the main one is stuck.
            _possible(Describe("BLOCKED"));
            bool goesOn = true;
            while (gHeartbeat == beat && goesOn) goesOn = Sleep(_settings.HealthCheckTimeout);
            std::remove(_file.c_str());
            // Stopped during the hang: the file is gone, but no false alarm is told.
            if (!goesOn) return;
            _false(Describe("RUNNABLE"));
        }
    }
    Settings _settings;
    Report _possible, _false;
    std::string _file;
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
