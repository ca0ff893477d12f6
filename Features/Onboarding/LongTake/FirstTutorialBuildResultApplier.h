#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Blueprints/IBlueprintBuildResultApplier.h"

namespace Nimb::Game {

// Nobody has to know of what is built in the first village, and nothing there costs anything.
class FirstTutorialBuildResultApplier : public Object, public IBlueprintBuildResultApplier {
public:
    using Interfaces = Types<IBlueprintBuildResultApplier>;

    Crystal CalculateSkipPrice(int) const override { return Crystal::Zero; }
    Task<ItemUpdateCommitResult> StepClear(int, bool, std::vector<BlockNode>) override { co_return {}; }
    Task<SkipResult> SkipBuildTutorial(StructureModel) override { co_return {}; }
    Task<SkipResult> HelpSkipBuildTutorial(StructureModel) override { co_return {}; }
    Task<bool> TemporarySaveBuildTutorial(StructureModel) override { co_return true; }
    Task<bool> HelpSaveBuildTutorial(StructureModel) override { co_return true; }
};

}
