// Macros that describe classes. A class is described once and can then be used in scenes, prefabs, data
// assets, designer hooks and documents.
//
//   Door.h    class Door : public Component {
//                 COMPONENT(Door, Component)
//             public:
//                 enum class Axes { X, Y, Z };
//                 ...
//             };
//             ENUM(Door::Axes, X, Y, Z)
//
//   Door.cpp  DESCRIBE(Door) {
//                 FIELDS(Leaf, OpenTime, Axis);                      // what texts may set
//                 NEEDS(Leaf);                                       // --check reports objects without it
//                 METHODS(Open, Close, (GoTo, Ref<WayPoint>, int));  // what hooks may call; one overload
//                 FORMERLY((Duration, OpenTime));                    // its name in older texts
//                 ORDER(Order::Doors);          // if the order of creation, start, steps or frames matters
//                 LATE_ORDER(LateOrder::Doors); // and late frames, which have an order of their own
//             }
#pragma once
// clang-format off
#include <array>
#include <bit>

#include "engine/core/describe/Each.h"
#include "engine/core/describe/Value.h"

namespace eng {

// ---- Methods: one thunk for each list of types, not for each method.
template <class Result, class... A>
struct SignatureOf {
    template <size_t... I>
    static void Invoke(Object* object, void (Object::*method)(), void* const* a, std::index_sequence<I...>) {
        auto typed = std::bit_cast<Result (Object::*)(A...)>(method);
        (void)(object->*typed)(*static_cast<std::decay_t<A>*>(a[I])...);
    }
    static void Call(Object* object, void (Object::*method)(), void* const* arguments) {
        Invoke(object, method, arguments, std::index_sequence_for<A...>());
    }
    static constexpr ParameterType kParameters[sizeof...(A) + 1] = {kParameter<std::decay_t<A>>..., {}};
    static constexpr MethodSignature signature{{kParameters, sizeof...(A)}, Call};
};
extern template struct SignatureOf<void>;  // the common ones are compiled only once
extern template struct SignatureOf<void, bool>;
extern template struct SignatureOf<void, int>;
extern template struct SignatureOf<void, float>;
extern template struct SignatureOf<void, std::string>;

// A hook ignores the method's return value.
template <class Class, class Result, class... A>
MethodInfo DescribeMethod(const char* name, Result (Class::*method)(A...)) {
    static_assert(std::derived_from<Class, Object>);
    auto pointer = static_cast<Result (Object::*)(A...)>(method);
    return {name, std::bit_cast<void (Object::*)()>(pointer), &SignatureOf<Result, A...>::signature};
}

// ---- Which callbacks does T override?
#define ENG_OVERRIDES(callback) !requires { requires std::same_as<decltype(&T::callback), decltype(&Base::callback)>; }
template <class T, class Base>
constexpr uint8_t OverriddenCallbacks() {
    int bits = 0;
    if (ENG_OVERRIDES(OnFrame)) bits |= kOnFrame;
    if (ENG_OVERRIDES(OnLateFrame)) bits |= kOnLateFrame;
    if (ENG_OVERRIDES(OnFixedStep)) bits |= kOnFixedStep;
    if (ENG_OVERRIDES(OnTriggerEnter) || ENG_OVERRIDES(OnTriggerExit)) bits |= kOnTrigger;
    if (ENG_OVERRIDES(OnTriggerStay)) bits |= kOnTriggerStay;
    if (ENG_OVERRIDES(OnCollisionEnter) || ENG_OVERRIDES(OnCollisionExit)) bits |= kOnCollision;
    if (ENG_OVERRIDES(OnCollisionStay)) bits |= kOnCollisionStay;
    return uint8_t(bits);
}
#undef ENG_OVERRIDES

class Component;

namespace detail {
void RegisterClass(TypeInfo&, const char* name, const TypeInfo& base, ptrdiff_t objectOffset,
                   void (*describe)(TypeInfo&));

template <class T>
const TypeInfo& DescribeClass(const char* name, void (*describe)(TypeInfo&)) {
    static constinit TypeInfo type;
    if constexpr (!std::is_abstract_v<T>) type.Make = []() -> Object* { return new T; };
    if constexpr (std::derived_from<T, Component>) type.Callbacks = OverriddenCallbacks<T, Component>();
    T* object = reinterpret_cast<T*>(64);  // no real object: only the offset from T to its Object is needed
    ptrdiff_t offset = reinterpret_cast<char*>(static_cast<Object*>(object)) - reinterpret_cast<char*>(object);
    RegisterClass(type, name, T::BaseClass::StaticType(), offset, describe);
    return type;
}
}  // namespace detail

}  // namespace eng

