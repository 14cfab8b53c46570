/*
 * Stands in locally for a remote configuration service. Fetch takes values from a content file and
 * holds them aside; Activate makes them the current ones and saves them with their fetch time, so
 * that the next start begins with them. AllValues lays the current values over the defaults. New
 * values therefore show only after a Fetch and then an Activate.
 */
#include "platform/RemoteStore.h"

#include "engine/content/Content.h"
#include "engine/content/Json.h"
#include "engine/core/Clock.h"
#include "engine/storage/Preferences.h"
#include "platform/Later.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"

namespace platform {
namespace {

constexpr const char *kTableKey = "remote:table", *kTimeKey = "remote:time";

class LocalRemoteStore final : public IRemoteStore {
public:
    LocalRemoteStore() {
        _active = Read(eng::Preferences::GetText(kTableKey));
        _time = std::atof(eng::Preferences::GetText(kTimeKey, "0").c_str());
    }
    void SetDefaults(Table defaults) override { _defaults = std::move(defaults); }
    // The answer "never" leaves `done` uncalled. Otherwise status and reason are set before `done`
    // is handed on, so it can read them. A failure keeps the time and the values fetched earlier.
    void Fetch(double expiration, std::function<void()> done) override {
        ServiceRecord::Note("remoteconfig", "fetch");
        std::string answer = ServiceScript::Answer("remote.fetch", "ok");
        if (answer == "never") return;
        // With an expiration of 3600 and a fetch at 1000, a call at 4000 is fresh (3000 < 3600)
        // and succeeds without needing the file; one at 4600 reads it again.
        bool isFresh = _time > 0 && eng::Clock::Utc() - _time < expiration;
        auto server = eng::Content::ReadFile("platform/remote_config.json");
        if (answer != "ok" || (!isFresh && !server)) {
            _status = FetchStatuses::Failure;
            _reason = "Error";
        } else {
            _status = FetchStatuses::Success;
            if (!isFresh) _fetched = Read(*server), _time = eng::Clock::Utc(), _hasNews = true;
        }
        Later(done);
    }
    void Activate(std::function<void(bool)> done) override {
        // Without news the current table stays and nothing is saved. The time is stored only here,
        // beside the table it belongs to, so a fetch that was not activated is forgotten at the
        // next start.
        if (std::exchange(_hasNews, false)) {
            _active = _fetched;
            eng::Preferences::SetText(kTableKey, eng::ToJson(_active, eng::JsonStyle::Compact));
            eng::Preferences::SetText(kTimeKey, std::to_string(_time));
        }
        bool good = ServiceScript::Answer("remote.activate", "ok") == "ok";
        Later([=] { done(good); });
    }
    double FetchTime() const override { return _time; }
    FetchStatuses LastFetchStatus() const override { return _status; }
    std::string LastFailureReason() const override { return _reason; }
    Table AllValues() const override {
        // Defaults go in first, so an active value with the same key replaces them.
        std::map<std::string, std::string> all(_defaults.begin(), _defaults.end());
        for (auto& [key, value] : _active) all[key] = value;
        return {all.begin(), all.end()};
    }

private:
    using Values = std::map<std::string, std::string>;
    // Text that can't be read as a table of strings gives an empty table.
    static Values Read(const std::string& json) { return eng::FromJson<Values>(json).value_or(Values()); }
    Table _defaults;
    Values _active, _fetched;
    double _time = 0;
    bool _hasNews = false;
    FetchStatuses _status = FetchStatuses::Success;
    std::string _reason = "Invalid";
};

}  // namespace

std::shared_ptr<IRemoteStore> IRemoteStore::MakeLocal() {
    return std::make_shared<LocalRemoteStore>();
}

}  // namespace platform
