// Values by their keys. A value that is missing or has another type reads as false, 0 or nothing.
#pragma once
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

class IValuesGetter {
    BINDABLE(IValuesGetter)
public:
    virtual ~IValuesGetter() = default;
    virtual bool GetBool(const std::string& key) const = 0;
    virtual std::string GetString(const std::string& key) const = 0;
    virtual int GetInt(const std::string& key) const = 0;
    virtual int64_t GetLong(const std::string& key) const = 0;
    virtual float GetFloat(const std::string& key) const = 0;
    virtual double GetDouble(const std::string& key) const = 0;
    virtual std::vector<uint8_t> GetBytes(const std::string& key) const = 0;
};

}  // namespace VelloranSDK::Module::Core
