/*
 * Turns the requests for each pin group into calls to the registry, made only when the outcome
 * changes.
 */
#include "Framework/Pins/PinActiveStackFlag.h"

namespace Nimb::Framework {

namespace {

std::size_t IndexOf(PinGroupKey key) { return static_cast<std::size_t>(PinGroupKeyUtils::ToArrayIndex(key)); }

}

void PinActiveStackFlag::Set(PinGroupKey key, const FlagOwner& owner, bool isActive) {
    // Checks the index, which SyncVisibility then uses unchecked.
    _flags.at(IndexOf(key)).Set(owner, isActive);
    SyncVisibility(key);
}

void PinActiveStackFlag::Unset(PinGroupKey key, const FlagOwner& owner) {
    _flags.at(IndexOf(key)).Unset(owner);
    SyncVisibility(key);
}

void PinActiveStackFlag::SyncVisibility(PinGroupKey key) {
    const bool isActive = _flags[IndexOf(key)].Peek().value_or(false);
    // Both sides start as false, so a first request for false calls nothing.
    if (std::exchange(_actives[IndexOf(key)], isActive) == isActive) return;
    isActive ? _pinGroupRegistry.Activate(key) : _pinGroupRegistry.Deactivate(key);
}

}
