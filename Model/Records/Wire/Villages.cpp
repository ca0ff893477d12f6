/*
 * Reads the identity, place, owner and layout of a village from its messages. Each getter stands
 * alone and works on one message without changing it. Empty texts or bytes mean that there is no
 * owner or no signature building, and these two come back as optionals.
 */
#include "Model/Records/Wire/Villages.h"

#include "Base/Geometry/CellAddress.h"
#include "Protocol/Entities/Village.pb.h"

namespace Nimb::Model {

WorldId GetWorldId(const Protocol::ProtoHomeAddress& address) { return WorldId(address.worldid()); }
VillageGuid GetGuid(const Protocol::ProtoHomeAddress& address) { return VillageGuid(address.villageid()); }
VillageGuid GetGuid(const Protocol::ProtoVillageBase& village) { return VillageGuid(village.id()); }

CellId GetCellId(const Protocol::ProtoVillageBase& village) { return CellIdParser::Parse(village.cellid()); }
// Works from the same text as GetCellId, but gives the coordinate instead of the parsed id.
GCell2 GetCoord(const Protocol::ProtoVillageBase& village) { return CellIdParser::ToCellCoord(village.cellid()); }

std::optional<Mid> GetOwner(const Protocol::ProtoVillageBase& village) {
    return village.ownermid().empty() ? std::nullopt : std::optional(Mid(village.ownermid()));
}

VillageLayoutName GetLayoutName(const Protocol::ProtoVillageBase& village) {
    return VillageLayoutName(village.layoutname());
}

CMeter2 GetCenterMeter(const Protocol::ProtoVillageBase& village) {
    // The server counts in fractions of chunks. The cast drops what is left of a metre towards
    // zero, so 10.9 becomes 10 and -10.9 becomes -10.
    const auto toMeter = [](float chunks) { return static_cast<int>(chunks * MetersPerChunk); };
    return {toMeter(village.centerchunkcoordx()), toMeter(village.centerchunkcoordz())};
}

std::optional<SegmentGuid> GetSignatureSegmentGuid(const Protocol::ProtoVillageBase& village) {
    const std::string& bytes = village.signaturesegmentguidbytes();
    // Empty bytes must be caught first, because FromByteString wants the full 16 bytes and throws
    // otherwise.
    return bytes.empty() ? std::nullopt : std::optional(SegmentGuid::FromByteString(bytes));
}

}
