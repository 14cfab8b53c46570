// How the local outside services answer: as if all went well, unless a script says otherwise. A script has
// one line per answer, used in order; an answer after a star is used from then on:
//     ads.show skip
//     store.buy * fail
// ServiceScript.cpp lists all questions and their answers.
#pragma once
#include <string>
#include <string_view>

namespace platform {

class ServiceScript {
public:
    static void Load(std::string_view text);  // appended to the lines already there; faults are logged
    static void Add(std::string question, std::string answer, bool always = false);
    // The next answer, or `otherwise` when the script has none.
    static std::string Answer(std::string_view question, std::string otherwise);
};

}  // namespace platform
