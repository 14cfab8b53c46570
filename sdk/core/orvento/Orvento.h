// A thin layer over the analytics service's library: it turns property maps into JSON texts and always uses
// the same named instance.
#pragma once
#include "platform/analytics/IOrventoLibrary.h"
#include "sdk/core/utility/PropertyMap.h"

namespace OrventoSDK {

using VelloranSDK::Module::Core::PropertyMap;

// Keeps callers apart from the native library. Code that sends events talks to Orvento, which
// holds a shared pointer to an IOrventoPlatform and passes its work on through it. The calls of
// the interface each take the instance name first and receive properties as finished JSON text, so
// an implementation needs to know nothing of PropertyMap. Another implementation can be given to
// Orvento's constructor, and every new pure virtual method here has to be defined by each of them.
class IOrventoPlatform {
public:
    virtual ~IOrventoPlatform() = default;
    virtual void Init(const std::string& instanceName, const std::string& apiKey) = 0;
    virtual void EnableLog(const std::string& instanceName, bool isDebug) = 0;
    virtual void SetTrackingOptions(const std::string& instanceName,
                                    const std::string& trackingOptionsJson) = 0;
    virtual void LogEvent(const std::string& instanceName, const std::string& evt) = 0;
    // The overloads differ in their number of arguments, so an event without properties needs no
    // placeholder text.
    virtual void LogEvent(const std::string& instanceName, const std::string& evt,
                          const std::string& propertiesJson) = 0;
    virtual void LogEvent(const std::string& instanceName, const std::string& evt,
                          const std::string& propertiesJson, bool outOfSession) = 0;
    virtual void SetAbProperties(const std::string& instanceName,
                                 const std::string& remoteServiceAbbreviation,
                                 const std::string& propertiesJson) = 0;
    // Takes no abbreviation, unlike SetAbProperties, so a caller cannot limit the clearing to one
    // remote service.
    virtual void ClearAbProperties(const std::string& instanceName) = 0;
    virtual void SetServer(const std::string& instanceName, const std::string& value) = 0;
    virtual void SetMinTimeBetweenSessionsMillis(const std::string& instanceName, int64_t) = 0;
    virtual void SetLibraryName(const std::string& instanceName, const std::string& libraryName) = 0;
    // The only call of this interface that hands something back; the others return nothing, so a
    // caller learns of no failure through a result.
    virtual std::string GetLibraryVersion(const std::string& instanceName) = 0;
    virtual void SetCoppaEnabled(const std::string& instanceName, bool isEnabled) = 0;
    virtual void SetAppsFlyerId(const std::string& instanceName, const std::string& appsFlyerId) = 0;
    virtual void ForceSendEvents(const std::string& instanceName) = 0;
};

class Orvento {
public:
    // These three are pointers to characters: compare them by content, for example through
    // std::string, because == between two pointers compares addresses.
    static constexpr const char* PackageVersion = "1.10.0";
    static constexpr const char* SdkName = "ORVENTO";
    static constexpr const char* InstanceName = "$default_instance";

    // Explicit, so a platform pointer never turns into an Orvento unnoticed in a call.
    explicit Orvento(std::shared_ptr<IOrventoPlatform> platform = nullptr);  // null: the native library

    void Init(const std::string& apiKey);  // the key is a secret: it is never logged
    void EnableLog(bool);
    // An absent value and an empty map are different inputs, so "no options" can be told from
    // "options without entries".
    void SetTrackingOptions(const std::optional<PropertyMap>& options);
    void SetPrivacyRestrictionCoppa(bool);
    void SetAppsFlyerId(const std::string& id);
    void SendEvent(const std::string& name);
    void SendEvent(const std::string& name, const PropertyMap& properties);
    void SendEvent(const std::string& name, const PropertyMap& properties, bool outOfSession);
    void SetAbProperties(const std::string& abbreviation, const PropertyMap& properties);
    void RemoveAbProperties();
    void SetServer(const std::string&);
    void SetMinTimeBetweenSessionsMillis(int64_t);
    void ForceSendEvents();

private:
    void Log(const std::string& line) const;
    // Shared ownership: the platform object lives at least as long as this one holds it, even if
    // the creator lets go.
    std::shared_ptr<IOrventoPlatform> _platform;
    bool _logs = false;
};

}  // namespace OrventoSDK
