// How the SDK's modules save values.
#pragma once
#include <cstdint>
#include <string>

#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

// Each Set may flush the store at once.
class IDataSaver {
    BINDABLE(IDataSaver)
public:
    // Lets an implementation be destroyed through a pointer to this interface.
    virtual ~IDataSaver() = default;
    // Tells one way of saving from another. DefaultDataServiceMigrator compares the characters of
    // two kinds and copies nothing when they match, so each implementation needs a text of its
    // own.
    virtual const char* Kind() const = 0;
    virtual void DeleteAll() = 0;
    virtual void DeleteKey(const std::string& key) = 0;
    // Writes out what the setters left pending. For many values it is enough to set them with save
    // off and call this once at the end.
    virtual void Save() = 0;
    virtual bool HasKey(const std::string& key) const = 0;
    // The fallback's default is declared only in this interface. The overrides below have none, so
    // a call through the concrete class must pass each argument.
    virtual int GetInt(const std::string& key, int otherwise = 0) const = 0;
    virtual float GetFloat(const std::string& key, float otherwise = 0) const = 0;
    virtual bool GetBool(const std::string& key, bool otherwise = false) const = 0;
    virtual std::string GetString(const std::string& key, std::string otherwise = "") const = 0;
    virtual int64_t GetDate(const std::string& key, int64_t otherwise = 0) const = 0;  // its serialised value
    virtual void SetInt(const std::string& key, int, bool save = false) = 0;
    virtual void SetFloat(const std::string& key, float, bool save = false) = 0;
    virtual void SetBool(const std::string& key, bool, bool save = false) = 0;
    virtual void SetString(const std::string& key, std::string, bool save = false) = 0;
    virtual void SetDate(const std::string& key, int64_t, bool save = false) = 0;
};

// Has no fields of its own; the values live in Preferences, so two instances work on the same
// entries.
class PlayerPrefsDataSaver : public IDataSaver {
    BINDABLE(PlayerPrefsDataSaver, IDataSaver)
public:
    // Two savers of this class give the same text, so the migrator sees no switch between them.
    const char* Kind() const override { return TypeName; }
    void DeleteAll() override;
    void DeleteKey(const std::string& key) override;
    void Save() override;
    bool HasKey(const std::string& key) const override;
    int GetInt(const std::string& key, int otherwise) const override;
    float GetFloat(const std::string& key, float otherwise) const override;
    bool GetBool(const std::string& key, bool otherwise) const override;
    std::string GetString(const std::string& key, std::string otherwise) const override;
    int64_t GetDate(const std::string& key, int64_t otherwise) const override;
    void SetInt(const std::string& key, int, bool save) override;
    void SetFloat(const std::string& key, float, bool save) override;
    void SetBool(const std::string& key, bool, bool save) override;
    void SetString(const std::string& key, std::string, bool save) override;
    void SetDate(const std::string& key, int64_t, bool save) override;
};

}  // namespace VelloranSDK::Module::Core
