// Saved lists whose entries are found by their keys. Entries with an empty key are never stored.
#pragma once

template <class T>
const T* FindEntry(const std::vector<T>& entries, std::string T::*key, std::string_view wanted) {
    if (wanted.empty()) return nullptr;
    for (const T& entry : entries)
        if (entry.*key == wanted) return &entry;
    return nullptr;
}

// Replaces the entry that has the same key, or adds a new one. True when there was one.
template <class T>
bool StoreEntry(std::vector<T>& entries, std::string T::*key, T entry) {
    if ((entry.*key).empty()) return false;
    for (T& known : entries)
        if (known.*key == entry.*key) {
            known = std::move(entry);
            return true;
        }
    entries.push_back(std::move(entry));
    return false;
}
