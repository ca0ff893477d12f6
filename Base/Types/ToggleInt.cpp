/*
 * Logs a decrement at or below zero, yet still applies it.
 */
#include "Base/Types/ToggleInt.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Base {

bool ToggleInt::Dec() {
    if (_count <= 0) DebugLogger("ToggleInt").Error("카운트가 0보다 작아집니다.");
    return --_count == 0;
}

}
