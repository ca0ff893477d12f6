#pragma once

#include "Features/BuildMode/Editing/Saving/BuildModeInventories.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"

namespace Nimb::Game {

// The mannequins in the player's bag. There is no limit to what a building holds of them.
class PipoPlacementActivityInventory : public CountedBlockInventory {
public:
    using Interfaces = Types<IBuildModeBlockInventory>;

    PipoPlacementActivityInventory(BuildModeModel& model, const BuildModeFlagCollection& flags,
                                   const BlockRichTable& blocks, const MannequinBlockInventory& inventory,
                                   TransactionNotifier& notifier);

    bool IsInfinite() const override { return true; }
    bool IsInfiniteSpecialBlocks() const override { return false; }

private:
    bool IsCounted(const Data::BlockDetailInfo& block) const override;
};

}
