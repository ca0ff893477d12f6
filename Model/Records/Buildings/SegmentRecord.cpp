/*
 * Converts a building between its message and its record. Reading places the rectangle in the
 * world with the corner of the cell; writing sends the rectangle relative to the cell again, so
 * the corner is not needed. The world rectangle and the raw completion time are not written back.
 */
#include "Model/Records/Buildings/SegmentRecord.h"

#include "Model/Records/Wire/Places.h"
#include "Model/Records/Wire/Segments.h"
#include "Protocol/Codecs.h"
#include "Protocol/Entities/Segment.pb.h"

namespace Nimb::Model {

// Members are set in the order of their declaration, so Rect is ready when AABB is derived from
// it.
SegmentRecord::SegmentRecord(const Protocol::ProtoSegment& segment, const GChunk2& cellMin)
    : Guid(GetGuid(segment)),
      BuildingKey(GetBuildingKey(segment)),
      Level(Model::GetLevel(segment)),
      Abilities(Unmarshal(segment.abilities())),
      Rect(GetChunkMin(segment), GetRotatedSize(segment)),
      AABB(Rect.Translate(cellMin)),
      RotationCW(GetRotation(segment)),
      State(GetState(segment.state())),
      ConstructionCompleteTime(GetBuildCompleteTime(segment)),
      RawConstructionCompleteTime(GetRawBuildCompleteTime(segment)),
      LastCollectTime(GetLastCollectTime(segment)) {
    // The flag decides, not the bytes: without it, Structure stays empty and nothing is decoded.
    if (segment.blockmodified()) Structure = Protocol::StructureCodec::DecodeFromLZ4(segment.blockbytes());
}

Protocol::ProtoSegment Marshal(const SegmentRecord& segment) {
    Protocol::ProtoSegment message;
    message.set_segmentguidbytes(segment.Guid.ToByteString());
    message.set_buildingkey(segment.BuildingKey.Text());
    message.set_usetype(Marshal(segment.BuildingType()));
    message.set_level(segment.Level.GetValue());
    Marshal(segment.Abilities, *message.mutable_abilities());
    message.set_state(GetState(segment.State));
    // The flag and the bytes both follow from Structure, so they agree when the message is read
    // again.
    message.set_blockmodified(segment.StructureModified());
    if (segment.Structure) message.set_blockbytes(Protocol::StructureCodec::EncodeToLZ4(*segment.Structure));
    *message.mutable_chunkmin() = Marshal(segment.Rect.Min);
    // The server turns the size by itself.
    *message.mutable_chunksize() = Marshal(RotationCW4Utils::Transpose(segment.Size(), segment.RotationCW));
    message.set_rotationcw(static_cast<int>(segment.RotationCW));
    // A missing time is sent as the value of a default UtcTime, because the message field holds a
    // plain number.
    message.set_buildcompletetimemillisec(segment.ConstructionCompleteTime.value_or(UtcTime()).GetValue());
    message.set_lastcollectiontimemillisec(segment.LastCollectTime.value_or(UtcTime()).GetValue());
    return message;
}

}
