/*
 * Follows the right mouse button in one shared state that Take changes and the queries read. A
 * press counts only if it falls on the world, and without such a press movements and releases are
 * dropped.
 */
#include "Engine/Input/RightMouseButton.h"

#include "Engine/Input/RightMouseButtonState.h"
#include "Engine/Input/TouchManager.h"

namespace Nimb::Engine {

RightMouseButtonState& RightMouseButtonState::Instance() {
    static RightMouseButtonState state;
    return state;
}

void RightMouseButtonState::Take(const RightButtonEvent& event) {
    if (event.Phase == FingerPhase::Pressed) {
        if (IsHeld || !TouchManager::Instance().IsWorldAt(event.Position)) return;
        IsHeld = WentDown = true;
    } else if (!IsHeld) {
        return;
    } else if (event.Phase != FingerPhase::Moved) {
        IsHeld = false;
        WentUp = true;
    }
    // A cancelled event brings no position of use here: the last one stays.
    if (event.Phase != FingerPhase::Cancelled) Position = event.Position;
}

bool RightMouseButton::IsHeld() { return RightMouseButtonState::Instance().IsHeld; }
bool RightMouseButton::WentDown() { return RightMouseButtonState::Instance().WentDown; }
bool RightMouseButton::WentUp() { return RightMouseButtonState::Instance().WentUp; }
Vector2 RightMouseButton::Position() { return RightMouseButtonState::Instance().Position; }

}
