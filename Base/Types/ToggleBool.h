#pragma once

#include "Base/Types/Fwd.h"

namespace Nimb::Base {

// A switch that tells when it turns. The control on the screen is Engine::Toggle.
class ToggleBool {
public:
    explicit ToggleBool(bool isOn) : _isOn(isOn) {}
    static ToggleBool CreateOn() { return ToggleBool(true); }
    static ToggleBool CreateOff() { return ToggleBool(false); }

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

}
