// Advertisements for the publisher's other games: reports who saw one, and who went to the store.
#pragma once
#include "sdk/analytics/areas/CrossPromo.h"

namespace VelloranSDK::Module::AppsFlyer {

void InstallCrossPromo(Core::ServiceLocator&, Analytics::ICrossPromoAnalyticsService&);

}  // namespace VelloranSDK::Module::AppsFlyer