// ---- In the class.
#define COMPONENT(Class, Parent)                                                \
public:                                                                         \
    using ThisClass = Class;                                                    \
    using BaseClass = Parent;                                                   \
    static const ::eng::TypeInfo& StaticType();                                 \
    const ::eng::TypeInfo& ClassInfo() const override { return StaticType(); }  \
                                                                                \
private:                                                                        \
    static void DescribeThis(::eng::TypeInfo&);
#define ASSET(Class, Parent) COMPONENT(Class, Parent)

// ---- In its source.
#define DESCRIBE(Class)                                                                              \
    const ::eng::TypeInfo& Class::StaticType() {                                                     \
        static const ::eng::TypeInfo& type = ::eng::detail::DescribeClass<Class>(#Class, DescribeThis); \
        return type;                                                                                 \
    }                                                                                                \
    [[maybe_unused]] static const ::eng::TypeInfo& kType_##Class = Class::StaticType();              \
    void Class::DescribeThis([[maybe_unused]] ::eng::TypeInfo& type)

#define ENG_FIELD(f) {#f, offsetof(ThisClass, f), &::eng::Described<decltype(ThisClass::f)>::Type},
#define FIELDS(...)                                                                  \
    static constexpr ::eng::FieldInfo fields[] = {ENG_EACH(ENG_FIELD, __VA_ARGS__)}; \
    type.Fields = fields

#define NEEDS(...)                                                                  \
    static constexpr ::eng::FieldInfo needs[] = {ENG_EACH(ENG_FIELD, __VA_ARGS__)}; \
    type.Needs = needs

#define ENG_FORMER(names) ENG_FORMER_ names
#define ENG_FORMER_(then, now) {#then, (void(offsetof(ThisClass, now)), #now)},
#define FORMERLY(...)                                                                                            \
    static constexpr std::pair<const char*, const char*> formerNames[] = {ENG_EACH(ENG_FORMER, __VA_ARGS__)}; \
    type.FormerNames = formerNames

#define ENG_METHOD(m) ENG_PICK(ENG_IS_PAREN(m), m)
#define ENG_PICK(p, m) ENG_PICK_(p, m)
#define ENG_PICK_(p, m) ENG_METHOD##p(m)
#define ENG_METHOD0(m) ::eng::DescribeMethod(#m, &ThisClass::m),
#define ENG_METHOD1(m) ENG_OVERLOAD m
#define ENG_OVERLOAD(m, ...) \
    ::eng::DescribeMethod(#m, static_cast<void (ThisClass::*)(__VA_ARGS__)>(&ThisClass::m)),
#define ENG_IS_PAREN(m) ENG_SECOND(ENG_PROBE m, 0)
#define ENG_PROBE(...) ~, 1
#define ENG_SECOND(...) ENG_SECOND_(__VA_ARGS__)
#define ENG_SECOND_(a, b, ...) b
#define METHODS(...)                                                                  \
    static const ::eng::MethodInfo methods[] = {ENG_EACH(ENG_METHOD, __VA_ARGS__)};   \
    type.Methods = methods

#define ORDER(place) type.Order = int(place)
#define LATE_ORDER(place) type.LateOrder = int(place)

// ---- After an enum, in its header and namespace. Texts use the names, JSON the numbers.
#define ENG_ITEM(i) {#i, int(E::i)},
#define ENUM(Type, ...)                                                                       \
    constexpr auto EnumItems(Type*) {                                                         \
        using E = Type;                                                                       \
        return std::to_array<std::pair<const char*, int>>({ENG_EACH(ENG_ITEM, __VA_ARGS__)}); \
    }
// An enum whose items combine: `Animation=[Fade Motion]` in a text, Has(animation, Types::Fade) in code.
#define FLAGS(Type, ...)                                                                \
    ENUM(Type, __VA_ARGS__)                                                             \
    constexpr bool EnumIsFlags(Type*) { return true; }                                  \
    constexpr Type operator|(Type a, Type b) { return Type(int(a) | int(b)); }          \
    constexpr bool Has(Type set, Type flag) { return (int(set) & int(flag)) != 0; }

// ---- After a plain struct, in its header and namespace. Documents are written in this order.
// A template, so that only sources that read, write or bind the record pay for its table.
#define RECORD(Record, ...)                                                              \
    template <std::same_as<Record> ThisClass>                                            \
    const ::eng::TypeInfo& RecordType(ThisClass*) {                                      \
        static constexpr ::eng::FieldInfo fields[] = {ENG_EACH(ENG_FIELD, __VA_ARGS__)}; \
        static constinit ::eng::TypeInfo type{.Name = #Record, .Fields = fields};        \
        return type;                                                                     \
    }
#pragma GCC diagnostic ignored "-Winvalid-offsetof"
