/*
 * Turns and names corner flags by handing them to ConnectionDigitArray and casting the result
 * back. This works because the flags go around the corner in order, one bit each, so a quarter
 * turn shifts the four bits in a ring. The values of TileVertexFlag must keep that order.
 */
#include "World/Catalogs/TileVertexFlag.h"

#include "Base/Geometry/TileModel.h"

namespace Nimb::Game {

namespace {

// Corners turn as the sides of a road do.
ConnectionDigitArray AsConnections(TileVertexFlag flags) { return ConnectionDigitArray(static_cast<int>(flags)); }
TileVertexFlag AsFlags(int connections) { return static_cast<TileVertexFlag>(connections); }

}

TileVertexFlag TileVertexFlagExtension::RotateCW(TileVertexFlag flags) {
    return AsFlags(AsConnections(flags).RotateCW().GetValue());
}

TileVertexFlag TileVertexFlagExtension::Rotate(TileVertexFlag flags, RotationCW4 rotation) {
    return AsFlags(AsConnections(flags).Rotate(rotation).GetValue());
}

RotationCW4 TileVertexFlagExtension::GetRotationCW4(TileVertexFlag flags) {
    return AsConnections(flags).GetRotationCW4();
}

Quaternion TileVertexFlagExtension::GetRotation(TileVertexFlag flags) { return AsConnections(flags).GetRotation(); }

TileVertexFlag TileVertexFlagExtension::GetUnrotated(TileVertexFlag flags) {
    return AsFlags(AsConnections(flags).GetUnrotated());
}

// Rotate with the shape and the turn gives the flags back: 10 comes apart into 5 and a quarter
// turn.
TileVertexFlag TileVertexFlagExtension::GetUnrotated(TileVertexFlag flags, RotationCW4& rotation) {
    return AsFlags(AsConnections(flags).GetUnrotated(rotation));
}

std::string TileVertexFlagExtension::ToBinaryString(TileVertexFlag flags) {
    return AsConnections(flags).ToBinaryString();
}

}
