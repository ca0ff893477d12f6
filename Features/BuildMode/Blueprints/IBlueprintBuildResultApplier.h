#pragma once

#include <vector>

#include "Base/Records/StructureModel.h"
#include "Base/Types/Amounts.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Game {

// Tells the server how a building that follows a plan goes on.
struct IBlueprintBuildResultApplier {
    // With the special blocks that were used for it.
    using SkipResult = std::pair<ItemUpdateCommitResult, Dictionary<BlockKey, int>>;

    virtual ~IBlueprintBuildResultApplier() = default;
    virtual Crystal CalculateSkipPrice(int substepCount) const = 0;
    // The blocks stand in for special ones.
    virtual Task<ItemUpdateCommitResult> StepClear(int stepIndex, bool complete,
                                                   std::vector<BlockNode> replacementBlocks) = 0;
    // Both finish the building. The structure is what stands already.
    virtual Task<SkipResult> SkipBuildTutorial(StructureModel originalStructure) = 0;
    virtual Task<SkipResult> HelpSkipBuildTutorial(StructureModel originalStructure) = 0;
    // False when the server has refused it.
    virtual Task<bool> TemporarySaveBuildTutorial(StructureModel structure) = 0;
    virtual Task<bool> HelpSaveBuildTutorial(StructureModel structure) = 0;
};

}
