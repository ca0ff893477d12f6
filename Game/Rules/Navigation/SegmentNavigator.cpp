/*
 * Keeps a sorted list of buildings of one type and walks it in either direction as a ring. The
 * list is built on the first search and rebuilt only after one of the subscribed commands has
 * marked it dirty. Derived navigators supply the building type and the order, and may narrow the
 * list by overriding Target. Whether a building is running is read during each walk, so a change
 * of that state needs no new sort.
 */
#include "Game/Rules/Navigation/SegmentNavigator.h"

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {

// As the table shows the kinds, the older building first.
auto ByKind(const IBuildingTableBase& table) {
    // The table is captured by reference and must outlive the navigator that stores this
    // comparison. With SortBy 10 and 20 the first building leads; with 10 and 10 the completion
    // time decides.
    return [&table](const SegmentRecord& a, const SegmentRecord& b) {
        const int first = table[a.BuildingKey].SortBy;
        const int second = table[b.BuildingKey].SortBy;
        return first == second ? SegmentRecord::CompareRawConstructionCompleteTime(a, b) : first < second;
    };
}

}

SegmentNavigator::SegmentNavigator(const SegmentRecordSet& segments, BuildingType buildingType,
                                   TransactionNotifier& notifier, Comparison isBefore)
    : _segments(segments), _buildingType(buildingType), _isBefore(std::move(isBefore)) {
    // Only sets the flag, so several commands in a row cost one sort at the next search. It
    // captures this, so the navigator must stay at its address while subscribed.
    const auto forget = [this] { _dirty = true; };
    _subscriptions += notifier.Subscribe<AddSegmentCommand>(forget);
    _subscriptions += notifier.Subscribe<ArchiveAttractionCommand>(forget);
    _subscriptions += notifier.Subscribe<PlaceArchivedAttractionCommand>(forget);
}

SegmentList SegmentNavigator::Target() const { return _segments[_buildingType]; }

bool SegmentNavigator::CanMove() const {
    // Counts in a fresh Target rather than in the sorted list, so it never triggers a sort. Two
    // running buildings are needed, since with one the walk only leads back to it.
    return std::ranges::count_if(Target(), [](const auto& segment) { return segment->IsRunning(); }) > 1;
}

void SegmentNavigator::SortIfNeeded() {
    // Reads and clears the flag in one step. Target is first called here and not in the
    // constructor, where an override in a derived class could not be reached yet.
    if (!std::exchange(_dirty, false)) return;
    _sorted = Target();
    std::ranges::stable_sort(_sorted, [this](const auto& a, const auto& b) { return _isBefore(*a, *b); });
}

std::shared_ptr<SegmentRecord> SegmentNavigator::Find(const SegmentRecord& record, int step) {
    SortIfNeeded();
    const int count = static_cast<int>(_sorted.size());
    const auto found = std::ranges::find_if(_sorted, [&](const auto& segment) { return segment->Guid == record.Guid; });
    const int start = found == _sorted.end() ? -1 : static_cast<int>(found - _sorted.begin());
    // Goes up to the full count, so the last step lands on the starting building itself, which is
    // returned if it alone is running. An empty list skips the loop and with it the division by
    // zero.
    for (int distance = 1; distance <= count; ++distance) {
        // The remainder of a negative number is negative in C++, hence the added count. From index
        // 0 of 3 with step -1: -1 % 3 is -1, plus 3 is 2, the last one.
        const int index = ((start + step * distance) % count + count) % count;
        const auto& segment = _sorted[static_cast<std::size_t>(index)];
        if (segment->IsRunning()) return segment;
    }
    return nullptr;
}

AttractionNavigator::AttractionNavigator(const SegmentRecordSet& segments, TransactionNotifier& notifier)
    : SegmentNavigator(segments, BuildingType::Attraction, notifier,
                       &SegmentRecord::CompareRawConstructionCompleteTime) {}

ResidenceNavigator::ResidenceNavigator(const SegmentRecordSet& segments, TransactionNotifier& notifier,
                                       const ResidenceBuildingTable& table)
    : SegmentNavigator(segments, BuildingType::Residence, notifier, ByKind(table)) {}

ShopNavigator::ShopNavigator(const SegmentRecordSet& segments, TransactionNotifier& notifier,
                             const ShopBuildingTable& table)
    : SegmentNavigator(segments, BuildingType::Shop, notifier, ByKind(table)) {}

SpecialBuildingNavigator::SpecialBuildingNavigator(const SegmentRecordSet& segments, TransactionNotifier& notifier,
                                                   const SpecialBuildingTable& table)
    : SegmentNavigator(segments, BuildingType::Special, notifier, ByKind(table)), _table(table) {}

SegmentList SpecialBuildingNavigator::Target() const {
    SegmentList segments = SegmentNavigator::Target();
    // Filters a list returned by value, so the record set itself keeps all its buildings.
    std::erase_if(segments, [this](const auto& segment) { return !_table[segment->BuildingKey].HasHappinessPoint(); });
    return segments;
}

}
