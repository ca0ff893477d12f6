/*
 * Turns analysed blocks into the steps of a blueprint. Both ways take groups in placement order,
 * sort only within each group, by kind for the tutorial and along the Hilbert curve for the
 * timelapse, and feed the blocks one by one to a cutter. The cutter starts a new step or substep
 * from what it remembers of the block before.
 */
#include "Features/BuildMode/Steps/BlueprintTutorialCreator.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockCategoryTable.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blueprints/BlueprintDifficultyTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Features/BuildMode/Steps/PlacementOrder.h"

namespace Nimb::Game {

namespace {

// Cuts the order of blocks into steps of so many substeps each.
class StepCutter {
public:
    StepCutter(int substepsPerStep, int maxBlockPerSubstep)
        : _substepsPerStep(substepsPerStep), _maxBlockPerSubstep(maxBlockPerSubstep) {}

    void Add(const BlockConnectionElement& block) {
        // AutoPlay is the opposite of IsPlaceable, so equal values mean a change between hand and
        // game. A step never mixes the two.
        const bool isOtherHand = !_steps.empty() && _steps.back().AutoPlay == block.IsPlaceable;
        // With 2 substeps per step and 3 blocks per substep, five placeable blocks of one key give
        // substeps of 3 and 2 in the first step. A sixth with another key would be the third
        // substep, so it opens a new step.
        const bool isNewSubstep = _steps.empty() || isOtherHand || block.BlockNode.BlockKey != _lastKey ||
                                  _blocksInSubstep >= _maxBlockPerSubstep;
        if (isNewSubstep) {
            if (_steps.empty() || isOtherHand || ++_substeps > _substepsPerStep) {
                _steps.push_back({{}, !block.IsPlaceable});
                _substeps = 1;
            }
            _blocksInSubstep = 0;
        }
        _lastKey = block.BlockNode.BlockKey;
        ++_blocksInSubstep;
        // Substeps are only counted. The step keeps its blocks in one row with no mark between
        // them.
        _steps.back().BlockNodes.push_back(block.BlockNode);
    }
    std::vector<BuildingBlueprint::Step> Finish() { return std::move(_steps); }

private:
    int _substepsPerStep;
    int _maxBlockPerSubstep;
    std::vector<BuildingBlueprint::Step> _steps;
    BlockKey _lastKey;
    int _blocksInSubstep = 0;
    int _substeps = 0;
};

}

BuildingBlueprint BlueprintTutorialCreator::CreateTutorial(const ConnectionAnalyzeResult& structure) const {
    Groups groups = CollectBlocksByPlacementOrder(structure);
    // Sorting stays inside a group, so what the placement order puts first remains first.
    for (auto& group : groups) SortByKind(group);
    return Cut(groups, static_cast<int>(structure.Elements.size()));
}

BuildingBlueprint BlueprintTutorialCreator::CreateTimelapse(const ConnectionAnalyzeResult& structure) const {
    Groups groups = CollectBlocksByPlacementOrder(structure);
    for (auto& group : groups) std::ranges::stable_sort(group, {}, &BlockConnectionElement::HilbertIndex);
    return Cut(groups, static_cast<int>(structure.Elements.size()));
}

// Decorations first, then walls, then by the tabs in which players find them.
void BlueprintTutorialCreator::SortByKind(std::vector<BlockConnectionElement>& group) const {
    const std::vector<BlockCategoryKey> categories = _categories.GetAllCategoryKeys();
    const auto rank = [&](const BlockConnectionElement& element) {
        const BlockDetailInfo& detail = _blocks[element.BlockNode.BlockKey];
        // A category missing from the list gets the index past its end and so comes after the
        // listed ones.
        const auto category = std::ranges::find(categories, detail.Category) - categories.begin();
        // False sorts before true, hence the negated wall flag. The key value keeps equal blocks
        // together, which saves the cutter needless substeps.
        return std::tuple(element.IsBuilding, !detail.IsWallPart, category, element.BlockNode.BlockKey.GetValue(),
                          element.HilbertIndex);
    };
    std::ranges::stable_sort(group, {}, rank);
}

BuildingBlueprint BlueprintTutorialCreator::Cut(const Groups& groups, int blockCount) const {
    // Returns before the difficulty is looked up, so that table is never asked about zero blocks.
    if (blockCount == 0) return {};
    StepCutter cutter(_difficulties.GetByBlockCount(blockCount).SubstepCountPerStep, _settings.MaxBlockPerSubstep);
    for (const auto& group : groups) {
        for (const BlockConnectionElement& block : group) cutter.Add(block);
    }
    return {{}, cutter.Finish()};
}

}
