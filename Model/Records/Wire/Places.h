#pragma once

#include "Model/Records/Fwd.h"

// Places within a village. Blocks travel in half metres, although their message is named for metres.
namespace Nimb::Model {

Protocol::ProtoCoord2 Marshal(const GCell2& cell);
Protocol::ProtoChunkCoord2 Marshal(const CChunk2& chunk);
Protocol::ProtoChunkSize Marshal(const UChunk2& size);
Protocol::ProtoMeterCoord3 Marshal(const BlockCoord3& position);

CChunk2 UnmarshalToLocal(const Protocol::ProtoChunkCoord2& chunk);
UChunk2 GetUChunk2(const Protocol::ProtoChunkCoord2& chunk);
UChunk2 Unmarshal(const Protocol::ProtoChunkSize& size);
BlockCoord3 UnmarshalToBlockCoord(const Protocol::ProtoMeterCoord3& position);

}
