/*
 * Sorts the rewards of a package into the lists that the reward popup shows. Normal blocks are
 * listed once each without an amount, while special blocks add up over direct rewards and
 * blueprints. The block lists are put in order at the end, after everything has been gathered.
 */
#include "Features/Shop/CashShop/Details/PackageRewardDetails.h"

#include <algorithm>

#include "Base/Collections/Dictionaries.h"
#include "Game/Rules/Structures/StructureBlockTypeAnalyzeService.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

PackageRewardListInputModel PackageRewardDetails::Collect(const RewardItems& rewards) const {
    Dictionary<BlockKey, int> normal, special;
    for (const BlockKey block : rewards.NormalBlocks()) normal.Set(block, 1);
    for (const BlockKeyAndAmount& block : rewards.SpecialBlocks()) Increase(special, block.Key, block.Amount);
    for (const BlueprintReward& blueprint : rewards.Blueprints()) {
        // Such a blueprint adds nothing to the block lists, so its structure is not loaded.
        if (!blueprint.IsWithBlocks) continue;
        const auto blocks =
            _blocks.GetBlockInfos(_structures.LoadFromFile(blueprint.Key)->StructureModel, AltBlocks::CountAsSpecial);
        for (const BlockKeyAndAmount& block : blocks.Normal) normal.Set(block.Key, 1);
        for (const BlockKeyAndAmount& block : blocks.Special) {
            // Five of a block given directly and two blueprints with three each make 5 + 3 * 2 =
            // 11.
            Increase(special, block.Key, block.Amount * blueprint.Amount);
        }
    }

    PackageRewardListInputModel model;
    // Blocks and costumes are left out here because they have lists of their own; they would show
    // twice otherwise.
    model.RewardPairs = rewards.ToRewardGroupExceptBlocksAndCostumes().ConvertToDisplayRewardPairs();
    model.Costumes = rewards.CostumeItems().ToRewardPairs();
    for (const BlockKeyAndAmount& block : rewards.MannequinBlocks()) model.MannequinBlockKeyAndAmounts.push_back(block);
    for (const auto& [key, amount] : special) model.SpecialBlockKeyAndAmounts.emplace_back(key, amount);
    for (const auto& [key, amount] : normal) model.NormalBlockKeys.push_back(key);
    std::ranges::sort(model.SpecialBlockKeyAndAmounts, _order);
    std::ranges::sort(model.NormalBlockKeys, _order);
    return model;
}

}
