// Typed values by name, in one file.
#pragma once
#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace eng {

// Changes stay in memory until Flush. Reading an entry as another type than it was written with gives the
// default. The file is a SafeFile. Main thread only.
class KeyValueStore {
public:
    // Loads the entries from this file; Flush writes to it from now on. A missing or broken file has none.
    void Open(std::string path);
    // If the file could not be opened, tries again. All entries are then those of the file.
    void Reopen() {
        if (_path.empty() && !_refused.empty()) Open(std::string(_refused));
    }
    const std::string& Path() const { return _path; }  // empty when no file is open
    // Why the entries can't be written; empty when they can, or when no file was asked for.
    std::string Fault() const;
    void OpenNothing(std::string fault);  // there is no place for the file that was asked for

    template <class T>  // int, float or std::string
    T Get(std::string_view key, T otherwise) const {
        auto found = _entries.find(key);
        const T* value = found == _entries.end() ? nullptr : std::get_if<T>(&found->second);
        return value ? *value : otherwise;
    }
    template <class T>
    void Set(std::string_view key, T value) {
        auto found = _entries.find(key);
        if (found == _entries.end()) _entries.emplace(key, std::move(value));
        else found->second = std::move(value);
        _hasChanges = true;
    }
    bool Has(std::string_view key) const { return _entries.contains(key); }
    void Delete(std::string_view key);
    void DeleteAll() {
        _entries.clear();
        _hasChanges = true;
    }

    // Writes all entries in the background. False when no file is open or the last write failed; the entries
    // stay in memory.
    bool Flush();
    bool IsWritten() const { return !_path.empty() && Fault().empty(); }  // the result of the last Flush
    bool HasChanges() const { return _hasChanges; }                       // since it was opened or flushed

private:
    std::map<std::string, std::variant<int, float, std::string>, std::less<>> _entries;
    std::string _path;
    std::string _refused;  // the file that could not be opened
    std::string _fault;    // why not
    bool _hasChanges = false;
};

}  // namespace eng
