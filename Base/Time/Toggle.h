#pragma once

#include "Base/Time/Fwd.h"

namespace Nimb::Base {

// A switch that tells when it turns. The control on the screen is Engine::Toggle.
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

}
