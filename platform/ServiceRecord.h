// Records the calls to outside services, one per line, for people and for tests.
//     ServiceRecord::Note("orvento", "logEvent", {name, json});   writes:  orvento logEvent name json
#pragma once
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace platform {

class ServiceRecord {
public:
    // Lines also go to this file, from any thread. False when it can't be written.
    static bool WriteTo(const std::string& file);
    static bool IsWhole();  // every line reached the file
    static void Note(std::string_view service, std::string_view call,
                     std::initializer_list<std::string> values = {});

    // The last lines, oldest first; at most some thousand are kept.
    static std::vector<std::string> Lines();
    static std::vector<std::string> Take();  // the same, and clears them
};

// How the record shows a boolean, and a key that must stay secret.
inline const char* Truth(bool value) {
    return value ? "true" : "false";
}
inline const char* Secret(const std::string& key) {
    return key.empty() ? "no key" : "with key";
}

}  // namespace platform
