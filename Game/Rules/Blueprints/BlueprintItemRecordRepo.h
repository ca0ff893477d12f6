#pragma once

#include <map>
#include <span>
#include <vector>

#include "Game/Rules/Fwd.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"

namespace Nimb::Game {

enum class BlueprintItemSortType { Deselect = -1, GradeDescending, NameAscending, SizeAscending, LikeAscending };

// The player's blueprints in each order, sorted anew only when there are others.
class BlueprintItemRecordRepo : public Object {
public:
    using List = std::vector<std::shared_ptr<BlueprintItemRecord>>;
    // As many as one request may ask for.
    static constexpr std::size_t PageSize = 30;

    // Gives the blueprints of the game their names.
    BlueprintItemRecordRepo(BlueprintItemRecordSet& blueprints, const AttractionBuildingTable& attractions,
                            const BlueprintItemRecordNameProvider& names);

    int TotalCount() const { return _blueprints.Count(); }
    // Holds until there are others. Throws an ArgumentOutOfRangeException for an unknown order.
    const List& GetSortedBlueprintItemRecordList(BlueprintItemSortType order);
    std::vector<BlueprintGuid> GetRequestBlueprintGuids(BlueprintItemSortType order, std::size_t startIndex);

private:
    void Sort(List& list, BlueprintItemSortType order) const;

    const BlueprintItemRecordSet& _blueprints;
    const AttractionBuildingTable& _attractions;
    std::map<BlueprintItemSortType, List> _sorted;
    std::uint64_t _version = 0;
};

}
