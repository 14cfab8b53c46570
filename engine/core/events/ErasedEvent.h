// An event seen without its types: its handlers get the values as Any. For tables of events by name.
#pragma once
#include "engine/core/describe/Any.h"
#include "engine/core/events/Event.h"

namespace eng {

class ErasedEvent {
public:
    using Handler = std::function<void(const std::vector<Any>&)>;

    template <class... A>
    ErasedEvent(Event<A...>& event)
        : ParameterCount(sizeof...(A)),
          Add([&event](Object* owner, Handler handler) {
              event.Add(owner, [handler](A... values) { handler({Any(values)...}); });
          }),
          RemoveAll([&event](Object* owner) { event.RemoveAll(owner); }) {}

    size_t ParameterCount;
    std::function<void(Object* owner, Handler)> Add;
    std::function<void(Object* owner)> RemoveAll;
};

}  // namespace eng
