/*
 * Plays the ad mediation and its helper locally. Load marks a unit as ready, Show uses that mark
 * up and opens an AdPage, and the page's callbacks become the events of the ad's format. The two
 * classes meet only in the per-run tables: the helper marks units and sets times there, and
 * LocalMax reads them when an ad is shown. ServiceScript decides how each start, load, show and
 * destroy ends.
 */
#include "platform/ads/IAppLovinMax.h"

#include <map>
#include <set>

#include "engine/core/PerRun.h"
#include "engine/core/describe/JsonWriter.h"
#include "engine/core/text/Format.h"
#include "platform/Later.h"
#include "platform/Service.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"
#include "platform/ads/AdPage.h"
#include "platform/device/Device.h"

namespace platform {

std::string MaxAdInfo::Text() const {
    return eng::Format("[AdInfo adUnitIdentifier: {0}, adFormat: {1}, networkName: {2}, placement: {3}]",
                       AdUnitId, AdFormat, NetworkName, Placement);
}

namespace {

const char* NameOfFormat(IAppLovinMax::Formats format) {
    // Indexed by the enum's value, so the order must match Formats.
    static constexpr const char* kNames[] = {"interstitial", "rewarded", "banner"};
    return kNames[int(format)];
}

// The loaded ads, and those among them that will close by themselves.
eng::PerRun<std::set<std::pair<IAppLovinMax::Formats, std::string>>> gReady, gTimed;
// A format without an entry reads as 0 seconds: its timed ad closes on the page's first frame, or
// for a rewarded ad as soon as the reward is earned.
eng::PerRun<std::map<IAppLovinMax::Formats, int>> gCloseTimes;  // seconds

// Builds the helper's message as one JSON object. The listener is looked up when the ad closes, so
// one set after the show is still told.
void TellClosed(IAppLovinMax::Formats format, const MaxAdInfo& info) {
    auto& tell = Service<IMaxAdHelper>::Get().OnAdAutoClosed;
    if (!tell) return;
    eng::JsonWriter json(eng::JsonStyle::Compact);
    json.Open('{');
    for (auto& [key, value] : std::initializer_list<std::pair<const char*, std::string>>{
             {"adUnitId", info.AdUnitId},
             {"adFormat", info.AdFormat},
             {"networkName", info.NetworkName},
             {"placement", info.Placement},
             {"creativeId", info.CreativeId},
             {"custom_adType", NameOfFormat(format)}}) {
        json.Member(key);
        json.Text(value);
    }
    json.Member("revenue");
    // Written raw so that it stays a number; 0.01 becomes 0.010000.
    json.Raw(std::to_string(info.Revenue));
    json.Close('}');
    tell(json.Take());
}

// Has an ad ready one second after the request, and shows the local ad page.
class LocalMax final : public IAppLovinMax {
public:
    void Initialize(const std::vector<std::string>& units) override {
        std::string all;
        for (const std::string& unit : units) all += (all.empty() ? "" : ",") + unit;
        Note("initialize", {all});
        std::string answer = ServiceScript::Answer("ads.start", "ok");
        if (answer == "never") return;
        // Set before the event is queued, so Configuration() may already have the result while
        // Started is still to come. The answer "never" leaves both untouched.
        _configuration = {answer == "ok", "DE"};
        // Capturing `this` relies on Service keeping a replaced implementation until the end of
        // the run.
        Later([this] { Started.Raise(_configuration); });
    }
    void SetVerboseLogging(bool on) override { Note("setVerboseLogging", {Truth(on)}); }
    void SetExtraParameter(const std::string& key, const std::string& value) override {
        Note("setExtraParameter", {key, value});
    }
    void SetHasUserConsent(bool given) override { Note("setHasUserConsent", {Truth(given)}); }
    void SetDoNotSell(bool value) override { Note("setDoNotSell", {Truth(value)}); }
    void SetCreativeDebuggerEnabled(bool on) override { Note("setCreativeDebuggerEnabled", {Truth(on)}); }
    void SetUserId(const std::string& id) override { Note("setUserId", {id}); }
    void ShowMediationDebugger() override { Note("showMediationDebugger"); }
    std::string Version() const override { return "local"; }
    MaxConfiguration Configuration() const override { return _configuration; }

