// A small key-value store in a file of its own. Values may be read and written from any thread.
#pragma once
#include <mutex>

class AppPrefs {
public:
    AppPrefs() = default;
    explicit AppPrefs(std::string filePath) : _filePath(std::move(filePath)) {}

    void Load();  // a file that can't be read leaves the values as they are
    bool Save() const;

    int GetInt(const std::string& key, int defaultValue) const { return Get(_data.Int, key, defaultValue); }
    float GetFloat(const std::string& key, float defaultValue) const {
        return Get(_data.Float, key, defaultValue);
    }
    int64_t GetLong(const std::string& key, int64_t defaultValue) const {
        return Get(_data.Long, key, defaultValue);
    }
    bool GetBool(const std::string& key, bool defaultValue) const {
        return Get(_data.Bool, key, defaultValue);
    }
    std::string GetString(const std::string& key, const std::string& defaultValue) const {
        return Get(_data.String, key, defaultValue);
    }
    void SetInt(const std::string& key, int value) { Set(_data.Int, key, value); }
    void SetFloat(const std::string& key, float value) { Set(_data.Float, key, value); }
    void SetLong(const std::string& key, int64_t value) { Set(_data.Long, key, value); }
    void SetBool(const std::string& key, bool value) { Set(_data.Bool, key, value); }
    void SetString(const std::string& key, const std::string& value) { Set(_data.String, key, value); }

    template <class T>
    struct Entry {
        std::string Key;
        T Value{};
    };
    struct Values {
        std::vector<Entry<int>> Int;
        std::vector<Entry<float>> Float;
        std::vector<Entry<int64_t>> Long;
        std::vector<Entry<bool>> Bool;
        std::vector<Entry<std::string>> String;
    };

private:
    template <class T>
    T Get(const std::vector<Entry<T>>& entries, const std::string& key, const T& otherwise) const {
        std::lock_guard lock(_mutex);
        for (const Entry<T>& entry : entries)
            if (entry.Key == key) return entry.Value;
        return otherwise;
    }
    template <class T>
    void Set(std::vector<Entry<T>>& entries, const std::string& key, const T& value) {
        std::lock_guard lock(_mutex);
        for (Entry<T>& entry : entries)
            if (entry.Key == key) return void(entry.Value = value);
        entries.push_back({key, value});
    }

    mutable std::mutex _mutex;
    std::string _filePath;
    Values _data;
};
RECORD(AppPrefs::Entry<int>, Key, Value)
RECORD(AppPrefs::Entry<float>, Key, Value)
RECORD(AppPrefs::Entry<int64_t>, Key, Value)
RECORD(AppPrefs::Entry<bool>, Key, Value)
RECORD(AppPrefs::Entry<std::string>, Key, Value)
RECORD(AppPrefs::Values, Int, Float, Long, Bool, String)
