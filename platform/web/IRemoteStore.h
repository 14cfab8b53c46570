// The remote-configuration service. The local implementation reads the file
// content/platform/remote_config.json in place of a server; without that file, the machine is offline.
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/describe/Describe.h"
#include "engine/core/events/Event.h"

namespace platform {

class IRemoteStore {
public:
    enum class FetchStatuses { Success, Failure, Pending };
    using Table = std::vector<std::pair<std::string, std::string>>;
    virtual ~IRemoteStore() = default;
    static std::shared_ptr<IRemoteStore> MakeLocal();

    // The keys that changed on the server while the game runs, or the reason why updates can't be received.
    struct News {
        std::vector<std::string> Keys;
        std::string Error;
    };
    eng::Event<const News&> ConfigUpdated;

    virtual void SetDefaults(Table) = 0;
    // Asks the server, unless the last answer is younger than `expiration` seconds.
    virtual void Fetch(double expiration, std::function<void()> done) = 0;
    // Makes the fetched values the current ones. Answers false when it failed.
    virtual void Activate(std::function<void(bool)> done) = 0;
    virtual double FetchTime() const = 0;  // seconds since 1970; 0: never
    virtual FetchStatuses LastFetchStatus() const = 0;
    virtual std::string LastFailureReason() const = 0;
    virtual Table AllValues() const = 0;  // the defaults, overridden by the activated values
};
ENUM(IRemoteStore::FetchStatuses, Success, Failure, Pending)

}  // namespace platform