    void Load(Formats format, const std::string& unit) override {
        Note("load", {NameOfFormat(format), unit});
        // The script is asked at the request and not a second later, so its answers follow the
        // order of the calls.
        std::string answer = ServiceScript::Answer("ads.load", "ok");
        if (answer == "never") return;
        Later(1, [=, this] {
            // Checked when the answer is due. A missing connection fails the load even if the
            // script said "ok".
            if (Device::Reachability() == Reachability::NotReachable)
                return Of(format).LoadFailed.Raise(unit, {-1009, "no connection"});
            if (answer != "ok") return Of(format).LoadFailed.Raise(unit, {204, "no fill"});
            // Marked before the event, so a listener of Loaded finds the ad ready and can show it
            // at once. Loading the same unit twice leaves one mark.
            gReady->insert({format, unit});
            Of(format).Loaded.Raise(InfoOf(format, unit));
        });
    }
    bool IsReady(Formats format, const std::string& unit) const override {
        return gReady->contains({format, unit});
    }
    void Show(Formats format, const std::string& unit, const std::string& placement) override {
        Note("show", {NameOfFormat(format), unit, placement});
        // The ad is used up whatever the script answers, so even after a failed show the unit must
        // be loaded again to be ready.
        gReady->erase({format, unit});
        std::string answer = ServiceScript::Answer("ads.show", "watch");
        if (answer == "never") return;
        MaxAdInfo info = InfoOf(format, unit);
        info.Placement = placement;
        // A watched rewarded ad raises Displayed, RevenuePaid, ReceivedReward and Hidden, in that
        // order. If the player closes the page early, the reward is left out. A failed show raises
        // DisplayFailed alone.
        Later([=, this] {
            AdEvents& events = Of(format);
            if (answer == "fail") return events.DisplayFailed.Raise({-1, "it could not be shown"}, info);
            events.Displayed.Raise(info);
            events.RevenuePaid.Raise(info);
            // A banner has no page and no end, so it stops after the revenue.
            if (format == Formats::Banner) return;
            // These callbacks outlive this lambda, so they copy what they need. They call Of again
            // because capturing `events` by value would copy the events themselves, along with
            // their listeners.
            auto closed = [=, this] { Of(format).Hidden.Raise(info); };
            // A skipped ad opens no page: it ends after one second without a reward.
            if (answer == "skip") return Later(1, closed);
            auto watched = [=, this] {
                if (format == Formats::Rewarded) Rewarded.ReceivedReward.Raise("1 reward", info);
            };
            eng::Ref<AdPage> page = AdPage::Open(format == Formats::Rewarded, watched, closed);
            // Erasing comes first, so the timer mark is spent even when there is no page.
            // PrepareCloseTimer is therefore needed again for each timed show. TellClosed runs
            // before Hidden is raised, since the page calls it before closing.
            if (gTimed->erase({format, unit}) && page)
                page->CloseAfter((*gCloseTimes)[format], [=] { TellClosed(format, info); });
        });
    }
    void SetLocalExtraParameter(Formats format, const std::string& unit, const std::string& key,
                                const std::string& value) override {
        Note("setLocalExtraParameter", {NameOfFormat(format), unit, key, value});
    }
    void CreateBanner(const std::string& unit, int position, eng::Colour) override {
        Note("createBanner", {unit, std::to_string(position)});
        Load(Formats::Banner, unit);
    }
    void HideBanner(const std::string& unit) override { Note("hideBanner", {unit}); }
    void DestroyBanner(const std::string& unit) override { Note("destroyBanner", {unit}); }

private:
    static void Note(const char* call, std::initializer_list<std::string> values = {}) {
        ServiceRecord::Note("max", call, values);
    }
    static MaxAdInfo InfoOf(Formats format, const std::string& unit) {
        // Filled by position, so a change in the order of MaxAdInfo's fields must be followed
        // here. The placement stays empty until Show sets it.
        return {unit, NameOfFormat(format), "House", "", "", "thirsty", 0.01, ""};
    }
    MaxConfiguration _configuration;
};

class LocalAdHelper final : public IMaxAdHelper {
public:
    void SetLoggerEnabled(bool on) override { Note("setLoggerEnabled", {Truth(on)}); }
    void SetAdCloseEnabled(bool on) override { Note("setAdCloseEnabled", {Truth(on)}); }
    void SetCloseTime(IAppLovinMax::Formats format, int seconds) override {
        Note("setCloseTime", {NameOfFormat(format), std::to_string(seconds)});
        (*gCloseTimes)[format] = seconds;
    }
    AdHelperResult PrepareCloseTimer(IAppLovinMax::Formats format, const std::string& unit) override {
        Note("prepareCloseTimer", {NameOfFormat(format), unit});
        // Only leaves a mark. The seconds are read when the ad is shown, so SetCloseTime may also
        // come after this call.
        gTimed->insert({format, unit});
        return {unit, true, false, ""};
    }
    AdHelperResult TryDestroyAd(IAppLovinMax::Formats format, const std::string& unit) override {
        Note("tryDestroyAd", {NameOfFormat(format), unit});
        // A refusal leaves the ad ready to be shown and is not marked as critical. Success is also
        // reported for a unit that was not loaded.
        if (ServiceScript::Answer("ads.destroy", "ok") != "ok")
            return {unit, false, false, "the ad is in use"};
        gReady->erase({format, unit});
        return {unit, true, false, ""};
    }

private:
    static void Note(const char* call, std::initializer_list<std::string> values) {
        ServiceRecord::Note("adhelper", call, values);
    }
};

}  // namespace

std::shared_ptr<IAppLovinMax> IAppLovinMax::MakeLocal() {
    return std::make_shared<LocalMax>();
}
std::shared_ptr<IMaxAdHelper> IMaxAdHelper::MakeLocal() {
    return std::make_shared<LocalAdHelper>();
}

}  // namespace platform
