/*
 * Finds blueprints in the rows of a list and puts new ones into them. A search goes through the
 * rows in order and then through the one or two records of a row, so its cost grows with the list.
 */
#include "Features/BlueprintCatalog/Lists/BlueprintListItems.h"

#include <algorithm>

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"

namespace Nimb::Game {

BlueprintListItem::Record BlueprintListItem::Find(BlueprintGuid guid) const {
    const auto found = std::ranges::find(_blueprints, guid, [](const Record& blueprint) { return blueprint->Guid; });
    return found == _blueprints.end() ? nullptr : *found;
}

int BlueprintListItems::FindIndex(BlueprintGuid guid) const {
    // If a guid is there twice, the first row wins.
    const auto found = std::ranges::find_if(*this, [guid](const auto& row) { return row.Find(guid) != nullptr; });
    return found == end() ? -1 : static_cast<int>(found - begin());
}

BlueprintListItems::Record BlueprintListItems::Find(BlueprintGuid guid) const {
    const int row = FindIndex(guid);
    return row < 0 ? nullptr : at(static_cast<std::size_t>(row)).Find(guid);
}

std::vector<BlueprintListItems::Record> BlueprintListItems::GetAllBlueprint() const {
    std::vector<Record> blueprints;
    for (const BlueprintListItem& row : *this) {
        blueprints.insert(blueprints.end(), row.All().begin(), row.All().end());
    }
    return blueprints;
}

void BlueprintListItems::Append(Record blueprint, BlueprintButtonSize size) {
    // Half A, Half B, a larger C and Half D give the rows AB, C and D. D does not look further
    // back than C, which has no room.
    if (size == BlueprintButtonSize::Half && !empty() && back().HasRoom()) return back().Add(std::move(blueprint));
    emplace_back(std::move(blueprint), size);
}

BlueprintButtonSize ButtonSizeOf(const BlueprintRecord& blueprint, const AttractionBuildingTable& attractions) {
    return attractions[blueprint.BuildingKey].ResolveBlueprintButtonSize(blueprint.MaxBlockHeight);
}

}
