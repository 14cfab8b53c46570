/*
 * Plays the remote-configuration service from a local file. Values move in stages: Ask reads them
 * into _fetched, and Activate moves them to _active and saves them, so that the next run starts
 * with them. AllValues lays _active over the defaults. Callbacks are handed to Later, and
 * ServiceScript can replace the outcome of a fetch or an activation. Beside this, a check that
 * renews itself watches the file and raises ConfigUpdated.
 */
#include "platform/web/IRemoteStore.h"

#include <algorithm>
#include <set>

#include "engine/content/Content.h"
#include "engine/content/Json.h"
#include "engine/content/text/SceneText.h"
#include "engine/core/log/Log.h"
#include "engine/core/time/Clock.h"
#include "engine/storage/Preferences.h"
#include "platform/Later.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"

namespace platform {
namespace {

constexpr const char *kTableKey = "remote:table", *kTimeKey = "remote:time",
                     *kServer = "platform/remote_config.json";

class LocalRemoteStore final : public IRemoteStore {
public:
    LocalRemoteStore() {
        // A missing or unreadable table counts as empty, so the defaults show through.
        _active = eng::FromJson<Values>(eng::Preferences::GetText(kTableKey)).value_or(Values());
        _time = std::atof(eng::Preferences::GetText(kTimeKey, "0").c_str());
        LookForNews();
    }
    void SetDefaults(Table defaults) override { _defaults = std::move(defaults); }

    void Fetch(double expiration, std::function<void()> done) override {
        ServiceRecord::Note("remoteconfig", "fetch");
        std::string answer = ServiceScript::Answer("remote.fetch", "ok");
        // Returns before anything is queued: done is not called, and status and reason keep their
        // earlier values.
        if (answer == "never") return;
        // With _time at 1000, the clock at 1100 and an expiration of 3600, the age of 100 is
        // fresh: the fetch succeeds without reading the file. A _time of 0 means nothing was
        // fetched yet and is never fresh.
        bool isFresh = _time > 0 && eng::Clock::Since(_time) < expiration;
        if (answer != "ok") _reason = "Error";
        else _reason = isFresh ? "" : Ask();
        _status = _reason.empty() ? FetchStatuses::Success : FetchStatuses::Failure;
        Later(done);
    }
    void Activate(std::function<void(bool)> done) override {
        bool good = ServiceScript::Answer("remote.activate", "ok") == "ok";
        // With nothing fetched, the values stay as they are and the callback still gets true.
        if (good && _fetched) {
            _active = *std::exchange(_fetched, std::nullopt);
            eng::Preferences::SetText(kTableKey, eng::ToJson(_active, eng::JsonStyle::Compact));
            // The time is saved here with its table and not in Ask; otherwise a restart could find
            // a fresh time whose values were never activated and are gone.
            eng::Preferences::SetText(kTimeKey, std::to_string(_time));
        }
        Later([=] { done(good); });
    }
    double FetchTime() const override { return _time; }
    FetchStatuses LastFetchStatus() const override { return _status; }
    std::string LastFailureReason() const override { return _reason; }
    Table AllValues() const override {
        // Defaults a=1, b=2 under active values b=3, c=4 give a=1, b=3, c=4, sorted by key.
        Values all(_defaults.begin(), _defaults.end());
        for (auto& [key, value] : _active) all[key] = value;
        return {all.begin(), all.end()};
    }

private:
    using Values = std::map<std::string, std::string>;

    // Reads the server's values into _fetched. Returns the reason for a failure, or an empty text.
    std::string Ask() {
        auto answer = eng::Content::ReadFile(kServer);
        if (!answer) return "Error";
        auto values = Read(*answer);
        if (!values) {
            eng::LogError("{0} is no JSON object: the remote values stay as they were", kServer);
            return "Invalid";
        }
        // Only a readable table gets this far, so a failed attempt keeps the earlier fetched
        // values and their time.
        _fetched = std::move(*values);
        _time = eng::Clock::Utc();
        return "";
    }

    // All values are texts, but people who write the file may leave out the quotes around numbers.
    static std::optional<Values> Read(const std::string& json) {
        using eng::parsing::NodeKind;
        std::string error;
        eng::parsing::Node table = eng::parsing::ParseValue(json, error);
        if (!error.empty() || table.Kind != NodeKind::Record) return std::nullopt;
        Values values;
        for (size_t i = 0; i < table.Items.size(); ++i) {
            const auto& value = table.Items[i];
            if (value.Kind == NodeKind::Text || value.Kind == NodeKind::Word ||
                value.Kind == NodeKind::Number)
                values[table.Keys[i]] = value.Text;
            else eng::LogError("{0}: the value of {1} must be a text", kServer, table.Keys[i]);
        }
        return values;
    }

    // The server reports changes by itself, but only when somebody listens.
    void LookForNews() {
        constexpr double kSeconds = 5;
        Later(kSeconds, [this] {
            // Comes first, so that the early returns below don't end the repetition.
            LookForNews();
            if (ConfigUpdated.Empty()) return;
            std::string text = eng::Content::ReadFile(kServer).value_or("");
            // Stores the new text while comparing it with the old one. A missing file reads as
            // empty, so its disappearance is reported once, and a file that was never there not at
            // all.
            if (text == std::exchange(_seen, text)) return;
            // Ask also fills _fetched, so a listener can call Activate without another Fetch.
            News news{.Error = Ask()};
            if (news.Error.empty()) news.Keys = KeysThatDiffer(*_fetched, _active);
            if (!news.Keys.empty() || !news.Error.empty()) ConfigUpdated.Raise(news);
        });
    }
    static std::vector<std::string> KeysThatDiffer(const Values& one, const Values& other) {
        std::vector<std::pair<std::string, std::string>> entries;
        // Needs sorted input, which the maps provide. Comparing a=1, b=2 with a=1, b=3, c=4 leaves
        // b=2, b=3 and c=4; the set below reduces them to the keys b and c.
        std::set_symmetric_difference(one.begin(), one.end(), other.begin(), other.end(),
                                      std::back_inserter(entries));
        std::set<std::string> keys;
        for (auto& [key, value] : entries) keys.insert(key);
        return {keys.begin(), keys.end()};
    }

    Table _defaults;
    Values _active;
    std::optional<Values> _fetched;  // waits to be activated
    std::string _seen;               // the server's answer at the last check
    double _time = 0;
    FetchStatuses _status = FetchStatuses::Success;
    std::string _reason = "Invalid";
};

}  // namespace

std::shared_ptr<IRemoteStore> IRemoteStore::MakeLocal() {
    return std::make_shared<LocalRemoteStore>();
}

}  // namespace platform
