/*
 * Keeps the marked maps in a plain vector in the order they were added, with linear searches for
 * lookup and removal. Sorting by time happens in GetGuids alone.
 */
#include "Model/Records/PlayMaps/FavoritePlayMapRecordSet.h"

#include <algorithm>

#include "Protocol/Entities/MultiMode.pb.h"

namespace Nimb::Model {

void FavoritePlayMapRecordSet::Init(const ProtoList<Protocol::ProtoMultiModeFavoritePlayMapInfo>& infos) {
    _records.clear();
    for (const auto& info : infos) {
        Add({PlayMapGuid::Parse(info.playmapguid()), UtcTime(info.createunixtimemillisec())});
    }
}

// Add does not look for duplicates, so this erases each entry with the GUID, not just the first.
void FavoritePlayMapRecordSet::Remove(PlayMapGuid guid) {
    std::erase_if(_records, [&](const auto& record) { return record.PlayMapGuid == guid; });
}

bool FavoritePlayMapRecordSet::Has(PlayMapGuid guid) const {
    return std::ranges::find(_records, guid, &FavoritePlayMapRecord::PlayMapGuid) != _records.end();
}

std::vector<PlayMapGuid> FavoritePlayMapRecordSet::GetGuids() const {
    // Sorts a copy, so iteration over the set keeps its order. Maps with equal times stay in the
    // order they were added.
    auto newestFirst = _records;
    std::ranges::stable_sort(newestFirst, std::greater(), &FavoritePlayMapRecord::RegisteredTime);
    std::vector<PlayMapGuid> guids;
    for (const FavoritePlayMapRecord& record : newestFirst) guids.push_back(record.PlayMapGuid);
    return guids;
}

}
