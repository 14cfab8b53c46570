// The ids that services gave this player.
#pragma once
#include "sdk/analytics/IAnalytics.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Core {
class IUserIdStorageSetter;
}

namespace VelloranSDK::Module::Analytics {

// Both ids start empty, so setting an empty id at first is no change and raises nothing.
class UserInfo final : public eng::Object {
    BINDABLE(UserInfo)
    Core::Needed<Core::IUserIdStorageSetter> _ids;

public:
    eng::Event<std::string> FirebaseIDChanged, AppsFlyerIDChanged;
    // Returns a reference into this object; copy the text if it must survive the next change.
    const std::string& FirebaseID() const { return _firebase; }
    const std::string& AppsFlyerID() const { return _appsFlyer; }
    void SetFirebaseID(const std::string&);
    void SetAppsFlyerID(const std::string&);

private:
    std::string _firebase, _appsFlyer;
};

}  // namespace VelloranSDK::Module::Analytics
