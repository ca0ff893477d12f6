/*
 * Keeps one sorted copy of the blueprint set per order and serves whole lists or pages of guids
 * from it. A copy is made on first request and dropped once the set's version has moved on.
 */
#include "Game/Rules/Blueprints/BlueprintItemRecordRepo.h"

#include "Base/Types/Value.h"
#include "Data/Tables/Buildings/BuildingTables.h"

namespace Nimb::Game {

BlueprintItemRecordRepo::BlueprintItemRecordRepo(BlueprintItemRecordSet& blueprints,
                                                 const AttractionBuildingTable& attractions,
                                                 const BlueprintItemRecordNameProvider& names)
    : _blueprints(blueprints), _attractions(attractions) {
    blueprints.SetNameProvider(names);
}

const BlueprintItemRecordRepo::List& BlueprintItemRecordRepo::GetSortedBlueprintItemRecordList(
    BlueprintItemSortType order) {
    // The version covers all orders at once, so a change in the set also invalidates lists that
    // are not being asked for now.
    if (_version != _blueprints.Version()) _sorted.clear();
    _version = _blueprints.Version();
    const auto [found, isNew] = _sorted.try_emplace(order);
    if (isNew) {
        found->second.assign(_blueprints.begin(), _blueprints.end());
        Sort(found->second, order);
    }
    return found->second;
}

std::vector<BlueprintGuid> BlueprintItemRecordRepo::GetRequestBlueprintGuids(BlueprintItemSortType order,
                                                                             std::size_t startIndex) {
    std::vector<BlueprintGuid> guids;
    // With a startIndex of 30 this yields the entries 30 to 59, or fewer near the end. A start
    // beyond the end yields none.
    for (const auto& blueprint :
         GetSortedBlueprintItemRecordList(order) | std::views::drop(startIndex) | std::views::take(PageSize)) {
        guids.push_back(blueprint->Guid);
    }
    return guids;
}

void BlueprintItemRecordRepo::Sort(List& list, BlueprintItemSortType order) const {
    // The newest first, whatever else counts.
    std::ranges::sort(list, [](const auto& a, const auto& b) {
        // The dates are swapped between the sides and the guids are not: later dates come first,
        // and equal dates fall back to the ascending ItemGuid.
        return std::tie(b->CreatedTime, a->ItemGuid) < std::tie(a->CreatedTime, b->ItemGuid);
    });
    const auto sortBy = [&list](auto key) {
        // Has to be stable, as blueprints with equal keys keep the newest-first order from above.
        std::ranges::stable_sort(list, {}, [&key](const auto& blueprint) { return key(*blueprint); });
    };
    switch (order) {
        using enum BlueprintItemSortType;
        case Deselect: return;
        case GradeDescending:
            return sortBy([](const BlueprintItemRecord& blueprint) {
                // The lowest source priority comes first, and the negated grade puts grade 5
                // before grade 3 within it.
                return std::pair(GetPriority(blueprint.BlueprintSource), -blueprint.Grade);
            });
        case NameAscending: return sortBy([](const BlueprintItemRecord& blueprint) { return blueprint.Name; });
        case SizeAscending:
            return sortBy([this](const BlueprintItemRecord& blueprint) {
                const UChunk2 size = _attractions[blueprint.BuildingKey].Size();
                // Negated, so the largest area leads: 4 by 4 gives -16 and comes before 2 by 3
                // with -6.
                return -static_cast<int>(size.X) * static_cast<int>(size.Z);
            });
        case LikeAscending: return sortBy([](const BlueprintItemRecord& blueprint) { return -blueprint.LikeCount; });
    }
    ThrowOutOfRange("order", static_cast<int>(order));
}

}
