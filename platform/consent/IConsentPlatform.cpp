/*
 * Plays the consent service with scripted results and a real form. The status lives in the
 * preferences and so outlasts the object, while the consent texts go to SharedPreferences. Update
 * settles whether consent is needed, and ShowPrivacyOptionsForm opens ConsentPage and stores what
 * the player chose.
 */
#include "platform/consent/IConsentPlatform.h"

#include "engine/storage/Preferences.h"
#include "platform/Later.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"
#include "platform/consent/ConsentPage.h"
#include "platform/device/SharedPreferences.h"

namespace platform {
namespace {

constexpr const char* kStatusKey = "consent:status";
// The same answer to all purposes, in the format that consent forms write.
constexpr const char *kAllowed = "CQdX9GAQdX9GAAKABBENABEgAP___wAAAAAAAAAAAAAA",
                     *kRefused = "CQdX9GAQdX9GAAKABBENABEgAAAAAAAAAAAAAAAAAAAA";

class LocalConsent final : public IConsentPlatform {
public:
    std::string PluginVersion() const override { return "local"; }
    // The status is stored as a number, so reordering ConsentStatus would change the meaning of
    // values already saved.
    ConsentStatus Status() const override { return ConsentStatus(eng::Preferences::GetInt(kStatusKey)); }
    void Update(bool underAge, Answer done) override {
        ServiceRecord::Note("consent", "update", {underAge ? "under age" : "of age"});
        std::string answer = ServiceScript::Answer("consent.status", "NotRequired");
        if (answer == "never") return;
        Later([=, this] {
            if (answer == "fail") return done(ConsentError{2, "no connection"});
            // An answer the player has given outlasts later updates until Reset. Otherwise the
            // scripted word must be the name of a status; any other word leaves the stored one as
            // it was.
            if (Status() != ConsentStatus::Obtained)
                for (auto& [name, number] : eng::Described<ConsentStatus>::kItems)
                    if (answer == name) eng::Preferences::SetInt(kStatusKey, number);
            // Only NotRequired gives 0; Unknown, Required and Obtained all give 1.
            SharedPreferences::SetInt("IABTCF_gdprApplies", Status() == ConsentStatus::NotRequired ? 0 : 1);
            done({});
        });
    }
    void LoadForm(Answer done) override {
        ServiceRecord::Note("consent", "loadForm");
        std::string answer = ServiceScript::Answer("consent.form", "ok");
        if (answer == "never") return;
        Later([=, this] {
            bool good = answer == "ok";
            // Set before the callback, so IsFormAvailable is already right inside it. A failed
            // load also takes back an earlier success.
            _isLoaded = good;
            if (good) done({});
            else done(ConsentError{3, "the form is not there"});
        });
    }
    bool IsFormAvailable() const override { return _isLoaded; }
    void ShowPrivacyOptionsForm(Answer done) override {
        ServiceRecord::Note("consent", "showPrivacyOptionsForm");
        if (ServiceScript::Answer("consent.show", "ok") != "ok")
            return Later([=] { done(ConsentError{4, "the form was closed"}); });
        // Everything is stored before done runs, so the caller can read the new status and texts
        // there. A refusal also counts as Obtained, because the status tells that the player
        // answered, not what.
        ConsentPage::Open([=](bool allows) {
            SharedPreferences::SetText("IABTCF_TCString", allows ? kAllowed : kRefused);
            SharedPreferences::SetText("IABTCF_AddtlConsent", allows ? "1~" : "");
            eng::Preferences::SetInt(kStatusKey, int(ConsentStatus::Obtained));
            ServiceRecord::Note("consent", "closed", {allows ? "allowed" : "refused"});
            done({});
        });
    }
    void Reset() override {
        ServiceRecord::Note("consent", "reset");
        // Only the status is deleted; the texts in SharedPreferences stay.
        eng::Preferences::Delete(kStatusKey);
    }

private:
    bool _isLoaded = false;
};

}  // namespace

std::shared_ptr<IConsentPlatform> IConsentPlatform::MakeLocal() {
    return std::make_shared<LocalConsent>();
}

}  // namespace platform
