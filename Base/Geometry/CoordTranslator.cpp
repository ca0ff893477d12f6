/*
 * Moves zones and cells between island and scene by adding or subtracting the floating origin.
 */
#include "Base/Geometry/CoordTranslator.h"

namespace Nimb::Base {

GZone2 CoordTranslator::ToGeo(const FZone2& zone) const { return _floatingOrigin + zone.ToScalar(); }
GCell2 CoordTranslator::ToGeo(const FCell2& cell) const {
    return _floatingOrigin.Min() + UCell2(cell.X.ToScalar(), cell.Z.ToScalar());
}

FZone2 CoordTranslator::ToFloating(const GZone2& zone) const {
    // With the origin at column 20, column 24 becomes 4.
    return {FCellX(zone.MinX - _floatingOrigin.MinX), FCellZ(zone.MinZ - _floatingOrigin.MinZ)};
}
FCell2 CoordTranslator::ToFloating(const GCell2& cell) const {
    return {cell.X - _floatingOrigin.MinX, cell.Z - _floatingOrigin.MinZ};
}

void CoordTranslator::SetFloatingOrigin(const GZone2& origin) {
    _floatingOrigin = origin;
    // The smallest corner of the zone's first cell. All three origins must change together, or
    // cells and metres would disagree.
    _floatingOriginInChunk = origin.Min().Min();
    _floatingOriginInMeter = _floatingOriginInChunk;
}

}
