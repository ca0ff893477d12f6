#pragma once

#include <string>

#include "Base/Types/Fwd.h"

namespace Nimb::Base {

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

}
