// How the local forms of the outside services answer: as if all went well, unless a script says otherwise.
// A script has a line for each answer, used in their order; a star keeps the last one for good:
//     ads.show skip
//     store.buy * fail
// ServiceScript.cpp lists all questions and their answers.
#pragma once
#include <string>
#include <string_view>

namespace platform {

class ServiceScript {
public:
    static void Load(std::string_view text);  // after what is there already; faults are logged
    static void Add(std::string question, std::string answer, bool always = false);
    // The next answer; `otherwise` when the script has none.
    static std::string Answer(std::string_view question, std::string otherwise);
};

}  // namespace platform
