#include "game/dev/workshop/sdk/SdkReports.h"

#include "platform/ServiceRecord.h"
#include "platform/web/DeepLinks.h"
#include "sdk/analytics/appsflyer/AppsFlyerDeepLinks.h"
#include "sdk/analytics/areas/CrossPromo.h"
#include "sdk/analytics/areas/InAppPurchasesAnalytics.h"
#include "sdk/analytics/areas/MediationAnalytics.h"
#include "sdk/core/abstraction/IAnrChecker.h"

using namespace VelloranSDK::Module;
using Core::Velloran;
using Debug::DebugConfig;

DESCRIBE(SdkReports) {}

void SdkReports::OnStarted() {
    auto last = [] {
        auto lines = platform::ServiceRecord::Lines();
        return lines.empty() ? std::string("nothing") : lines.back().substr(0, 60);
    };
    Debug().CreateInfo(DebugConfig::Analytics, "Reports", "Told last", last, IsActive);
    AddLinks();
    AddPurchases();
    AddOtherGames();
    AddHangs();
}

void SdkReports::AddButton(const char* section, const char* label, void (*report)()) {
    Debug().CreateButton(DebugConfig::Analytics, section, label, nullptr, IsActive, report);
}

static const Core::Needed<Core::IAnrChecker> kWatchdog;
void SdkReports::AddHangs() {
    if (!kWatchdog) return;
    AddButton("Hangs", "Pretend one", [] { kWatchdog->GenerateTestAnr(); });
    AddButton("Hangs", "Watch no longer", [] { kWatchdog->StopChecking(); });
    AddButton("Hangs", "Watch again", [] { kWatchdog->StartChecking(); });
}

void SdkReports::AddLinks() {
    using Core::DeepLinkType;
    for (DeepLinkType type : {DeepLinkType::Install, DeepLinkType::Startup, DeepLinkType::Foreground}) {
        auto text = [type] {
            auto links = Velloran::ServiceLocator().Resolve<AppsFlyer::AppsFlyerDeepLinkService>();
            auto* data = links ? links->GetDeepLinkData(type) : nullptr;
            if (!data || !data->IsActivated()) return std::string("none");
            return Format("{0}: {1}{2}", data->DeepLinkValue().value_or(""), data->TryGetHost().value_or(""),
                          data->TryGetPath().value_or(""));
        };
        Debug().CreateInfo(DebugConfig::Analytics, "Links", NameOf(type), text, IsActive);
    }
    AddButton("Links", "Open one",
              [] { platform::DeepLinks::Open("ninewells://shop/gold?deep_link_value=gold"); });
}

static const Core::Needed<Analytics::InAppPurchasesAnalyticsService> kPurchases;
static const Analytics::PurchaseInfo kPurchase{.Placement = "workshop",
                                               .TransactionId = "sample",
                                               .ProductId = "gold_1",
                                               .ProductName = "Gold",
                                               .ProductType = "Consumable",
                                               .CurrencyCode = "EUR",
                                               .LocalizedPrice = "1.99",
                                               .RealPrice = "2.19"};
void SdkReports::AddPurchases() {
    if (!kPurchases) return;
    AddButton("Purchases", "An offer", [] { kPurchases->LogOfferShow("sale", "Spring", "Gold"); });
    AddButton("Purchases", "Begun", [] { kPurchases->LogPurchaseInit(kPurchase); });
    AddButton("Purchases", "Paid", [] { kPurchases->LogPurchaseSuccess(kPurchase); });
    AddButton("Purchases", "Refused", [] { kPurchases->LogPurchaseError(kPurchase, "no money"); });
}

static const Core::Needed<Analytics::ICrossPromoAnalyticsService> kBanners;
static Analytics::ICrossPromoAdActionParams SampleBanner() {
    Analytics::ICrossPromoAdActionParams banner;
    banner.AdType = Advertising::AdType::Banner;
    banner.CreativeId = "sample";
    banner.CreativeName = "Ten Wells";
    banner.CampaignName = "workshop";
    banner.PlatformAppId = "example.tenwells.game";
    return banner;
}
void SdkReports::AddOtherGames() {
    if (!kBanners) return;
    AddButton("Another game's banner", "Shown", [] {
        auto banner = SampleBanner();
        kBanners->SendAdImpressionReceived(banner);
    });
    AddButton("Another game's banner", "Tapped", [] {
        auto banner = SampleBanner();
        kBanners->SendAdClicked(banner);
    });
}
