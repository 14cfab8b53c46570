// Saved lists whose entries are found by their keys. An empty key names none and is never stored.
#pragma once

template <class T>
const T* FindEntry(const std::vector<T>& entries, std::string T::*key, std::string_view wanted) {
    if (wanted.empty()) return nullptr;
    for (const T& entry : entries)
        if (entry.*key == wanted) return &entry;
    return nullptr;
}

// In the place of the one with its key; true when there was one.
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
