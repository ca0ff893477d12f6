/*
 * Keeps the planned faults in a list behind one mutex, and hands them out by the end of a
 * request's path.
 */
#include "Server/Accounts/FaultTable.h"

#include <algorithm>

namespace Nimb::Server {

void FaultTable::Add(Fault fault) {
    const std::lock_guard lock(_mutex);
    _faults.push_back(std::move(fault));
}

void FaultTable::Clear() {
    const std::lock_guard lock(_mutex);
    _faults.clear();
}

Fault FaultTable::Take(std::string_view path) {
    const std::lock_guard lock(_mutex);
    // A fault with an empty path fits every request.
    const auto found = std::ranges::find_if(_faults, [&](const Fault& fault) { return path.ends_with(fault.Path); });
    if (found == _faults.end()) return {};
    // Copied first, since the last use erases the element.
    Fault taken = *found;
    if (--found->Times <= 0) _faults.erase(found);
    return taken;
}

}
