// Classes whose fields follow remote values.
#pragma once
#include "sdk/core/ServiceLocator.h"
#include "sdk/core/abstraction/IValuesGetter.h"
#include "sdk/remoteconfig/ConfigValue.h"

namespace VelloranSDK::Module::RemoteConfig {

class IRemoteConfigData : public eng::Object {
    BINDABLE(IRemoteConfigData)
public:
    virtual const char* ClassName() const = 0;
    virtual bool IsPermanent() const { return true; }  // filled at the start only
    virtual void UpdateNotify() = 0;

    void FillFrom(const KeyValues& defaults);   // fields whose keys are missing stay as they are
    void FillFrom(const Core::IValuesGetter&);  // those fields become empty, but enums stay

protected:
    // The field takes the key's value: a text, a number, a boolean or an enum's item.
    template <class T>
    void Follow(const char* key, T& field) {
        _fields.emplace_back(key, [&field](const ConfigValue& value) {
            if (!std::is_enum_v<T> || !value.StringValue().empty()) field = value.As<T>();
        });
    }

private:
    std::vector<std::pair<std::string, std::function<void(const ConfigValue&)>>> _fields;
};

template <class T>
class AbstractRemoteData : public IRemoteConfigData {
public:
    eng::Event<T&> Updated;
    const char* ClassName() const override { return T::TypeName; }
    void UpdateNotify() override { Updated.Raise(static_cast<T&>(*this)); }
};

// The data classes of the SDK and the game. The text sdk/RemoteDataTypes.txt lists those to create, one per
// line.
//     static const bool kIsKnown = RemoteDataTypes::Add<MyRemoteValues>();
class RemoteDataTypes {
public:
    template <class T>
    static bool Add() {
        return Known().emplace(T::TypeName, &RegisterInstance<T>).second;
    }
    static std::vector<std::shared_ptr<IRemoteConfigData>> RegisterInstances(Core::ServiceLocator&);

private:
    using Maker = std::shared_ptr<IRemoteConfigData> (*)(Core::ServiceLocator&);
    static std::map<std::string, Maker>& Known();
    template <class T>
    static std::shared_ptr<IRemoteConfigData> RegisterInstance(Core::ServiceLocator& locator) {
        auto data = std::make_shared<T>();
        locator.Bind<T>().FromInstance(data);
        return data;
    }
};

}  // namespace VelloranSDK::Module::RemoteConfig
