/*
 * Gives checked access to the steps and blocks of a blueprint, and converts between a blueprint
 * and a flat structure. Steps are joined in order, so their division is lost in GetStructure.
 */
#include "Base/Records/BuildingBlueprint.h"

namespace Nimb::Base {

namespace {

template <class T>
const T& At(const std::vector<T>& list, int index) {
    // The sign is checked before the index is cast to an unsigned type.
    if (index < 0 || static_cast<std::size_t>(index) >= list.size()) ThrowOutOfRange("index", index);
    return list[static_cast<std::size_t>(index)];
}

}

const BlockNode& BuildingBlueprint::Step::operator[](int index) const { return At(BlockNodes, index); }

const BuildingBlueprint::Step& BuildingBlueprint::operator[](int index) const { return At(Steps, index); }

BuildingBlueprint BuildingBlueprint::ForceConvert(std::string buildingTemplate, const StructureModel& structure) {
    // The false is AutoPlay, so this one step is left to the player.
    return {std::move(buildingTemplate), {{{structure.begin(), structure.end()}, false}}};
}

int BuildingBlueprint::TotalBlockCount() const {
    int count = 0;
    for (const Step& step : Steps) count += step.Count();
    return count;
}

StructureModel BuildingBlueprint::GetStructure() const {
    std::vector<BlockNode> blocks;
    blocks.reserve(static_cast<std::size_t>(TotalBlockCount()));
    for (const Step& step : Steps) blocks.insert(blocks.end(), step.begin(), step.end());
    return StructureModel(std::move(blocks));
}

}
