// A link that opened the game, with its parameters.
#pragma once
#include "engine/core/describe/Describe.h"
#include "engine/core/events/Event.h"
#include "sdk/core/Bindable.h"
#include "sdk/core/utility/PropertyMap.h"

namespace VelloranSDK::Module::Core {

enum class DeepLinkType { Install, Startup, Foreground };
ENUM(DeepLinkType, Install, Startup, Foreground)

class MutableDeepLinkData : public eng::Object {
public:
    explicit MutableDeepLinkData(DeepLinkType type) : Type(type) {}

    const DeepLinkType Type;
    eng::Event<> Activated, Updated;

    bool IsActivated() const { return _isActivated; }
    const PropertyMap& Data() const { return _data; }
    const PropertyValue* operator[](std::string_view key) const { return _data.Find(key); }
    template <class T>
    std::optional<T> TryGetTypedValue(std::string_view key) const {
        return TypedValue<T>(_data, key);
    }
    std::string Text() const;

    void InvokeActivated() {
        _isActivated = true;
        Activated.Raise();
    }
    void InvokeUpdated() { Updated.Raise(); }
    void SetData(PropertyMap data) { _data = std::move(data); }
    void SetValue(std::string key, PropertyValue value) { _data.Set(std::move(key), std::move(value)); }
    void SetAndSortData(const PropertyMap&);  // by key, ignoring case; of equal keys the later wins
    void ClearData() { _data.Clear(); }
    void Dispose() {
        Activated.Clear();
        Updated.Clear();
    }

private:
    bool _isActivated = false;
    PropertyMap _data;
};

// A link that the system passed to the program. It comes from outside, so any text is accepted.
class PlatformDeepLinkData final : public MutableDeepLinkData {
public:
    using MutableDeepLinkData::MutableDeepLinkData;
    std::string Link, Host, Path, Scheme;  // all but Link are empty for an incomplete address
    void SetUrl(const std::string& url);
};

}  // namespace VelloranSDK::Module::Core
