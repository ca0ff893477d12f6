/*
 * Keeps the buildings of a village in one dictionary by GUID, with indexes beside it for the first
 * building of a key, the lists by type and the home. Add and Remove keep these in step, so
 * buildings must enter and leave through them. The indexes rest on the BuildingKey that a record
 * had when it was added; changing it in a stored record would leave them stale.
 */
#include "Model/Records/Buildings/SegmentRecordSet.h"

#include <algorithm>

#include "Base/Geometry/Cell.h"
#include "Protocol/Entities/Segment.pb.h"

namespace Nimb::Model {

namespace {

SegmentList BakeSegmentRecords(const ProtoList<Protocol::ProtoSegment>& segments, const GCell2& cell) {
    SegmentList records;
    for (const auto& segment : segments) records.push_back(std::make_shared<SegmentRecord>(segment, cell.Min()));
    return records;
}

// Turns the dictionary's pointer to an entry into a shared pointer of its own, which stays valid
// when the entry is removed.
std::shared_ptr<SegmentRecord> ValueOrNull(const std::shared_ptr<SegmentRecord>* found) {
    return found ? *found : nullptr;
}

}

SegmentRecordSet::SegmentRecordSet(const SegmentList& segments, std::optional<SegmentGuid> signature)
    : _signature(signature) {
    // Going through Add fills the indexes as well, and the order of the list decides which
    // building is the first of its key.
    for (const auto& segment : segments) Add(segment);
}

SegmentRecordSet::SegmentRecordSet(const ProtoList<Protocol::ProtoSegment>& segments, const GCell2& cell,
                                   std::optional<SegmentGuid> signature)
    : SegmentRecordSet(BakeSegmentRecords(segments, cell), signature) {}

std::shared_ptr<SegmentRecord> SegmentRecordSet::TryGet(SegmentGuid guid) const {
    return ValueOrNull(_segments.TryGetValue(guid));
}

std::shared_ptr<SegmentRecord> SegmentRecordSet::TryGetFirst(BuildingKey key) const {
    return ValueOrNull(_firstOfKey.TryGetValue(key));
}

int SegmentRecordSet::CountBuildingKey(BuildingKey key) const {
    const auto hasKey = [&](const auto& segment) { return segment->BuildingKey == key; };
    return static_cast<int>(std::ranges::count_if(_segments.Values(), hasKey));
}

std::shared_ptr<SegmentRecord> SegmentRecordSet::TryGet(BuildingKey key, const SegmentPlacement& placement) const {
    for (const auto& segment : _segments.Values()) {
        if (segment->BuildingKey == key && segment->Placement() == placement) return segment;
    }
    return nullptr;
}

SegmentRecord& SegmentRecordSet::Get(BuildingKey key, const SegmentPlacement& placement) const {
    if (const auto segment = TryGet(key, placement)) return *segment;
    throw KeyNotFoundException(key.ToString());
}

SegmentRecord& SegmentRecordSet::GetResidence(SegmentGuid guid) const {
    const auto segment = TryGet(guid);
    // A building of another kind is treated like a missing one.
    if (segment && SegmentRecordUtils::IsResidence(*segment)) return *segment;
    throw KeyNotFoundException(guid.ToString());
}

// The first call for a type scans all buildings and stores the list, even though the method is
// const. Later calls return the same list, which Add and Remove change in place, so a loop over it
// must not add or remove buildings.
const SegmentList& SegmentRecordSet::operator[](BuildingType type) const {
    auto& list = _listsByType.at(static_cast<std::size_t>(BuildingTypeUtils::ToArrayIndex(type)));
    // An empty list counts as made, so a type without buildings is not searched for again.
    if (!list) {
        SegmentList found;
        std::ranges::copy_if(_segments.Values(), std::back_inserter(found),
                             [&](const auto& segment) { return segment->BuildingType() == type; });
        list = std::move(found);
    }
    return *list;
}

SegmentList SegmentRecordSet::SelectUnderConstruction() const {
    SegmentList found;
    std::ranges::copy_if(_segments.Values(), std::back_inserter(found),
                         [](const auto& segment) { return segment->IsClosed(); });
    return found;
}

void SegmentRecordSet::Add(std::shared_ptr<SegmentRecord> segment) {
    // This comes first because it throws for a GUID that is there already, before an index has
    // been touched.
    _segments.Add(segment->Guid, segment);
    Index(segment);
    // The first home stays, even if another one is added later.
    if (!Home && SegmentRecordUtils::IsHome(*segment)) Home = segment;
}

void SegmentRecordSet::Index(const std::shared_ptr<SegmentRecord>& segment) {
    if (!Has(segment->BuildingKey)) _firstOfKey.Add(segment->BuildingKey, segment);
    for (const BuildingType type : BuildingTypeUtils::All) {
        auto& list = _listsByType[static_cast<std::size_t>(BuildingTypeUtils::ToArrayIndex(type))];
        // Lists that are not made yet are skipped. They will find this building in the dictionary
        // when they are first asked for.
        if (list && segment->BuildingType() == type) list->push_back(segment);
    }
}

void SegmentRecordSet::Remove(SegmentGuid guid) {
    // Holds the building while its entries vanish, as its key and its address are still needed
    // below.
    const std::shared_ptr<SegmentRecord> removed = _segments[guid];
    _segments.Remove(guid);
    for (auto& list : _listsByType) {
        if (list) std::erase(*list, removed);
    }
    if (Home == removed) Home = nullptr;
    // With A, B and C of one key, removing B ends here and A stays the first. Removing A goes on
    // to make B the first.
    if (TryGetFirst(removed->BuildingKey) != removed) return;
    _firstOfKey.Remove(removed->BuildingKey);
    for (const auto& segment : _segments.Values()) {
        if (segment->BuildingKey == removed->BuildingKey) return _firstOfKey.Add(segment->BuildingKey, segment);
    }
}

}
