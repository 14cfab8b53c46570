/*
 * Turns a typed line into a call. Run splits the line into words, finds the command by its exact
 * name, compares the number of words with the parameters and hands them to the stored function,
 * which converts each one with Read. A mistake on the way is thrown as std::invalid_argument, with
 * a text for whoever typed the line.
 */
#include "game/dev/console/CommandTable.h"

#include <sstream>

#include "engine/core/describe/Reader.h"
#include "engine/core/text/ParseNumber.h"
#include "engine/core/text/Text.h"

static std::invalid_argument Fault(const std::string& text) {
    return std::invalid_argument(text);
}

// The unnamed int only picks the overload.
int CommandTable::Read(const std::string& word, int) {
    std::optional<int> value = ParseNumber<int>(word);
    if (!value) throw Fault(Format("\"{0}\" is no integer", word));
    return *value;
}

bool CommandTable::Read(const std::string& word, bool) {
    if (EqualsIgnoringCase(word, "true") || word == "1") return true;
    if (EqualsIgnoringCase(word, "false") || word == "0") return false;
    throw Fault(Format("\"{0}\" is neither true nor false", word));
}

std::string CommandTable::Command::Usage() const {
    std::string text = Name;
    for (const std::string& parameter : Parameters) text += " <" + parameter + ">";
    return text;
}

// The pointers lead into the list itself, so adding a command may leave them dangling. An empty
// beginning matches every command.
std::vector<const CommandTable::Command*> CommandTable::Matching(std::string_view beginning) {
    std::vector<const Command*> found;
    for (const Command& command : All())
        if (command.Name.starts_with(beginning)) found.push_back(&command);
    return found;
}

void CommandTable::Run(std::string_view line) {
    // White space parts the words and there is no quoting, so a text argument can't contain a
    // space.
    std::istringstream text{std::string(line)};
    std::vector<std::string> words{std::istream_iterator<std::string>(text), {}};
    if (words.empty()) return;
    std::string name = words.front();
    words.erase(words.begin());
    auto command = std::find_if(All().begin(), All().end(), [&](auto& one) { return one.Name == name; });
    if (command == All().end()) {
        std::vector<std::string_view> names;
        for (const Command& known : All()) names.push_back(known.Name);
        throw Fault(Format("there is no command \"{0}\"{1}", name, parsing::DidYouMean(name, names)));
    }
    if (words.size() != command->Parameters.size()) throw Fault("it is used so: " + command->Usage());
    // Growing the list may move its elements, which would destroy the stored function while it
    // runs.
    auto call = command->Call;  // a command may add others
    call(words);
}
