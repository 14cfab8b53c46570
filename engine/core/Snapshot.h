// Lists of objects that may change while a loop runs over them.
#pragma once
#include <cstddef>
#include <iterator>
#include <vector>

namespace eng {

// A list as it was when it was asked for. It is read in place and copied only if the original changes
// meanwhile, so most loops allocate nothing. Main thread only.
template <class T>
class Snapshot {
public:
    explicit Snapshot(const std::vector<T*>& list) : _list(&list), _items(list.data()), _size(list.size()) {
        if (!_size) return;
        _next = _first;
        if (_next) _next->_previous = this;
        _first = this;
    }
    Snapshot(const Snapshot&) = delete;
    Snapshot& operator=(const Snapshot&) = delete;
    ~Snapshot() {
        if (!_size) return;
        if (_next) _next->_previous = _previous;
        if (_previous) _previous->_next = _next;
        else _first = _next;
    }

    class Iterator {
    public:
        using iterator_category = std::forward_iterator_tag;
        using value_type = T*;
        using difference_type = std::ptrdiff_t;
        using pointer = T* const*;
        using reference = T*;
        Iterator() = default;
        Iterator(const Snapshot& list, size_t at) : _list(&list), _at(at) {}
        T* operator*() const { return _list->_items[_at]; }
        Iterator& operator++() {
            ++_at;
            return *this;
        }
        Iterator operator++(int) { return {*_list, _at++}; }
        friend bool operator==(Iterator a, Iterator b) { return a._at == b._at; }

    private:
        const Snapshot* _list = nullptr;
        size_t _at = 0;
    };
    Iterator begin() const { return {*this, 0}; }
    Iterator end() const { return {*this, _size}; }
    size_t size() const { return _size; }
    bool empty() const { return !_size; }
    T* operator[](size_t i) const { return _items[i]; }
    T* front() const { return _items[0]; }
    T* back() const { return _items[_size - 1]; }
    operator std::vector<T*>() const { return {_items, _items + _size}; }

    // The list's owner calls this before each change.
    static void BeforeChange(const std::vector<T*>& list) {
        for (Snapshot* walker = _first; walker; walker = walker->_next)
            if (walker->_list == &list) walker->Keep();
    }

private:
    void Keep() {
        _own.assign(_items, _items + _size);
        _items = _own.data();
        _list = nullptr;
    }

    static inline Snapshot* _first = nullptr;  // a chain of all snapshots in use
    const std::vector<T*>* _list;
    T* const* _items;
    size_t _size;
    std::vector<T*> _own;
    Snapshot *_next = nullptr, *_previous = nullptr;
};

}  // namespace eng
