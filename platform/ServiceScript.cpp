#include "platform/ServiceScript.h"

#include <deque>
#include <map>
#include <sstream>

#include "engine/core/PerRun.h"
#include "engine/core/log/Log.h"

namespace platform {

struct ScriptedAnswer {
    std::string Text;
    bool Always = false;
};
static eng::PerRun<std::map<std::string, std::deque<ScriptedAnswer>, std::less<>>> gAnswers;

void ServiceScript::Add(std::string question, std::string answer, bool always) {
    (*gAnswers)[std::move(question)].push_back({std::move(answer), always});
}

void ServiceScript::Load(std::string_view text) {
    std::istringstream lines{std::string(text)};
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        ++number;
        std::istringstream words(line.substr(0, line.find('#')));
        std::string question, answer;
        if (!(words >> question)) continue;
        words >> answer;
        bool always = answer == "*";
        if (always && !(words >> answer)) answer.clear();
        if (answer.empty()) eng::LogError("services script, line {0}: {1} has no answer", number, question);
        else Add(question, answer, always);
    }
}

std::string ServiceScript::Answer(std::string_view question, std::string otherwise) {
    auto found = gAnswers->find(question);
    if (found == gAnswers->end() || found->second.empty()) return otherwise;
    std::string answer = found->second.front().Text;
    if (!found->second.front().Always) found->second.pop_front();
    return answer;
}

}  // namespace platform
