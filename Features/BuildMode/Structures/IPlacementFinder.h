#pragma once

#include <optional>

#include "Base/Geometry/FixedRotation.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// Finds where the selected group snaps, and moves it there. Whatever only asks whether it could moves nothing.
struct IPlacementFinder {
    virtual ~IPlacementFinder() = default;
    // The block whose turn was kept last.
    virtual std::optional<BlockKey> LastBlockKey() const = 0;
    virtual FixedAngle DefaultRotation() const = 0;
    // Keeps the turn that the group has now for the places to come.
    virtual void SetDefaultRotation() = 0;

    // The hit point is in metres of the structure. False when the group stays where it is.
    virtual bool TryAttachToBlock(Entity block, Vector3 hit, Dir3 normal) = 0;
    virtual bool CanAttachToBlock(BlockKey key, Entity block, Vector3 hit, Dir3 normal) = 0;
    virtual void AttachToGround(const UMeter2& floor) = 0;
    virtual bool CanAttachToGround(const UMeter2& floor, BlockKey key) = 0;
    // By so many quarter turns, or further to the next turn that fits.
    virtual bool TryRotate(int direction) = 0;
};

}
