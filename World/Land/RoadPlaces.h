/*
 * Gives the ground point of a tile's middle, for code that places pieces on roads.
 */
#pragma once

#include "Base/Geometry/Cell.h"
#include "Base/Geometry/TileModel.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

inline Vector3 CenterOfTile(const FCell2& cell, const TileModel& tile) {
    return cell.Min().ToUnit3F() + tile.PositionAsChunk().Center().ToUnit3F();
}

}
