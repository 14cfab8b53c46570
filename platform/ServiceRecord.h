// What each outside service was told: a line for every call, for a person and for tests.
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
    static void Note(std::string_view service, std::string_view call,
                     std::initializer_list<std::string> values = {});

    // The last lines, oldest first; at most some thousand are kept.
    static std::vector<std::string> Lines();
    static std::vector<std::string> Take();  // the same, and forgets them
};

}  // namespace platform
