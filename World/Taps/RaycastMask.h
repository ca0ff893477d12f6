/*
 * Defines sets of target types as bits, so that a raycast can leave out types it does not look
 * for.
 */
#pragma once

#include "Base/Types/Flags.h"
#include "World/Core/Components/RaycastTargets.h"
#include "World/Taps/Fwd.h"

namespace Nimb::Game {

// A bit for each type of target.
enum class RaycastMask : std::uint32_t {
    None = 0,
    Site2D = 1,
    Segment2D = 2,
    Segment3D = 4,
    StreetPipo = 8,
    Villager = 16,
    SiteGroup2D = 32,
    VillageInteractionObject = 64,
    // Covers types with values from 0 to 15.
    All = 0xFFFF,
};

}

namespace Nimb::Base {

// Marks the enum as flags for the operators used below.
template <>
inline constexpr bool IsFlags<Game::RaycastMask> = true;

}

namespace Nimb::Game::RaycastMaskUtils {

// A type with the value 3 gives 8, so the bits above must follow the order of RaycastTargetType.
// The & 31 keeps the shift within the 32 bits, beyond which it would be undefined.
constexpr RaycastMask MaskOf(RaycastTargetType type) {
    return static_cast<RaycastMask>(1u << (static_cast<int>(type) & 31));
}
constexpr bool Contains(RaycastMask mask, RaycastTargetType type) { return Overlaps(mask, MaskOf(type)); }
constexpr RaycastMask Set(RaycastMask mask, RaycastTargetType type) { return mask | MaskOf(type); }
constexpr RaycastMask Unset(RaycastMask mask, RaycastTargetType type) { return mask & ~MaskOf(type); }

}
