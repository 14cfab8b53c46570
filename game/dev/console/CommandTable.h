// The commands of the developers' console, each with its typed parameters:
//     CommandTable::Add("user.add_money", "Add Money", &AddMoney, {"count"});
//     CommandTable::Run("user.add_money 500");
#pragma once

// Keeps the commands in one static list and hides their different signatures behind one kind of
// function that takes words. The parameter types of a handler choose the overloads of TypeName and
// Read, so a new type needs one of each.
class CommandTable {
public:
    struct Command {
        std::string Name, Description;
        std::vector<std::string> Parameters;  // "count: integer"
        std::function<void(const std::vector<std::string>&)> Call;

        std::string Usage() const;  // "user.add_money <count: integer>"
    };

    // A is deduced from the function pointer, and the size of the array follows from it: too many
    // names don't compile, while a missing one stays empty.
    template <class... A>
    static void Add(std::string name, std::string description, void (*call)(A...),
                    std::array<std::string, sizeof...(A)> parameters = {}) {
        AddTyped(std::move(name), std::move(description), call, parameters, std::index_sequence_for<A...>());
    }
    static void Run(std::string_view line);  // throws for unknown commands and unreadable values
    static const std::vector<Command>& All() { return _all; }  // in the order in which they were added
    static std::vector<const Command*> Matching(std::string_view beginning);

private:
    template <class... A, size_t... I>
    static void AddTyped(std::string name, std::string description, void (*call)(A...),
                         const std::array<std::string, sizeof...(A)>& parameters, std::index_sequence<I...>) {
        _all->push_back({std::move(name),
                         std::move(description),
                         {(parameters[I] + ": " + TypeName(std::decay_t<A>()))...},
                         [call]([[maybe_unused]] const std::vector<std::string>& words) {
                             // For a handler of (int, bool) this becomes call(Read(words[0],
                             // int()), Read(words[1], bool())). Run has compared the counts
                             // before, so each index exists. C++ doesn't fix which argument is
                             // read first, so with two unreadable words either may be the one
                             // reported.
                             call(Read(words[I], std::decay_t<A>())...);
                         }});
    }
    // The value passed in is ignored here and in Read; only its type matters.
    static const char* TypeName(int) { return "integer"; }
    static const char* TypeName(bool) { return "true or false"; }
    static const char* TypeName(const std::string&) { return "text"; }
    static int Read(const std::string& word, int);
    static bool Read(const std::string& word, bool);
    static std::string Read(const std::string& word, const std::string&) { return word; }

    static PerRun<std::vector<Command>> _all;
};
inline PerRun<std::vector<CommandTable::Command>> CommandTable::_all;
