// The kinds of ads, and how requests for them end.
#pragma once
#include "engine/core/describe/Describe.h"

namespace VelloranSDK::Module::Advertising {

enum class AdType { None = 0, RewardedVideo = 1, Interstitial = 2, Banner = 4 };
FLAGS(AdType, None, RewardedVideo, Interstitial, Banner)

constexpr AdType kAllAdTypes[] = {AdType::RewardedVideo, AdType::Interstitial, AdType::Banner};

// How a request to show an ad ended.
enum class AdActionResultType {
    Error = 0,
    Success = 1,
    Skip = 2,
    NoInternet = 3,
    NotAvailable = 4,
    Unknown = -1
};
ENUM(AdActionResultType, Error, Success, Skip, NoInternet, NotAvailable, Unknown)

enum class AdvertisingPriority {  // lower values are shown first
    TopPriority,
    MediationRegular,
    MediationLower,
    CrossPromoFirstShow,
    DefaultPriority,
    CrossPromoRegular,
    MediationMalfunction,
    MediationMalfunctionLower,
    LowestPriority
};

}  // namespace VelloranSDK::Module::Advertising
