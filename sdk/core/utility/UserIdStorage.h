// The ids under which outside services know the player. They are not saved.
#pragma once
#include "engine/core/events/Event.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

// Reading side: the getters give references into the store, so a caller that needs the old id
// after a change must copy it.
class IUserIdStorage {
    BINDABLE(IUserIdStorage)
public:
    virtual ~IUserIdStorage() = default;
    // Raised after the new id is stored, so a listener that calls the getter already sees it.
    // Setting the same id again raises nothing.
    eng::Event<std::string> AdvertisingCustomIdChanged, AppsFlyerIdChanged, FirebaseIdChanged;
    // Empty: not known yet.
    virtual const std::string& AdvertisingCustomId() const = 0;
    virtual const std::string& AppsFlyerId() const = 0;
    virtual const std::string& FirebaseId() const = 0;
};

// Writing side; code that holds only IUserIdStorage has no setter.
class IUserIdStorageSetter {
    BINDABLE(IUserIdStorageSetter)
public:
    virtual ~IUserIdStorageSetter() = default;
    virtual void SetAdvertisingCustomId(std::string id) = 0;
    virtual void SetAppsFlyerId(std::string id) = 0;
    virtual void SetFirebaseId(std::string id) = 0;
};

// One object serves both interfaces, so an id set through one is read and announced through the
// other.
class UserIdStorage : public IUserIdStorage, public IUserIdStorageSetter {
    BINDABLE(UserIdStorage, IUserIdStorage, IUserIdStorageSetter)
public:
    const std::string& AdvertisingCustomId() const override { return _advertising; }
    const std::string& AppsFlyerId() const override { return _appsFlyer; }
    const std::string& FirebaseId() const override { return _firebase; }
    void SetAdvertisingCustomId(std::string id) override {
        Set(_advertising, std::move(id), AdvertisingCustomIdChanged);
    }
    void SetAppsFlyerId(std::string id) override { Set(_appsFlyer, std::move(id), AppsFlyerIdChanged); }
    void SetFirebaseId(std::string id) override { Set(_firebase, std::move(id), FirebaseIdChanged); }

private:
    // `stored` and `changed` must belong to the same id. A blank id is stored as empty.
    static void Set(std::string& stored, std::string id, const eng::Event<std::string>& changed);
    std::string _advertising, _appsFlyer, _firebase;
};

}  // namespace VelloranSDK::Module::Core
