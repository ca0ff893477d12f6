/*
 * Turns work into bytes and back around the store of the base class. Saving encodes first, so that
 * the base can compare the result with the stored bytes and skip a write that would change
 * nothing.
 */
#include "Data/Preferences/AutoSaves.h"

#include "Protocol/Codecs.h"
#include "Protocol/PlayMaps.h"

namespace Nimb::Data {

bool AttractionAutoSaveRegistry::TrySave(const SegmentGuid& segment, const StructureModel& structure) {
    return AutoSaveRegistry::TrySave(segment, Protocol::StructureCodec::EncodeToLZ4(structure));
}

std::optional<StructureModel> AttractionAutoSaveRegistry::TryGet(const SegmentGuid& segment) const {
    const auto saved = Find(segment);
    return saved ? std::optional(Protocol::StructureCodec::DecodeFromLZ4(*saved)) : std::nullopt;
}

bool PlayMapAutoSaveRegistry::TrySave(const PlayMapGuid& guid, const PlayMapPacked& map) {
    return AutoSaveRegistry::TrySave(guid, Protocol::ToBytes(map));
}

std::optional<PlayMapPacked> PlayMapAutoSaveRegistry::TryGet(const PlayMapGuid& guid,
                                                             const PlayMapPacked& current) const {
    const auto saved = Find(guid);
    // The bytes are compared before decoding, so a map equal to the current one is not unpacked.
    return saved && saved != Protocol::ToBytes(current) ? std::optional(Protocol::ToPlayMap(*saved)) : std::nullopt;
}

}
