/*
 * Keeps the latest ids and, on a real change, tells the listeners first and the id storage second.
 */
#include "sdk/analytics/areas/UserInfo.h"

#include "sdk/core/utility/UserIdStorage.h"

namespace VelloranSDK::Module::Analytics {

void UserInfo::SetFirebaseID(const std::string& id) {
    if (id == _firebase) return;
    // Stored before the event is raised, so a listener that reads FirebaseID() gets the new id.
    _firebase = id;
    FirebaseIDChanged.Raise(id);
    if (_ids) _ids->SetFirebaseId(id);
}
void UserInfo::SetAppsFlyerID(const std::string& id) {
    if (id == _appsFlyer) return;
    _appsFlyer = id;
    AppsFlyerIDChanged.Raise(id);
    if (_ids) _ids->SetAppsFlyerId(id);
}

}  // namespace VelloranSDK::Module::Analytics
