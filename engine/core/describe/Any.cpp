/*
 * Copies values of a run-time type into an Any and back out; references are kept as objects, other
 * values in storage of their own.
 */
#include "engine/core/describe/Any.h"

namespace eng {

Any::Any(const ParameterType& parameter, const void* value) {
    const ValueType& type = *parameter.Type;
    if (&type == &Described<Any>::Type) {
        *this = *static_cast<const Any*>(value);
    } else if (type.Read == detail::ReadReference) {
        _object = detail::GetReference(value);
    } else {
        auto copy = parameter.Make();
        AssignValue(type, copy.get(), value);
        _type = &type;
        _value = std::move(copy);
    }
}

bool Any::CopyTo(const ValueType& type, void* to) const {
    if (&type == &Described<Any>::Type) {
        *static_cast<Any*>(to) = *this;
        return true;
    }
    // SetReference refuses an object of the wrong class and then leaves the target as it was.
    if (type.Read == detail::ReadReference) return detail::SetReference(type, to, _object.Get());
    if (_type != &type) return false;
    AssignValue(type, to, _value.get());
    return true;
}

}  // namespace eng
