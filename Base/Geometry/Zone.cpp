/*
 * Appends the cells of zones to the caller's list, which keeps what it holds; overlapping zones
 * repeat cells.
 */
#include "Base/Geometry/Zone.h"

namespace Nimb::Base {

void CollectCells(std::vector<GCell2>& cells, const GZone2& zone) {
    cells.insert(cells.end(), zone.begin(), zone.end());
}

void CollectCells(std::vector<GCell2>& cells, const std::vector<GZone2>& zones) {
    for (const GZone2& zone : zones) CollectCells(cells, zone);
}

}
