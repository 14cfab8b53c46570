// A value whose type is known only at run time: what type-erased events carry.
#pragma once
#include "engine/core/describe/Value.h"

namespace eng {

namespace detail {
template <class T>
inline constexpr bool kIsRef = false;
template <class T>
inline constexpr bool kIsRef<Ref<T>> = true;
}  // namespace detail

class Any {
public:
    Any() = default;  // nothing
    template <class T>
    Any(const Ref<T>& object) : _object(object.Target()) {}  // T may be a class that is only declared
    template <class T>
        requires(!detail::kIsRef<T> && requires { Described<T>::Type; })
    Any(const T& value) : _type(&Described<T>::Type), _value(std::shared_ptr<const void>(new T(value))) {}
    Any(const ParameterType& type, const void* value);

    bool Empty() const { return !_type && !_object; }

    // The value, or null when it is of another type.
    template <class T>
    const T* As() const {
        return _type == &Described<T>::Type ? static_cast<const T*>(_value.get()) : nullptr;
    }
    // The object it refers to, if that is a T. Becomes null once the object is destroyed.
    template <class T>
    Ref<T> AsRef() const {
        Object* object = _object.Get();
        T* target = Cast<T>(object);
        return target ? Ref<T>(target, *object) : Ref<T>();
    }
    bool CopyTo(const ValueType& type, void* to) const;  // false when it is of another type

private:
    Ref<Object> _object;
    const ValueType* _type = nullptr;
    std::shared_ptr<const void> _value;
};

template <>
struct Described<Any> {
    static const ValueType Type;
};

}  // namespace eng
