#pragma once

#include <unordered_set>

#include "Base/Types/Fwd.h"

namespace Nimb::Base {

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
