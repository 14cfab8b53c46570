// Where in the code a thread is, for reports to developers.
#pragma once
#include <sys/types.h>

#include <array>
#include <optional>
#include <string>
#include <vector>

namespace eng {

class CallStack {
public:
    struct Place {
        std::string Function, File;
        int Line = 0;
    };
    static CallStack Here();  // starts with the caller; allocates nothing
    // Asks another thread, given by its system thread id, by a signal. Empty when it doesn't answer within a
    // tenth of a second.
    static std::optional<CallStack> Of(pid_t thread);

    // The program's own functions, the innermost first. Slow: another program reads the debug information;
    // without it only names are known.
    std::vector<Place> Places(size_t most) const { return PlacesOf({*this}, most)[0]; }
    static std::vector<std::vector<Place>> PlacesOf(const std::vector<CallStack>&, size_t most);  // no slower

private:
    static CallStack From(void* returnAddress);
    static void Answer(int signal);
    std::array<void*, 48> _addresses{};
    int _first = 0, _end = 0;
};

}  // namespace eng
