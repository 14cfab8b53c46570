// Values that are kept while the program runs and never saved.
#pragma once

// One static map serves all callers, so a key means the same thing everywhere in the program.
class RuntimeData {
public:
    static bool Contains(const std::string& key) { return _data->contains(key); }
    static void Add(const std::string& key, Any value);  // throws when the key exists
    // An existing key keeps its old value, and the result is then false.
    static bool TryAdd(const std::string& key, Any value) { return _data->emplace(key, value).second; }
    static void Remove(const std::string& key) { _data->erase(key); }
    // The index operator creates a missing key, so this adds as well as replaces, and UpdateOrAdd
    // can simply forward to it.
    static void Update(const std::string& key, Any value) { (*_data)[key] = value; }
    static void UpdateOrAdd(const std::string& key, Any value) { Update(key, value); }

    // Throws when the value is not a T.
    template <class T>
    static T GetValue(const std::string& key, T defaultValue) {
        const T* value = Find<T>(key);
        return value ? *value : defaultValue;
    }
    template <class T>
    static std::optional<T> TryGetValue(const std::string& key) {
        const T* value = Find<T>(key);
        return value ? std::optional<T>(*value) : std::nullopt;
    }

private:
    // Tells a missing key (null) from a value of another type (an exception), so a default never
    // hides a mixed-up type. Both callers copy the value at once and don't keep the pointer.
    template <class T>
    static const T* Find(const std::string& key) {
        auto found = _data->find(key);
        if (found == _data->end()) return nullptr;
        if (const T* value = found->second.template As<T>()) return value;
        throw std::runtime_error("'" + key + "' holds a value of another type");
    }
    static inline PerRun<std::map<std::string, Any>> _data;
};
