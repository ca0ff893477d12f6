/*
 * Looks maps up across two sets, the one handed in first and then a temporary one. A known map is
 * updated in place, so holders of its pointer see the change, and new maps enter only the
 * temporary set.
 */
#include "Features/PlaySquare/Rooms/TemporaryPlayMapInfoRecordSetRepo.h"

#include <algorithm>

#include "Protocol/Entities/MultiMode.pb.h"

namespace Nimb::Game {

void TemporaryPlayMapInfoRecordSetRepo::AddOrUpdate(const Model::ProtoList<Protocol::ProtoMultiModePlayMapInfo>& maps) {
    for (const auto& map : maps) AddOrUpdate(PlayMapInfoRecord(map));
}

void TemporaryPlayMapInfoRecordSetRepo::AddOrUpdate(const PlayMapInfoRecord& map) {
    if (const Map known = Get(map.PlayMapGuid)) return known->Update(map);
    _tempPlayMapInfoRecordSet.Add(std::make_shared<PlayMapInfoRecord>(map));
}

TemporaryPlayMapInfoRecordSetRepo::Map TemporaryPlayMapInfoRecordSetRepo::Get(PlayMapGuid guid) const {
    if (_playMapInfoRecordSet.Has(guid)) return _playMapInfoRecordSet[guid];
    return _tempPlayMapInfoRecordSet.Has(guid) ? _tempPlayMapInfoRecordSet[guid] : nullptr;
}

std::vector<PlayMapGuid> TemporaryPlayMapInfoRecordSetRepo::GetNotExistsGuids(
    const std::vector<PlayMapGuid>& guids) const {
    std::vector<PlayMapGuid> missing;
    std::ranges::copy_if(guids, std::back_inserter(missing), [this](PlayMapGuid guid) { return !Get(guid); });
    return missing;
}

void TemporaryPlayMapInfoRecordSetRepo::Delete(PlayMapGuid guid) {
    // The record stays in the set with a new status, so Get still returns it and GetNotExistsGuids
    // does not report it as missing.
    if (_tempPlayMapInfoRecordSet.Has(guid)) _tempPlayMapInfoRecordSet[guid]->Status = Model::PlayMapStatus::Deleted;
}

}
