#include "engine/core/events/Hook.h"

#include "engine/core/log/Log.h"

namespace eng {

void HookCall::Invoke(void* const* eventValues) const {
    Object* object = Target.Get();
    if (!object) return;
    void* values[16];
    std::shared_ptr<void> converted[16];  // not shared: the method may raise the event again
    for (size_t i = 0; i < Arguments.size(); ++i) {
        const Argument& argument = Arguments[i];
        if (argument.FromEvent < 0) {
            values[i] = argument.Constant.get();
        } else if (argument.EventType->Type == argument.Type->Type) {
            values[i] = eventValues[argument.FromEvent];
        } else {
            converted[i] = argument.Type->Make();
            values[i] = converted[i].get();
            const ValueType& wanted = *argument.Type->Type;
            if (!Any(*argument.EventType, eventValues[argument.FromEvent]).CopyTo(wanted, values[i]))
                return LogError(*object, "{0} was called with a value that is no {1}", Method->Name,
                                wanted.Target ? wanted.Target().Name : wanted.Name);
        }
    }
    try {
        Method->Signature->Call(object, Method->Pointer, values);
    } catch (...) {
        LogFailure(Target.Get(), Method->Name);  // the method may have destroyed its own object
    }
}

// A copy takes over the calls written in the scene, but not the listeners that code added.
void detail::AssignHookCalls(void* to, const void* from) {
    static_cast<HookBase*>(to)->Calls = static_cast<const HookBase*>(from)->Calls;
}

void detail::WriteNothing(const ValueType&, const void*, JsonWriter&) {}

}  // namespace eng
