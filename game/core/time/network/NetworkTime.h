// Asks time servers for the time of day, on a thread of its own. Requests are answered one after the other.
#pragma once
#include "platform/web/ITimeServer.h"

namespace Zemko::TimeManagement {

class NetworkTime {
public:
    enum class TimeType {
        OnlineTime,         // from a server, just now
        OfflineTime,        // no server answered; the time is 0
        OnlineTimeBuffered  // the last answer, a few seconds old at most
    };
    using Result = std::function<void(TimeType, int64_t unixSeconds)>;

    static constexpr int NtpPort = 123;
    static constexpr uint8_t NtpType = 27;             // version 3, a client's request
    static constexpr int64_t ObsolescenceRequest = 5;  // seconds that an answer stays valid

    static void Run();
    static void Stop();  // waiting requests are answered at once, without a time
    static bool IsRunning();
    static void Request(Result);  // answered on the worker's thread

    // The time in a server's answer, in Unix seconds. Throws std::runtime_error when the answer has no time.
    static int64_t ReadAnswer(const platform::ITimeServer::Packet&, size_t length);
};
ENUM(NetworkTime::TimeType, OnlineTime, OfflineTime, OnlineTimeBuffered)

}  // namespace Zemko::TimeManagement
