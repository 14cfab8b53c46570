/*
 * Keeps the handlers of an event in a shared list that is replaced rather than changed. Adding or
 * removing builds a new vector and then swaps the pointer, so whoever still holds the old list can
 * finish walking it. A null list means that nothing was added yet.
 */
#include "engine/core/events/Event.h"

#include <algorithm>

namespace eng {

// A handler with a closure equals nothing, not even itself, so Erase cannot find it; RemoveAll
// can, by its owner.
bool EventBase::Handler::Same(const Handler& other) const {
    return Owner.Key() == other.Owner.Key() && Method == other.Method && Function == other.Function &&
           !Closure;
}

// Handlers whose owners are gone may still be in the list, but do not count.
bool EventBase::Empty() const {
    return !_list ||
           std::none_of(_list->begin(), _list->end(), [](const Handler& handler) { return handler.Lives(); });
}

void EventBase::Insert(Handler handler) {
    detail::CheckMainThread("an event was listened to");
    auto next = std::make_shared<std::vector<Handler>>();
    if (_list)  // leaves out handlers whose owners were destroyed
        std::copy_if(_list->begin(), _list->end(), std::back_inserter(*next),
                     [](auto& known) { return known.Lives(); });
    next->push_back(std::move(handler));
    _list = std::move(next);
}

void EventBase::Erase(const Handler& handler) {
    if (!_list) return;
    auto next = std::make_shared<std::vector<Handler>>(*_list);
    // Searches from the back, so of equal handlers the one added last goes.
    auto last = std::find_if(next->rbegin(), next->rend(), [&](auto& known) { return known.Same(handler); });
    if (last == next->rend()) return;
    // The base of a reverse iterator lies one past its element: for a match at index 1,
    // last.base() is at 2 and std::next(last).base() at 1.
    next->erase(std::next(last).base());
    _list = std::move(next);
}

void EventBase::RemoveAll(Object* owner) {
    if (!_list) return;
    auto next = std::make_shared<std::vector<Handler>>(*_list);
    std::erase_if(*next, [&](auto& known) { return known.Owner == owner; });
    _list = std::move(next);
}

}  // namespace eng
