/*
 * Reports when a set of keys turns from empty to filled or back; a key added twice counts once.
 */
#include "Base/Types/SetFlag.h"

namespace Nimb::Base {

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
