/*
 * Describes a camera state of which only the flagged fields count, so that several sources can
 * each change their part of it. The setters store a value and its flag together, CopyTo and Mutate
 * lay the flagged fields over another change or state, and Blend mixes whole states by weight
 * without looking at flags.
 */
#pragma once

#include <span>

#include "Base/Geometry/CameraState.h"
#include "Base/Types/Flags.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Game {

// The fields of a camera state.
enum class CameraStateFlag : int {
    // Each field has one bit. 512 belongs to no field but is part of All, which is the sum of the
    // bits from 1 to 1024. The order here need not match that of the state's fields.
    None = 0,
    RootPosition = 1,
    RootVelocity = 2,
    ElbowHeight = 4,
    RootSpin = 8,
    ElbowTilt = 16,
    CameraDistance = 32,
    CameraOffset = 64,
    Aspect = 128,
    FieldOfView = 256,
    ClipPlanes = 1024,
    All = 2047
};

}

namespace Nimb::Base {

// Lets the enum be joined with |, which an enum class does not offer by itself. It has to stand
// before the first such use below.
template <>
inline constexpr bool IsFlags<Game::CameraStateFlag> = true;

}

namespace Nimb::Game {

namespace CameraStateFlagUtils {

// True only if all bits of check are set: with flags 9, 8 is contained and 24 is not. None is
// contained in everything.
constexpr bool Contains(CameraStateFlag flags, CameraStateFlag check) {
    return (static_cast<int>(flags) & static_cast<int>(check)) == static_cast<int>(check);
}

}

// A state of which only some fields matter.
struct CameraChange {
    // Fields without their flag may hold anything and must not be relied on.
    CameraState State;
    CameraStateFlag DirtyFlag = CameraStateFlag::None;

    CameraChange() = default;
    // A bare state turns into a change implicitly, but with no flag set, so it changes nothing
    // when applied. Use All to have every field count.
    CameraChange(const CameraState& state, CameraStateFlag dirtyFlag = CameraStateFlag::None)
        : State(state), DirtyFlag(dirtyFlag) {}
    static CameraChange All(const CameraState& state) { return {state, CameraStateFlag::All}; }

    // Each makes its field matter.
    void SetRootPosition(const XZ& value) { Set(&CameraState::RootPosition, value, CameraStateFlag::RootPosition); }
    // There is no setter for the aspect; its flag comes in only through the constructor, All, or a
    // change that already has it.
    void SetRootVelocity(const XZ& value) { Set(&CameraState::RootVelocity, value, CameraStateFlag::RootVelocity); }
    void SetElbowHeight(float value) { Set(&CameraState::ElbowHeight, value, CameraStateFlag::ElbowHeight); }
    void SetRootSpin(float value) { Set(&CameraState::RootSpin, value, CameraStateFlag::RootSpin); }
    void SetElbowTilt(float value) { Set(&CameraState::ElbowTilt, value, CameraStateFlag::ElbowTilt); }
    void SetCameraDistance(float value) { Set(&CameraState::CameraDistance, value, CameraStateFlag::CameraDistance); }
    void SetCameraOffset(Vector2 value) { Set(&CameraState::CameraOffset, value, CameraStateFlag::CameraOffset); }
    void SetFieldOfView(float value) { Set(&CameraState::FieldOfView, value, CameraStateFlag::FieldOfView); }
    void SetClipPlanes(const ClipPlanes& value) { Set(&CameraState::ClipPlanes, value, CameraStateFlag::ClipPlanes); }

    void CopyTo(CameraChange& target) const;
    void CopyTo(CameraState& target) const;
    // The given state with the fields that matter here.
    CameraState Mutate(CameraState cameraState) const;

private:
    template <class Value>
    void Set(Value CameraState::* field, const Value& value, CameraStateFlag flag) {
        // Value and flag are set together, so a field never counts before it has been given a
        // value here.
        State.*field = value;
        DirtyFlag = DirtyFlag | flag;
    }
};

struct WeightedCameraState {
    CameraState State;
    // With 0 the state is left out of a weighted sum.
    float Weight = 0;
};

namespace CameraStateUtils {

// Only the flagged fields.
void CopyTo(const CameraState& source, CameraStateFlag flags, CameraState& target);
// The weights have to add up to 1. The spin takes the shorter way.
CameraState Blend(std::span<const WeightedCameraState> states);

}

}
