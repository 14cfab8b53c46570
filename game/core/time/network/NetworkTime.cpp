#include "game/core/time/network/NetworkTime.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/core/threads/CallQueue.h"
#include "game/core/time/TimeManager.h"
#include "platform/Service.h"

namespace Zemko::TimeManagement {
namespace {

const char* const kServersList[] = {"0.pool.ntp.org", "1.pool.ntp.org", "2.pool.ntp.org", "3.pool.ntp.org",
                                    "pool.ntp.org"};

// The main thread writes the worker's lines: at the program's end, the worker may outlive the log.
void Say(std::string line) {
    RunOnMainThread([line = std::move(line)] { LogInfo("{0}", line); });
}

// Data that the requests share. It outlives the worker, and may outlive the program's end by a moment.
struct Shared {
    std::mutex Mutex;
    std::condition_variable Woken;
    std::deque<NetworkTime::Result> Requests;
    int Worker = 0;                                                 // number of the running worker; 0: none
    std::atomic<int64_t> LastNetworkTime = 0, LastRequestTime = 0;  // the previous worker may still be busy
};
std::shared_ptr<Shared> gShared = std::make_shared<Shared>();
int gLastWorker = 0;

int64_t GetTimeFromServer(platform::ITimeServer& server, const char* name) {
    platform::ITimeServer::Packet data{};
    data[0] = NetworkTime::NtpType;
    size_t length = server.Exchange(name, NetworkTime::NtpPort, data);
    return NetworkTime::ReadAnswer(data, length);
}

void Answer(const NetworkTime::Result& result, NetworkTime::TimeType type, int64_t time) {
    if (!result) return;
    try {
        result(type, time);
    } catch (const std::exception& error) {
        Say(std::string("NClock: ") + error.what());
    }
}

void RequestTime(Shared& shared, platform::ITimeServer& server, const NetworkTime::Result& result) {
    int64_t sinceLast = TimeManager::TimeUtc() - shared.LastRequestTime;
    if (shared.LastNetworkTime > 0 && sinceLast >= 0 && sinceLast < NetworkTime::ObsolescenceRequest)
        return Answer(result, NetworkTime::TimeType::OnlineTimeBuffered, shared.LastNetworkTime);
    for (const char* name : kServersList) {
        int64_t time = 0;
        try {
            time = GetTimeFromServer(server, name);
        } catch (const std::exception& error) {
            Say(std::string("Get time cancel: ") + error.what());
        }
        shared.LastRequestTime = TimeManager::TimeUtc();
        if (time == 0) continue;
        shared.LastNetworkTime = time;
        Answer(result, NetworkTime::TimeType::OnlineTime, time);
        return Say(std::string("Time get from ") + name);
    }
    Answer(result, NetworkTime::TimeType::OfflineTime, 0);
    Say("Time unavailable");
}

void Work(std::shared_ptr<Shared> shared, int number, std::shared_ptr<platform::ITimeServer> server) {
    Say("NClock: started");
    std::unique_lock lock(shared->Mutex);
    while (shared->Worker == number) {
        if (!shared->Requests.empty()) {
            NetworkTime::Result result = std::move(shared->Requests.front());
            shared->Requests.pop_front();
            lock.unlock();
            RequestTime(*shared, *server, result);
            lock.lock();
        }
        shared->Woken.wait_for(lock, std::chrono::milliseconds(100),
                               [&] { return shared->Worker != number; });
    }
    lock.unlock();
    Say("NClock: stopped");
}

}  // namespace

void NetworkTime::Run() {
    std::lock_guard lock(gShared->Mutex);
    if (gShared->Worker) return;
    gShared->Worker = ++gLastWorker;
    std::thread(Work, gShared, gShared->Worker, platform::Service<platform::ITimeServer>::Share()).detach();
}

void NetworkTime::Stop() {
    std::deque<Result> waiting;
    {
        std::lock_guard lock(gShared->Mutex);
        if (!gShared->Worker) return;
        gShared->Worker = 0;
        waiting.swap(gShared->Requests);
    }
    gShared->Woken.notify_all();
    for (const Result& result : waiting) Answer(result, TimeType::OfflineTime, 0);
}

bool NetworkTime::IsRunning() {
    std::lock_guard lock(gShared->Mutex);
    return gShared->Worker != 0;
}

void NetworkTime::Request(Result result) {
    std::lock_guard lock(gShared->Mutex);
    gShared->Requests.push_back(std::move(result));
}

int64_t NetworkTime::ReadAnswer(const platform::ITimeServer::Packet& data, size_t length) {
    uint32_t seconds = 0;  // since 1900
    for (size_t i = 40; i < 44; ++i) seconds = seconds << 8 | data[i];
    if (length < data.size() || (data[0] & 7) != 4 || seconds == 0)
        throw std::runtime_error("the answer tells no time");
    // The seconds start again from 0 in February 2036: small numbers are times after that.
    constexpr int64_t kAll = int64_t(1) << 32;
    return int64_t(seconds) + (seconds < kAll / 2 ? kAll : 0) - 2'208'988'800;
}

}  // namespace Zemko::TimeManagement
