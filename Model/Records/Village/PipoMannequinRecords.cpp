/*
 * Reads the mannequins of attractions from messages or file nodes and keeps them by the guid of
 * their attraction. Questions about Pipos are answered by going through the stored placements, so
 * there is no second index to keep in step. Update replaces the whole list of one attraction and
 * then raises OnUpdate, while RemoveAllPipo edits the placements in place and raises nothing.
 */
#include "Model/Records/Village/PipoMannequinRecords.h"

#include <algorithm>

#include "Base/Records/StructureFiles.h"
#include "Model/Records/Wire/Places.h"
#include "Protocol/Entities/Segment.pb.h"

namespace Nimb::Model {

namespace {

// Empties the mannequins that hold one of the keys and puts their pose back to 0. The mannequin
// itself stays in the list with its block and placement. Returns whether at least one was emptied.
bool RemovePipos(PipoMannequinRecord& record, std::span<const PerkKey> keys) {
    bool hasChanged = false;
    for (PipoMannequinState& state : record.Placements) {
        if (!state.PerkKey || std::ranges::find(keys, *state.PerkKey) == keys.end()) continue;
        state.PerkKey.reset();
        state.Pose = 0;
        hasChanged = true;
    }
    return hasChanged;
}

}

PipoMannequinState::PipoMannequinState(const MannequinNodeSerde& node, std::optional<Base::PerkKey> perkKey)
    : PerkKey(perkKey), BlockKey(node.BlockKey), Placement(node.Placement), Pose(node.Pose) {}

PipoMannequinState::PipoMannequinState(const Protocol::ProtoMannequinPlaceInfo& info)
    : BlockKey(info.mannequinblockkey()),
      Placement(UnmarshalToBlockCoord(info.pos()), static_cast<PackedFixedRotation>(info.rot())),
      Pose(info.pose()) {
    // Without this check a missing key would be read as the default value, and an empty mannequin
    // would seem to hold a Pipo. Base:: is needed because PerkKey alone names the member here.
    if (info.has_perkpipokey()) PerkKey = Base::PerkKey(info.perkpipokey());
}

MannequinNodeSerde Marshal(const PipoMannequinState& state) { return {state.BlockKey, state.Placement, state.Pose}; }

PipoMannequinRecordSet::PipoMannequinRecordSet(const ProtoList<Protocol::ProtoAttractionMannequinInfo>& attractions) {
    for (const auto& attraction : attractions) {
        const auto guid = SegmentGuid::FromByteString(attraction.segmentguidbytes());
        PipoMannequinRecord& record = _records.Add(guid, {guid, {}});
        for (const auto& info : attraction.mannequininfos()) record.Placements.emplace_back(info);
    }
}

// Returns a copy, and asking for an unknown attraction does not add it to the records.
PipoMannequinRecord PipoMannequinRecordSet::operator[](SegmentGuid guid) const {
    const PipoMannequinRecord* record = TryGetValue(guid);
    return record ? *record : PipoMannequinRecord{guid, {}};
}

int PipoMannequinRecordSet::PipoUsedCount() const {
    std::ptrdiff_t count = 0;
    for (const auto& [guid, record] : _records) {
        count += std::ranges::count_if(record.Placements, [](const auto& state) { return state.PerkKey.has_value(); });
    }
    return static_cast<int>(count);
}

// An empty mannequin never matches, since an optional without a value is unequal to every key.
bool PipoMannequinRecordSet::IsPipoUsed(PerkKey key) const {
    const auto holdsIt = [&](const PipoMannequinState& state) { return state.PerkKey == key; };
    return std::ranges::any_of(
        _records, [&](const auto& entry) { return std::ranges::any_of(entry.second.Placements, holdsIt); });
}

void PipoMannequinRecordSet::Update(SegmentGuid guid, std::vector<PipoMannequinState> states) {
    _records.Set(guid, {guid, std::move(states)});
    // Raised after the new states are stored, so that listeners read them. The event does not say
    // which attraction changed.
    OnUpdate.Invoke();
}

std::vector<SegmentGuid> PipoMannequinRecordSet::RemoveAllPipo(std::span<const PerkKey> keys) {
    std::vector<SegmentGuid> changed;
    for (auto& [guid, record] : _records) {
        if (RemovePipos(record, keys)) changed.push_back(guid);
    }
    return changed;
}

}
