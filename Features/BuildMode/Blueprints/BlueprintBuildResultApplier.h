#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Blueprints/IBlueprintBuildResultApplier.h"
#include "Network/World/BuildModeApis.h"

namespace Nimb::Data {
struct BuildTutorialModeSettings;
}

namespace Nimb::Network {
struct IBuildingManagementApi;
}

namespace Nimb::Game {

// For attractions that are built from a blueprint. What the player lacks of special blocks, others stand in for.
class BlueprintBuildResultApplier : public Object, public IBlueprintBuildResultApplier {
public:
    using Interfaces = Types<IBlueprintBuildResultApplier>;

    struct Services {
        Network::IBuildBlueprintApi& BlueprintApi;
        Network::IBuildingManagementApi& BuildingApi;
        const BuildingBlueprint& Blueprint;
        Model::Transactor& Transactor;
        BlueprintBuildModeRecordSet& Records;
        SignalBus& Signals;
        const SpecialBlockInventory& SpecialBlocks;
        const BlockDetailTable& Blocks;
        const ReplacementBlockTable& ReplacementBlocks;
        const BuildTutorialModeSettings& Settings;
    };

    BlueprintBuildResultApplier(const Services& services, SegmentGuid segmentGuid)
        : _services(services), _segmentGuid(segmentGuid) {}

    Crystal CalculateSkipPrice(int substepCount) const override;
    // The server hears of the last step alone.
    Task<ItemUpdateCommitResult> StepClear(int stepIndex, bool complete,
                                           std::vector<BlockNode> replacementBlocks) override;
    Task<SkipResult> SkipBuildTutorial(StructureModel originalStructure) override;
    Task<SkipResult> HelpSkipBuildTutorial(StructureModel originalStructure) override;
    Task<bool> TemporarySaveBuildTutorial(StructureModel structure) override;
    Task<bool> HelpSaveBuildTutorial(StructureModel structure) override;

private:
    // The special blocks that are still to be placed: those that the player has, and those that he lacks.
    struct SpecialBlocks {
        Dictionary<BlockKey, int> Used;
        std::vector<BlockNode> Missing;
    };

    SpecialBlocks FindSpecialBlocks(const StructureModel& built) const;
    Task<SkipResult> SkipAsync(StructureModel built, Network::IBuildBlueprintApi::Skip skip);
    template <class Result>
    Task<bool> SaveAsync(Task<Result> request, StructureModel structure);

    const Services _services;
    const SegmentGuid _segmentGuid;
};

}
