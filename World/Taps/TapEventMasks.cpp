/*
 * Counts the blocks on each target type and keeps a mask of the types without one, which the tap
 * dispatcher reads. The components at the end set the ignore flag or a block when enabled and take
 * it back when disabled, so several can overlap without undoing each other.
 */
#include "World/Taps/TapEventMasks.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {
namespace {

template <class Visit>
void ForEachType(RaycastMask mask, Visit visit) {
    for (int type = 0; type < 32; ++type) {
        const auto target = static_cast<RaycastTargetType>(type);
        if (RaycastMaskUtils::Contains(mask, target)) visit(target);
    }
}

}

void TapEventMaskProvider::SetBlock(RaycastTargetType type) {
    // Only the step from 0 to 1 clears the bit. With two blocks the count is 2, and one release
    // leaves 1, so the type stays blocked. A type outside 0 to 31 makes at() throw.
    if (_blockCounts.at(static_cast<std::size_t>(type))++ == 0) {
        _raycastMask = RaycastMaskUtils::Unset(_raycastMask, type);
    }
}

void TapEventMaskProvider::UnsetBlock(RaycastTargetType type) {
    if (--_blockCounts.at(static_cast<std::size_t>(type)) == 0) {
        _raycastMask = RaycastMaskUtils::Set(_raycastMask, type);
    }
}

void TapEventMaskProvider::SetBlock(RaycastMask mask) {
    ForEachType(mask, [this](RaycastTargetType type) { SetBlock(type); });
}

void TapEventMaskProvider::UnsetBlock(RaycastMask mask) {
    ForEachType(mask, [this](RaycastTargetType type) { UnsetBlock(type); });
}

void TapEventIgnoreBehaviour::OnEnable() { _ignoreFlag->Set(this); }

void TapEventIgnoreBehaviour::OnDisable() { _ignoreFlag->Unset(this); }

void TapEventIgnoreBehaviour::Describe(ComponentRecord<TapEventIgnoreBehaviour>& record) {
    record.Injects<&TapEventIgnoreBehaviour::_ignoreFlag>();
}

void TapEventMaskBlockBehaviour::OnEnable() { _maskProvider->SetBlock(_blockRaycastMask); }

// The same mask must be given back as was set, so _blockRaycastMask may not change while enabled.
void TapEventMaskBlockBehaviour::OnDisable() { _maskProvider->UnsetBlock(_blockRaycastMask); }

void TapEventMaskBlockBehaviour::Describe(ComponentRecord<TapEventMaskBlockBehaviour>& record) {
    using Self = TapEventMaskBlockBehaviour;
    record.Fields<&Self::_blockRaycastMask>();
    record.Injects<&Self::_maskProvider>();
}

namespace {
const RegisterComponent<TapEventIgnoreBehaviour> registeredTapEventIgnoreBehaviour;
const RegisterComponent<TapEventMaskBlockBehaviour> registeredTapEventMaskBlockBehaviour;
}

}
