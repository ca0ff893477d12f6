#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Base/Records/BuildingBlueprint.h"
#include "Base/Records/SegmentConstraint.h"

// The data files of structures, blueprints and mannequins. Blocks stand there either one by one or packed, as Base64
// of the records that the server sends; the packed ones win.
namespace Nimb::Base {

struct MetaPoco {
    SegmentConstraint SegmentLayout;
    static void Describe(Record<MetaPoco>& record);
};

using OptionalBlocks = std::optional<std::vector<BlockNode>>;
using OptionalBytes = std::optional<std::vector<std::uint8_t>>;

struct StructureModelSerde {
    std::optional<MetaPoco> Meta;
    OptionalBlocks Blocks;
    OptionalBytes BlockBytes;

    // Throws an ArgumentNullException when there are no blocks in either form and an IndexOutOfRangeException when the
    // last packed one is incomplete.
    StructureModel Unmarshal() const;
    static void Describe(Record<StructureModelSerde>& record);
};

struct BuildingBlueprintSerde {
    struct Step {
        OptionalBlocks BlockNodes;
        OptionalBytes BlockBytes;
        // Only written when it is true.
        std::optional<bool> AutoPlay;

        static Step Marshal(const BuildingBlueprint::Step& step);
        // Throws what the reading of a structure throws.
        BuildingBlueprint::Step Unmarshal() const;
        static void Describe(Record<Step>& record);
    };

    std::string BuildingTemplate;
    // The number of steps, for people who look into the file.
    int Length = 0;
    std::vector<Step> Steps;

    BuildingBlueprint Unmarshal() const;
    static void Describe(Record<BuildingBlueprintSerde>& record);
};

struct MannequinNodeSerde {
    Base::BlockKey BlockKey;
    BlockPlacement Placement;
    int Pose = 0;
    static void Describe(Record<MannequinNodeSerde>& record);
};

struct MannequinModelSerde {
    std::vector<MannequinNodeSerde> Blocks;
    static void Describe(Record<MannequinModelSerde>& record);
};

}
