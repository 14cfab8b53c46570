#include "engine/content/JsonPart.h"

#include <algorithm>
#include <limits>

#include "engine/core/text/ParseNumber.h"

namespace eng {

using namespace parsing;

const Node* JsonPart::Find(std::string_view name) const {
    if (_node->Kind != NodeKind::Record) return nullptr;
    auto found = std::ranges::find(_node->Keys, name);
    return found == _node->Keys.end() ? nullptr : &_node->Items[size_t(found - _node->Keys.begin())];
}

JsonPart JsonPart::At(std::string_view name) const {
    if (const Node* found = Find(name)) return *found;
    throw std::runtime_error("no \"" + std::string(name) + "\"");
}
JsonPart JsonPart::At(size_t index) const {
    if (_node->Kind == NodeKind::List && index < _node->Items.size()) return _node->Items[index];
    throw std::runtime_error("no number " + std::to_string(index) + " in a list");
}

const std::vector<Node>& JsonPart::ItemsOf(std::string_view name) const {
    static const std::vector<Node> none;
    const Node* found = Find(name);
    return found ? found->Items : none;
}

template <class T>
static T NumberIn(const Node& node) {
    std::optional<double> value = ParseNumber<double>(node.Text);
    if (node.Kind != NodeKind::Number || !value)
        throw std::runtime_error("\"" + node.Text + "\" is no number");
    using Limits = std::numeric_limits<T>;
    // As doubles, the largest integers are rounded up to a value that no longer fits.
    if (*value < double(Limits::lowest()) || *value >= double(Limits::max()))
        throw std::runtime_error(node.Text + " is out of reach");
    return T(*value);
}

template <>
int JsonPart::As() const {
    return NumberIn<int>(*_node);
}
template <>
size_t JsonPart::As() const {
    return NumberIn<size_t>(*_node);
}
template <>
float JsonPart::As() const {
    return NumberIn<float>(*_node);
}
template <>
bool JsonPart::As() const {
    bool isTrue = _node->Text == "true";
    if (_node->Kind != NodeKind::Word || (!isTrue && _node->Text != "false"))
        throw std::runtime_error("\"" + _node->Text + "\" is neither true nor false");
    return isTrue;
}
template <>
std::string JsonPart::As() const {
    if (_node->Kind != NodeKind::Text) throw std::runtime_error("\"" + _node->Text + "\" is no text");
    return _node->Text;
}

float JsonPart::Number(size_t index) const {
    return At(index).As<float>();
}

}  // namespace eng
