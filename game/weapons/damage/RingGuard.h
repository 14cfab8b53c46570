// Stops endless loops of hitboxes and the like that pass their hits on to each other.
#pragma once

class RingGuard {
public:
    explicit RingGuard(bool& isBusy) : _isBusy(isBusy), _isFirst(!std::exchange(isBusy, true)) {}
    ~RingGuard() {
        if (_isFirst) _isBusy = false;
    }
    RingGuard(const RingGuard&) = delete;
    explicit operator bool() const { return _isFirst; }  // false: the hit has come back

private:
    bool& _isBusy;
    bool _isFirst;
};
