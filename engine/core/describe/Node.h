// A parsed value: a plain record that remembers its line.
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace eng::parsing {

enum class NodeKind { Null, Word, Text, Number, List, Record, Call };

// A value as it is written. Short forms and JSON give the same.
struct Node {
    NodeKind Kind = NodeKind::Null;
    int Line = 0;
    std::string Text;               // of a word, text or number; a call's target
    std::vector<Node> Items;        // of a list; a record's values; a call's arguments
    std::vector<std::string> Keys;  // of a record; of a word or call: what Type and Method give

    // Object:Type.Method(...). Most nodes have none of these.
    std::string_view Type() const { return Keys.empty() ? std::string_view() : Keys[0]; }
    std::string_view Method() const { return Keys.size() < 2 ? std::string_view() : Keys[1]; }
};

}  // namespace eng::parsing
