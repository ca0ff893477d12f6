/*
 * Counts holders or collects keys, and tells the caller when the last one goes or the first key
 * arrives.
 */
#include "Base/Time/Toggle.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Base {

bool ToggleInt::Dec() {
    // Only logs: the count still drops below zero, and the result is then false.
    if (_count <= 0) DebugLogger("ToggleInt").Error("카운트가 0보다 작아집니다.");
    return --_count == 0;
}

bool SetFlag::Set(int key) {
    const bool wasOff = _flags.empty();
    _flags.insert(key);
    return wasOff;
}

bool SetFlag::Remove(int key) {
    if (_flags.empty()) return false;
    _flags.erase(key);
    return _flags.empty();
}

}
