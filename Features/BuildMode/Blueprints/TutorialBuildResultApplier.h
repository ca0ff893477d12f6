/*
 * Declares the result applier for lessons, which is used through IBlueprintBuildResultApplier. It
 * is tied to one building key and one segment for its whole life, and each request it sends
 * carries both. It keeps no progress of its own: steps go straight to the server.
 */
#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Blueprints/IBlueprintBuildResultApplier.h"

namespace Nimb::Data {
// A declaration is enough here, since the class holds only a reference.
struct BuildTutorialModeSettings;
}

namespace Nimb::Network {
struct IBuildTutorialApi;
}

namespace Nimb::Game {

// For homes, houses and shops. Each kind of them is learned once.
class TutorialBuildResultApplier : public Object, public IBlueprintBuildResultApplier {
public:
    using Interfaces = Types<IBlueprintBuildResultApplier>;

    // The building key and the segment are copied. The rest is kept by reference and has to
    // outlive the applier and its running tasks.
    TutorialBuildResultApplier(Network::IBuildTutorialApi& api, Model::Transactor& transactor, BuildingKey buildingKey,
                               SegmentGuid segmentGuid, const BuildTutorialModeSettings& settings, SignalBus& signalBus,
                               const BlockDetailTable& blocks)
        : _api(api),
          _transactor(transactor),
          _buildingKey(buildingKey),
          _segmentGuid(segmentGuid),
          _settings(settings),
          _signalBus(signalBus),
          _blocks(blocks) {}

    Crystal CalculateSkipPrice(int substepCount) const override;
    // Only stepIndex has an effect. The other two parameters are there for the interface.
    Task<ItemUpdateCommitResult> StepClear(int stepIndex, bool complete,
                                           std::vector<BlockNode> replacementBlocks) override;
    Task<SkipResult> SkipBuildTutorial(StructureModel originalStructure) override;
    Task<bool> TemporarySaveBuildTutorial(StructureModel structure) override;
    // There is no help in lessons. Both throw an InvalidOperationException.
    Task<SkipResult> HelpSkipBuildTutorial(StructureModel originalStructure) override;
    Task<bool> HelpSaveBuildTutorial(StructureModel structure) override;

private:
    // The body is in the .cpp file, so the template can be used only there.
    template <class Result>
    Task<ItemUpdateCommitResult> ReceiveAsync(Task<Result> request);

    Network::IBuildTutorialApi& _api;
    Model::Transactor& _transactor;
    const BuildingKey _buildingKey;
    const SegmentGuid _segmentGuid;
    const BuildTutorialModeSettings& _settings;
    SignalBus& _signalBus;
    // Asked whether an unlocked block is special, so that such blocks are left out of the update.
    const BlockDetailTable& _blocks;
};

}
