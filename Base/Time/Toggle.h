#pragma once

#include <string>
#include <unordered_set>

#include "Base/Time/Fwd.h"

// Switches that tell when they turn.
namespace Nimb::Base {

class Toggle {
public:
    explicit Toggle(bool isOn) : _isOn(isOn) {}
    static Toggle CreateOn() { return Toggle(true); }
    static Toggle CreateOff() { return Toggle(false); }

    // All of these return whether it changed.
    bool Update(bool isOn) { return isOn != _isOn && (_isOn = isOn, true); }
    bool On() { return Update(true); }
    bool Off() { return Update(false); }
    bool OnWithCheck() { return On(); }
    bool OffWithCheck() { return Off(); }
    explicit operator bool() const { return _isOn; }

private:
    bool _isOn;
};

// On unless it has been turned on as often as off.
class ToggleInt {
public:
    // Return whether that turned it on or off. Going below zero is logged, and it is on there as well.
    bool Inc() { return _count++ == 0; }
    bool Dec();
    explicit operator bool() const { return _count != 0; }
    std::string ToString() const { return std::to_string(_count); }

private:
    int _count = 0;
};

// On while it holds any number.
class SetFlag {
public:
    // Returns whether it was off before, and Remove whether it is off now but was on.
    bool Set(int key);
    bool JustSet(int key) { return Set(key); }
    bool TrySet(int key) { return Set(key); }
    bool Remove(int key);
    bool JustRemove(int key) { return Remove(key); }
    bool TryRemove(int key) { return Remove(key); }
    explicit operator bool() const { return !_flags.empty(); }

private:
    std::unordered_set<int> _flags;
};

}
