// A part of a JSON text that no record describes. Reading a part that is missing or of another type throws.
#pragma once
#include <stdexcept>

#include "engine/core/describe/Node.h"

namespace eng {

class JsonPart {
public:
    JsonPart(const parsing::Node& node) : _node(&node) {}

    bool Has(std::string_view name) const { return Find(name); }
    JsonPart At(std::string_view name) const;
    JsonPart At(size_t index) const;
    const std::vector<parsing::Node>& Items() const { return _node->Items; }
    const std::vector<std::string>& Names() const { return _node->Keys; }  // of a record's items

    // Items of a list in this record; empty when there is no such list.
    const std::vector<parsing::Node>& ItemsOf(std::string_view name) const;

    template <class T>  // bool, int, size_t, float or std::string
    T As() const;
    float Number(size_t index) const;  // in a list
    template <class T>
    T Get(std::string_view name, T otherwise) const {
        const parsing::Node* found = Find(name);
        return found ? JsonPart(*found).As<T>() : otherwise;
    }

private:
    const parsing::Node* Find(std::string_view name) const;

    const parsing::Node* _node;
};

}  // namespace eng
