/*
 * Passes events and settings on to the Orvento library on Android. Orvento turns property maps
 * into JSON, writes a log line if logs are on, and hands the values with InstanceName to its
 * platform object. OrventoAndroid, used when no other platform is given, forwards them to the
 * library service, for the most part by method name through Call. Nothing is queued or kept here
 * apart from the log switch, so calls reach the library in the order they are made.
 */
#include "sdk/core/orvento/Orvento.h"

#include "engine/core/log/Log.h"
#include "platform/Service.h"
#include "sdk/core/utility/JsonUtility.h"

namespace OrventoSDK {

using VelloranSDK::Module::Core::JsonUtility;

namespace {

// Static calls on the library's plugin class, each with its arguments in a fixed order.
class OrventoAndroid final : public IOrventoPlatform {
public:
    void Init(const std::string& instance, const std::string& apiKey) override {
        Library().Init(instance, apiKey);
        // Follows Init, so that the instance has been set up with its key before tracking is
        // turned on for it.
        Library().EnableForegroundTracking(instance);
    }
    void EnableLog(const std::string& instance, bool isDebug) override {
        Call("setDebug", instance, {Truth(isDebug)});
    }
    void SetTrackingOptions(const std::string& instance, const std::string& json) override {
        Call("setTrackingOptions", instance, {json});
    }
    // The three overloads share the method name "logEvent" and differ in the number of values: the
    // name, then the JSON, then the session flag.
    void LogEvent(const std::string& instance, const std::string& evt) override {
        Call("logEvent", instance, {evt});
    }
    void LogEvent(const std::string& instance, const std::string& evt, const std::string& json) override {
        Call("logEvent", instance, {evt, json});
    }
    void LogEvent(const std::string& instance, const std::string& evt, const std::string& json,
                  bool outOfSession) override {
        Call("logEvent", instance, {evt, json, Truth(outOfSession)});
    }
    void SetAbProperties(const std::string& instance, const std::string& abbreviation,
                         const std::string& json) override {
        // The abbreviation goes before the JSON; both are plain strings, so a swap would compile
        // unnoticed.
        Call("setAbProperties", instance, {abbreviation, json});
    }
    void ClearAbProperties(const std::string& instance) override { Call("clearAbProperties", instance, {}); }
    void SetServer(const std::string& instance, const std::string& value) override {
        Call("setServer", instance, {value});
    }
    void SetMinTimeBetweenSessionsMillis(const std::string& instance, int64_t time) override {
        // Values travel as text, so 5000 becomes "5000".
        Call("setMinTimeBetweenSessionsMillis", instance, {std::to_string(time)});
    }
    void SetLibraryName(const std::string& instance, const std::string& name) override {
        Call("setLibraryName", instance, {name});
    }
    std::string GetLibraryVersion(const std::string& instance) override {
        // Calls the library directly, because Call returns nothing.
        return Library().GetLibraryVersion(instance);
    }
    void SetCoppaEnabled(const std::string& instance, bool isEnabled) override {
        // The choice lies in the method name, so no value is sent.
        Call(isEnabled ? "enableCoppaControl" : "disableCoppaControl", instance, {});
    }
    void SetAppsFlyerId(const std::string& instance, const std::string& id) override {
        Call("setAppsFlyerId", instance, {id});
    }
    void ForceSendEvents(const std::string& instance) override { Call("forceSendEvents", instance, {}); }

private:
    // Looks the service up for each call and keeps no reference to it.
    static platform::IOrventoLibrary& Library() {
        return platform::Service<platform::IOrventoLibrary>::Get();
    }
    // The method name is a plain string that the compiler cannot check, and the values must be in
    // the order that method expects.
    static void Call(const char* method, const std::string& instance,
                     std::initializer_list<std::string> values) {
        Library().Call(method, instance, values);
    }
    // Lower case for the library, while the log lines below write "True" and "False".
    static std::string Truth(bool value) { return value ? "true" : "false"; }
};

}  // namespace

Orvento::Orvento(std::shared_ptr<IOrventoPlatform> platform) : _platform(std::move(platform)) {
    // A null platform means the Android one, so the methods below can use _platform without a
    // check.
    if (!_platform) _platform = std::make_shared<OrventoAndroid>();
    // Done in the constructor, so the name is set before Init can be called.
    _platform->SetLibraryName(InstanceName, "orvento-native");
}

void Orvento::Log(const std::string& line) const {
    // The line is passed as an argument, not as the format, since JSON in it contains braces.
    // Callers build the line even when logs are off.
    if (_logs) LogInfo("{0}", line);
}

void Orvento::Init(const std::string& apiKey) {
    Log(PackageVersion);
    // Asks for the version before the library's Init, and does so whether or not logs are on.
    Log("ORVENTO Native library version: " + _platform->GetLibraryVersion(InstanceName));
    _platform->Init(InstanceName, apiKey);
}
void Orvento::EnableLog(bool value) {
    // Logged under the old setting: switching logs on from off does not show this line, switching
    // them off still does.
    Log(Format("{0}: EnableLog {1}", SdkName, value ? "True" : "False"));
    _logs = value;
    _platform->EnableLog(InstanceName, value);
}
void Orvento::SetTrackingOptions(const std::optional<PropertyMap>& options) {
    // No options means no call, so the library's present options stay. An empty map is still sent.
    if (!options) return;
    std::string json = JsonUtility::Serialize(*options);
    Log("ORVENTO setting tracking options " + json);
    _platform->SetTrackingOptions(InstanceName, json);
}
void Orvento::SetPrivacyRestrictionCoppa(bool value) {
    Log(value ? "ORVENTO: COPPA enabled" : "ORVENTO: disableCoppaControl");
    _platform->SetCoppaEnabled(InstanceName, value);
}
void Orvento::SetAppsFlyerId(const std::string& id) {
    Log("ORVENTO: Set AppsFlyerId: " + id);
    _platform->SetAppsFlyerId(InstanceName, id);
}
void Orvento::SendEvent(const std::string& name) {
    Log("ORVENTO sendEvent " + name);
    _platform->LogEvent(InstanceName, name);
}
void Orvento::SendEvent(const std::string& name, const PropertyMap& properties) {
    // Serialized once, so the log shows the same text that the library gets.
    std::string json = JsonUtility::Serialize(properties);
    Log("ORVENTO sendEvent " + name + " with properties " + json);
    _platform->LogEvent(InstanceName, name, json);
}
// Passes the flag on even when it is false, so the library gets three values here, not two.
void Orvento::SendEvent(const std::string& name, const PropertyMap& properties, bool outOfSession) {
    std::string json = JsonUtility::Serialize(properties);
    Log(Format("ORVENTO sendEvent {0} with properties {1} and outOfSession {2}", name, json,
               outOfSession ? "True" : "False"));
    _platform->LogEvent(InstanceName, name, json, outOfSession);
}
void Orvento::SetAbProperties(const std::string& abbreviation, const PropertyMap& properties) {
    std::string json = JsonUtility::Serialize(properties);
    Log("ORVENTO: set ab properties for " + abbreviation + " with properties " + json);
    _platform->SetAbProperties(InstanceName, abbreviation, json);
}
// Clears without an abbreviation, so it cannot be limited to one set added by SetAbProperties.
void Orvento::RemoveAbProperties() {
    Log("ORVENTO: Remove Ab Properties");
    _platform->ClearAbProperties(InstanceName);
}
void Orvento::SetServer(const std::string& value) {
    Log("ORVENTO:  SetServer " + value);
    _platform->SetServer(InstanceName, value);
}
void Orvento::SetMinTimeBetweenSessionsMillis(int64_t time) {
    // The time is in milliseconds and is passed on without a range check: 300000 stands for five
    // minutes.
    Log(Format("{0}:  minTimeBetweenSessionsMillis {1}", SdkName, std::to_string(time)));
    _platform->SetMinTimeBetweenSessionsMillis(InstanceName, time);
}
void Orvento::ForceSendEvents() {
    _platform->ForceSendEvents(InstanceName);
}

}  // namespace OrventoSDK
