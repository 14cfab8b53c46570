// Asks time servers for the time of day, on a thread of its own. One request is answered after the other.
#pragma once
#include "platform/web/ITimeServer.h"

namespace Zemko::TimeManagement {

class NetworkTime {
public:
    enum class TimeType {
        OnlineTime,         // of a server, just now
        OfflineTime,        // there is none; the time is 0
        OnlineTimeBuffered  // the last one, not some seconds old
    };
    using Result = std::function<void(TimeType, int64_t unixSeconds)>;

    static constexpr int NtpPort = 123;
    static constexpr uint8_t NtpType = 27;             // version 3, a client's request
    static constexpr int64_t ObsolescenceRequest = 5;  // seconds that an answer serves for

    static void Run();
    static void Stop();  // requests that wait are answered at once, without a time
    static bool IsRunning();
    static void Request(Result);  // answered on the worker's thread

    // The time in a server's answer, in Unix seconds; throws std::runtime_error for one that tells none.
    static int64_t ReadAnswer(const platform::ITimeServer::Packet&, size_t length);
};
ENUM(NetworkTime::TimeType, OnlineTime, OfflineTime, OnlineTimeBuffered)

}  // namespace Zemko::TimeManagement
