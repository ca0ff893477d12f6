/*
 * Turns the footprint of a block within its cell of four metres. Metres 0 to 3 are renumbered
 * around the middle, so that a turn only swaps and negates them. Two opposite corners are turned,
 * and the smaller coordinates are numbered from the corner again.
 */
#include "World/Core/Components/Blocks.h"

#include <algorithm>

namespace Nimb::Game {
namespace {

// Counts the metres of a block's cell from its middle: -2, -1, 1, 2. There is no 0.
constexpr int FromMiddle(int meter) { return meter >= 2 ? meter - 1 : meter - 2; }
// Undoes FromMiddle: -2, -1, 1, 2 become 0, 1, 2, 3.
constexpr int FromCorner(int meter) { return meter > 0 ? meter + 1 : meter + 2; }

constexpr Vector3Int FromMiddle(const UMeter3& v) {
    return {FromMiddle(v.X.GetValue()), FromMiddle(v.Y.GetValue()), FromMiddle(v.Z.GetValue())};
}

}

BlockGeometryComponent BlockGeometryComponent::CreateErrorBlock() { return {{4, 4, 4}, {}, {4, 4, 4}, {}}; }

// For example, metre 0 becomes -2, a half turn makes it 2, and that is metre 3.
UMeter3 BlockGeometryComponent::GetRotatedOffset(const FixedRotation& rotation) const {
    // The last metre that is still inside, hence the minus one: offset 1 and size 2 end at metre
    // 2.
    const UMeter3 farCorner = Offset + UMeter3(CollisionSize.To2() - UMeter2::One);
    const Vector3Int a = rotation * FromMiddle(Offset), b = rotation * FromMiddle(farCorner);
    // A turn can swap which corner is the smaller one, so each axis takes its own minimum.
    return {FromCorner(std::min(a.x, b.x)), FromCorner(std::min(a.z, b.z)), 0};
}

}
