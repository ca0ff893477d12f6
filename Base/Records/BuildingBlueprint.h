#pragma once

#include <string>
#include <vector>

#include "Base/Records/StructureModel.h"

namespace Nimb::Base {

struct BuildingBlueprintSerde;

// How a building is put up, step by step.
struct BuildingBlueprint {
    struct Step {
        std::vector<BlockNode> BlockNodes;
        // The game itself puts these blocks, not the player.
        bool AutoPlay = false;

        int Count() const { return static_cast<int>(BlockNodes.size()); }
        // Throws an ArgumentOutOfRangeException.
        const BlockNode& operator[](int index) const;
        auto begin() const { return BlockNodes.begin(); }
        auto end() const { return BlockNodes.end(); }
        bool operator==(const Step&) const = default;
    };

    std::string BuildingTemplate;
    std::vector<Step> Steps;

    // A single step with the whole building.
    static BuildingBlueprint ForceConvert(std::string buildingTemplate, const StructureModel& structure);

    int Count() const { return static_cast<int>(Steps.size()); }
    // Throws an ArgumentOutOfRangeException.
    const Step& operator[](int index) const;
    auto begin() const { return Steps.begin(); }
    auto end() const { return Steps.end(); }

    int TotalBlockCount() const;
    StructureModel GetStructure() const;
    // The form of its file.
    BuildingBlueprintSerde MarshalToPoco() const;
    bool operator==(const BuildingBlueprint&) const = default;
};

}
