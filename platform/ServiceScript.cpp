/*
 * Holds a queue of scripted answers for each question. Load reads them from text, checks each line
 * against the table of known questions and passes the good ones to Add; Answer takes them out
 * again in order. Add itself checks nothing, so code that calls it directly must spell questions
 * and answers as the table does.
 */
#include "platform/ServiceScript.h"

#include <algorithm>
#include <deque>
#include <map>
#include <sstream>

#include "engine/core/PerRun.h"
#include "engine/core/describe/Reader.h"
#include "engine/core/log/Log.h"

namespace platform {

// Answers are parted by spaces, so a single one can't contain a space.
struct ScriptedQuestion {
    std::string_view Name, Answers;
};
// "..." stands for any text.
static constexpr ScriptedQuestion kQuestions[] = {
    {"network", "none carrier local"},
    {"ads.start", "ok fail never"},
    {"ads.load", "ok fail never"},
    {"ads.show", "watch skip fail never"},
    {"ads.destroy", "ok fail"},
    {"amazon.request", "ok fail never"},
    {"store.start", "ok fail never"},
    {"store.buy", "ok cancel fail never"},
    {"store.deliver", "ok lost twice"},
    {"consent.status", "Unknown NotRequired Required Obtained fail never"},
    {"consent.form", "ok fail never"},
    {"consent.show", "ok fail"},
    {"remote.fetch", "ok fail never"},
    {"remote.activate", "ok fail"},
    {"notifications.permission", "Allowed Denied DeniedDontAskAgain NotificationsBlockedForApp never"},
    {"reviews.request", "ok fail"},
    {"reviews.launch", "ok fail"},
    {"facebook.init", "ok fail never"},
    {"firebase.dependencies", "Available ... fail never"},
    {"firebase.instanceId", "... fail never"},
    {"appsflyer.start", "200 ..."},
    {"appsflyer.conversion", "... fail"},
    {"appsflyer.deferredLink", "..."},
    {"appsflyer.id", "..."},
};

struct ScriptedAnswer {
    std::string Text;
    bool Always = false;
};
// The transparent comparison lets Answer search by string_view without building a string.
static eng::PerRun<std::map<std::string, std::deque<ScriptedAnswer>, std::less<>>> gAnswers;

void ServiceScript::Add(std::string question, std::string answer, bool always) {
    (*gAnswers)[std::move(question)].push_back({std::move(answer), always});
}

// Describes what is wrong with a line; empty when nothing is.
static std::string FaultOf(const std::string& question, const std::string& answer) {
    auto known = std::find_if(std::begin(kQuestions), std::end(kQuestions),
                              [&](const ScriptedQuestion& one) { return one.Name == question; });
    if (known == std::end(kQuestions)) {
        std::vector<std::string_view> names;
        for (const ScriptedQuestion& one : kQuestions) names.push_back(one.Name);
        return "nobody asks " + question + eng::parsing::DidYouMean(question, names);
    }
    std::istringstream answers{std::string(known->Answers)};
    for (std::string one; answers >> one;)
        if (one == answer || (one == "..." && !answer.empty())) return "";
    return eng::Format("{0} has one of these answers: {1}", question, known->Answers);
}

void ServiceScript::Load(std::string_view text) {
    std::istringstream lines{std::string(text)};
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        // Blank lines and comment lines count too, so the number in the log matches the text.
        ++number;
        // Everything from the first # on is cut off, even inside a word.
        std::istringstream words(line.substr(0, line.find('#')));
        std::string question, answer;
        if (!(words >> question)) continue;
        words >> answer;
        bool always = answer == "*";
        // When nothing follows the star, a failed read leaves "*" in `answer`. It is cleared so
        // that a question with a wildcard doesn't accept the star as its answer.
        if (always && !(words >> answer)) answer.clear();
        std::string fault = FaultOf(question, answer);
        if (fault.empty()) Add(question, answer, always);
        else eng::LogError("services script, line {0}: {1}", number, fault);
    }
}

std::string ServiceScript::Answer(std::string_view question, std::string otherwise) {
    auto found = gAnswers->find(question);
    // A queue that was used up stays in the map, so an empty one counts as no script.
    if (found == gAnswers->end() || found->second.empty()) return otherwise;
    std::string answer = found->second.front().Text;
    // A starred answer stays at the front, and lines behind it are not reached. After "store.buy
    // ok" and "store.buy * fail" the answers are ok, fail, fail and so on.
    if (!found->second.front().Always) found->second.pop_front();
    return answer;
}

}  // namespace platform
