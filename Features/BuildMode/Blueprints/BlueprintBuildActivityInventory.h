#pragma once

#include "Features/BuildMode/Blueprints/Fwd.h"
#include "Features/BuildMode/Editing/Saving/BuildModeInventories.h"

namespace Nimb::Game {

// For attractions that are built from a blueprint: all ordinary blocks were paid for with the building site.
class BlueprintBuildActivityInventory : public CountedBlockInventory {
public:
    using Interfaces = Types<IBuildModeBlockInventory>;

    BlueprintBuildActivityInventory(BuildModeModel& model, const BuildModeFlagCollection& flags,
                                    const BlockRichTable& blocks, const SpecialBlockInventory& inventory);

    bool IsInfinite() const override { return true; }
    bool IsInfiniteSpecialBlocks() const override { return false; }

private:
    bool IsCounted(const Data::BlockDetailInfo& block) const override;
};

}
