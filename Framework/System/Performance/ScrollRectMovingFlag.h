#pragma once

#include "Engine/Core/Object.h"

namespace Nimb::Framework {

// Whether any list rolls. Written by whoever watches them, read by who saves power.
class ScrollRectMovingFlag : public Engine::Object {
public:
    bool IsMoving() const { return _isMoving; }
    void Set(bool moving) { _isMoving = moving; }

private:
    bool _isMoving = false;
};

}
