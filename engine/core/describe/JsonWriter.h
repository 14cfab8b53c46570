// Writes described values as JSON.
#pragma once
#include "engine/core/describe/Value.h"

namespace eng {

enum class JsonStyle { Indented, Compact };  // compact has no blanks at all

class JsonWriter {
public:
    explicit JsonWriter(JsonStyle style) : _indented(style == JsonStyle::Indented) {}
    void Write(const ValueType& type, const void* from) { type.Write(type, from, *this); }
    void Raw(std::string_view text) { _out += text; }
    void Text(std::string_view);  // in quotes
    void Open(char bracket);
    void Item();  // before each item of a list
    void Member(std::string_view name);
    void Close(char bracket);
    std::string Take() { return std::move(_out); }

private:
    void NewLine();

    std::string _out;
    bool _indented;
    bool _empty = true;  // nothing yet between the last brackets
    size_t _depth = 0;
};

}  // namespace eng
