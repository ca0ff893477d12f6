/*
 * Converts cells, chunks, sizes and block positions to or from their messages, field by field and
 * with no range check of its own. What needs care is the order of the axes, since block positions
 * put y last.
 */
#include "Model/Records/Wire/Places.h"

#include "Base/Geometry/BlockCoord.h"
#include "Base/Geometry/Cell.h"
#include "Protocol/Coordinates.h"
#include "Protocol/Entities/Common.pb.h"

namespace Nimb::Model {

Protocol::ProtoCoord2 Marshal(const GCell2& cell) {
    Protocol::ProtoCoord2 message;
    message.set_x(cell.X.GetValue());
    message.set_z(cell.Z.GetValue());
    return message;
}

Protocol::ProtoChunkCoord2 Marshal(const CChunk2& chunk) {
    return Protocol::Make<Protocol::ProtoChunkCoord2>(chunk.X.GetValue(), chunk.Z.GetValue());
}

// Width runs along X and length along Z. The Unmarshal for sizes relies on the same pairing.
Protocol::ProtoChunkSize Marshal(const UChunk2& size) {
    Protocol::ProtoChunkSize message;
    message.set_width(size.X.GetValue());
    message.set_length(size.Z.GetValue());
    return message;
}

Protocol::ProtoMeterCoord3 Marshal(const BlockCoord3& position) {
    const auto [x, z, y] = position.Untype();
    return Protocol::Make<Protocol::ProtoMeterCoord3>(x, z, y);
}

CChunk2 UnmarshalToLocal(const Protocol::ProtoChunkCoord2& chunk) { return {chunk.x(), chunk.z()}; }
UChunk2 GetUChunk2(const Protocol::ProtoChunkCoord2& chunk) { return {chunk.x(), chunk.z()}; }
UChunk2 Unmarshal(const Protocol::ProtoChunkSize& size) { return {size.width(), size.length()}; }
// A message with x 1, y 2 and z 3 becomes the position {1, 3, 2}.
BlockCoord3 UnmarshalToBlockCoord(const Protocol::ProtoMeterCoord3& position) {
    return {position.x(), position.z(), position.y()};
}

}
