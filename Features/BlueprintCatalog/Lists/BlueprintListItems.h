#pragma once

#include <memory>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Data/Tables/Buildings/BuildingInfo.h"
#include "Features/BlueprintCatalog/Fwd.h"

namespace Nimb::Game {

// A row of a list of blueprints: one of them, or two that are small.
class BlueprintListItem {
public:
    using Record = std::shared_ptr<BlueprintRecord>;

    BlueprintListItem(Record blueprint, BlueprintButtonSize buttonSize)
        : ButtonSize(buttonSize), _blueprints{std::move(blueprint)} {}
    // Small ones.
    explicit BlueprintListItem(std::vector<Record> blueprints)
        : ButtonSize(BlueprintButtonSize::Half), _blueprints(std::move(blueprints)) {}

    const BlueprintButtonSize ButtonSize;

    int Count() const { return static_cast<int>(_blueprints.size()); }
    bool IsFull() const { return Count() > 1; }
    // Whether another small one fits in.
    bool HasRoom() const { return ButtonSize == BlueprintButtonSize::Half && !IsFull(); }
    const std::vector<Record>& All() const { return _blueprints; }
    void Add(Record blueprint) { _blueprints.push_back(std::move(blueprint)); }
    // Null when there is none.
    Record Find(BlueprintGuid guid) const;

private:
    std::vector<Record> _blueprints;
};

class BlueprintListItems : public std::vector<BlueprintListItem> {
public:
    using Record = BlueprintListItem::Record;
    using vector::vector;

    // -1 when there is none.
    int FindIndex(BlueprintGuid guid) const;
    // Null when there is none.
    Record Find(BlueprintGuid guid) const;
    // Row by row.
    std::vector<Record> GetAllBlueprint() const;

    // Keeps the order: a small one joins the last row if that has room.
    void Append(Record blueprint, BlueprintButtonSize size);
};

// How large the cell of a blueprint is, which follows from the building.
BlueprintButtonSize ButtonSizeOf(const BlueprintRecord& blueprint, const AttractionBuildingTable& attractions);

}
