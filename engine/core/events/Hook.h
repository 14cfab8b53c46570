// Designer hooks: events whose calls are written in scenes, as in
//     EnterEvent -> Door.Open()
//     EnterEvent -> Bots/Left.SetTarget($)       # $ is the event's value, $2 its second one
// Code can listen too.
#pragma once
#include "engine/core/describe/Any.h"
#include "engine/core/events/Event.h"

namespace eng {

// One call as a scene writes it. It is skipped when its target is gone; exceptions are logged.
struct HookCall {
    struct Argument {
        const ParameterType* Type;  // what the method takes
        std::shared_ptr<void> Constant;
        int FromEvent = -1;  // which of the event's values to pass; -1: the constant
        const ParameterType* EventType = nullptr;
    };
    Ref<Object> Target;
    const MethodInfo* Method = nullptr;
    std::vector<Argument> Arguments;

    void Invoke(void* const* eventValues) const;
};

struct HookBase {
    std::vector<HookCall> Calls;
};

template <class... A>
class Hook : public HookBase {
public:
    // Runs the scene's calls in order, then the listeners added by code. If one fails, the others still run.
    void Invoke(A... values) const {
        void* pointers[] = {const_cast<void*>(static_cast<const void*>(&values))..., nullptr};
        for (size_t i = 0; i < Calls.size(); ++i) Calls[i].Invoke(pointers);
        _listeners.Raise(values...);
    }

    // As for Event: a method with exactly these parameters, or a closure.
    template <class Owner, class Handler>
    void Add(Owner* owner, Handler handler) {
        _listeners.Add(owner, std::move(handler));
    }
    template <class Owner, class Handler>
    void Remove(Owner* owner, Handler handler) {
        _listeners.Remove(owner, handler);
    }
    void RemoveAll(Object* owner) { _listeners.RemoveAll(owner); }
    void RemoveAllListeners() { _listeners.Clear(); }  // the scene's calls stay

private:
    Event<A...> _listeners;
};

namespace detail {
void ReadHook(const ValueType&, void*, const parsing::Node&, parsing::Reader&);
void WriteNothing(const ValueType&, const void*, JsonWriter&);
void AssignHookCalls(void* to, const void* from);
}  // namespace detail

template <class... A>
struct Described<Hook<A...>> {
    static constexpr ParameterType kArguments[sizeof...(A) + 1] = {kParameter<std::decay_t<A>>..., {}};
    static constexpr ValueType Type{.Name = "hook",
                                    .Size = sizeof(Hook<A...>),
                                    .Alignment = alignof(Hook<A...>),
                                    .Read = detail::ReadHook,
                                    .Write = detail::WriteNothing,
                                    .Assign = detail::AssignHookCalls,
                                    .Arguments = {kArguments, sizeof...(A)}};
};

}  // namespace eng
