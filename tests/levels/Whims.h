// A player who follows every whim: he presses whatever can be pressed, drags, types, gives odd answers and
// puts the phone aside. The same seed gives the same whims. Call Act once before each frame.
#pragma once
#include <deque>
#include <map>
#include <random>

#include "engine/ui/controls/Control.h"

class Whims {
public:
    explicit Whims(uint64_t seed) : _luck(seed) {}

    void Act();
    void Rest();  // lets go of everything
    double Between(double least, double most) { return std::uniform_real_distribution(least, most)(_luck); }
    bool Chance(double part) { return Between(0, 1) < part; }

    std::string Last() const;                     // his last actions, one per line
    static std::vector<Ref<Control>> Controls();  // all that a finger can press now

private:
    void PressSomething();
    void TapSomewhere();
    void Swipe();
    void TypeSomething();
    void PutAside();
    void ChangeSurroundings();
    void Hold(Vec2 from, Vec2 to, double seconds);
    void Note(std::string what);
    template <class List>
    const auto& AnyOf(const List& list) {
        return list[std::uniform_int_distribution<size_t>(0, std::size(list) - 1)(_luck)];
    }

    std::mt19937_64 _luck;
    std::string _key;  // the key that he holds
    bool _isDown = false;
    Vec2 _from, _to;
    double _since = 0, _until = 0, _next = 0;
    std::deque<std::string> _last;
    std::map<std::string, int> _presses;  // of each control
};
