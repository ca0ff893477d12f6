/*
 * Measures a structure against the plan. UpdateStepState turns the standing blocks into their
 * originals, finds the first open step, lists its missing blocks and raises OnStepProceed; the
 * queries answer from that state and are meaningful after it has run. InitializeTutorial and
 * TryProceedStep repeat this around the steps that the game plays itself. Index, missing blocks
 * and kinds belong together and must be renewed together.
 */
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"

#include <algorithm>
#include <ranges>
#include <unordered_map>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Features/BuildMode/Blueprints/BlueprintBlockMatcher.h"
#include "Features/BuildMode/Blueprints/BuildTutorialAutoPlayApplier.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Steps/Substeps.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"

namespace Nimb::Game {

namespace {

constexpr int periodicAutoPlayInterval = 5;

int CountBlocks(std::span<const BuildingBlueprint::Step> steps) {
    int count = 0;
    for (const auto& step : steps) count += step.Count();
    return count;
}

std::string Describe(std::span<const BlockNode> blocks) {
    std::string text;
    for (const BlockNode& block : blocks) text += (text.empty() ? "" : ", ") + block.ToString();
    return text;
}

}

std::optional<std::string> BuildTutorialProgress::TutorialTemplate() const {
    return _services.Lesson ? std::optional(_services.Lesson->TutorialTemplate) : std::nullopt;
}

// Drops finished kinds from the front until the list fits. With kinds A, B, C, D, a limit of 3 and
// A and C done, A goes and C stays. Kinds with missing blocks are kept, so the result can be
// longer than the limit.
std::vector<BlockKey> BuildTutorialProgress::CurrentStepBlocks(std::size_t most) const {
    std::vector<BlockKey> kinds = _currentStepBlocks;
    for (auto kind = kinds.begin(); kinds.size() > most && kind != kinds.end();) {
        const bool isDone = std::ranges::count(_blocksToPlace, *kind, &BlockNode::BlockKey) == 0;
        kind = isDone ? kinds.erase(kind) : kind + 1;
    }
    return kinds;
}

std::optional<BlockItem> BuildTutorialProgress::NextBlock() const {
    return _blocksToPlace.empty() ? std::nullopt : std::optional(BlockItem(_blocksToPlace.front().BlockKey));
}

// The index comes first because the missing blocks are those of the step it points to. The event
// comes last, so that listeners find both up to date.
void BuildTutorialProgress::UpdateStepState() {
    BlockSet blocks;
    for (const BlockNode& block : _services.Structure.AnalyzeStructure()) {
        blocks.insert(_services.ReplacementBlocks.GetOriginalBlockNode(block));
    }
    _currentStepIndex = CalculateStepIndex(blocks);
    CalculateBlocksToPlace(blocks);
    OnStepProceed();
}

// The search starts at the current step, so taking a block out of an earlier one does not lead
// back. A step without blocks counts as done, and when no step is open the result is the number of
// steps.
int BuildTutorialProgress::CalculateStepIndex(const BlockSet& blocks) const {
    const auto isOpen = [&](const BuildingBlueprint::Step& step) {
        return !std::ranges::all_of(step, [&](const BlockNode& block) { return blocks.contains(block); });
    };
    const auto& steps = _services.Blueprint.Steps;
    return static_cast<int>(std::find_if(steps.begin() + _currentStepIndex, steps.end(), isOpen) - steps.begin());
}

void BuildTutorialProgress::CalculateBlocksToPlace(const BlockSet& blocks) {
    _blocksToPlace.clear();
    _currentStepBlocks.clear();
    // After the last step there is no current one to read, and both lists stay empty.
    if (IsComplete()) return;
    for (const BlockNode& block : CurrentStep()) {
        if (!blocks.contains(block)) _blocksToPlace.push_back(block);
        const bool isKnown = std::ranges::find(_currentStepBlocks, block.BlockKey) != _currentStepBlocks.end();
        if (!isKnown) _currentStepBlocks.push_back(block.BlockKey);
    }
}

// Counts the blocks up to and including the current step, less the missing ones. With steps of 4,
// 6 and 10 blocks, the second in work and 2 missing, it is (10 - 2) / 20 = 0.4. Blocks that
// already stand for later steps do not count.
float BuildTutorialProgress::CurrentProgressRatio() const {
    if (IsComplete()) return 1;
    const std::span steps(_services.Blueprint.Steps);
    const int placed = CountBlocks(steps.first(static_cast<std::size_t>(_currentStepIndex) + 1)) -
                       static_cast<int>(_blocksToPlace.size());
    return static_cast<float>(placed) / static_cast<float>(CountBlocks(steps));
}

// Pairs each step's start with its index: steps of 4, 6 and 10 blocks give 0, 0.2 and 0.5.
std::vector<std::pair<float, int>> BuildTutorialProgress::CalculateEachStepRatio() const {
    std::vector<std::pair<float, int>> ratios;
    const auto total = static_cast<float>(_services.Blueprint.TotalBlockCount());
    int before = 0;
    for (const auto& step : _services.Blueprint) {
        ratios.emplace_back(static_cast<float>(before) / total, static_cast<int>(ratios.size()));
        before += step.Count();
    }
    return ratios;
}

// With the first step played by the game and the third in work, the display shows 2. Once all are
// done, the view simply ends at the last step.
int BuildTutorialProgress::CalculateCurrentDisplayStep() const {
    return static_cast<int>(std::ranges::count_if(_services.Blueprint.Steps | std::views::take(_currentStepIndex + 1),
                                                  [](const auto& step) { return !step.AutoPlay; }));
}

int BuildTutorialProgress::CalculateLeftSubstepCount() const {
    const int most = _services.Settings.MaxBlockPerSubstep;
    // The current step counts with its missing blocks, the later ones with all of theirs.
    int count = IsAutoPlaying() ? 0 : CountSubstepInStep(_blocksToPlace, most);
    for (const auto& step : _services.Blueprint.Steps | std::views::drop(_currentStepIndex + 1)) {
        if (!step.AutoPlay) count += CountSubstepInStep(step.BlockNodes, most);
    }
    return count;
}

int BuildTutorialProgress::CalculateLeftSubstepCount(const StructureModel& built) const {
    return CountLeftSubsteps(_services.Blueprint, _services.ReplacementBlocks.CreateStructureWithOriginalBlocks(built),
                             _services.Settings.MaxBlockPerSubstep);
}

// Takes the first unbroken run of missing blocks that this kind can fill, cut to MaxGuideShown. If
// A, A, B, A are missing and A cannot replace B, asking for A gives the first two places; the last
// one waits until B stands. No match gives an empty list.
std::vector<BlockNode> BuildTutorialProgress::GetGuidedBlocksToPlace(BlockKey block) const {
    const auto takes = [&](const BlockNode& wanted) { return _services.Matcher.CanReplace(block, wanted.BlockKey); };
    const auto first = std::ranges::find_if(_blocksToPlace, takes);
    const auto end = std::find_if_not(first, _blocksToPlace.end(), takes);
    return {first, first + std::min<std::ptrdiff_t>(end - first, _services.Settings.MaxGuideShown)};
}

// Looks at the guided places alone, so a fitting spot further on in the plan is not accepted yet.
// The result joins the key of the block in hand, which may be a replacement, with the placement
// from the plan.
std::optional<BlockNode> BuildTutorialProgress::TryGetExactPlacement(const BlockNode& block) const {
    const BlockNode original = _services.ReplacementBlocks.GetOriginalBlockNode(block);
    for (const BlockNode& wanted : GetGuidedBlocksToPlace(original.BlockKey)) {
        if (_services.Matcher.CanBeReplaced(wanted, original)) return BlockNode(block.BlockKey, wanted.Placement);
    }
    return {};
}

std::vector<BlockNode> BuildTutorialProgress::IterateAllBlocksToPlace() const {
    std::vector<BlockNode> blocks = _blocksToPlace;
    for (const auto& step : _services.Blueprint.Steps | std::views::drop(_currentStepIndex + 1)) {
        blocks.insert(blocks.end(), step.begin(), step.end());
    }
    return blocks;
}

// Asks for the current step, so callers must rule out completion first. Periodic play takes the
// indices 5, 10, 15 and so on; 0 is shut out by itself because it would pass the remainder test.
bool BuildTutorialProgress::IsPlayedByGame() const {
    const bool isPeriodic = (_stepOptions & BuildTutorialStepOptions::PeriodicAutoPlay) != BuildTutorialStepOptions();
    return CurrentStep().AutoPlay ||
           (isPeriodic && _currentStepIndex > 0 && _currentStepIndex % periodicAutoPlayInterval == 0);
}

// Uses up the stock in list order. With 2 special blocks of a kind in the inventory and 3 in the
// list, the first two stay and the third gets its AltBlockKey.
std::vector<BlockNode> BuildTutorialProgress::CalcBlock(std::vector<BlockNode> blocks) const {
    if (_services.Inventory.IsInfiniteSpecialBlocks()) return blocks;
    std::unordered_map<BlockKey, int> used;
    for (BlockNode& block : blocks) {
        const BlockDetailInfo& detail = _services.Blocks[block.BlockKey].Detail;
        if (detail.IsSpecialBlock() && ++used[detail.Key] > _services.Inventory.Count(detail.Key)) {
            block.BlockKey = detail.AltBlockKey;
        }
    }
    return blocks;
}

Task<> BuildTutorialProgress::InitializeTutorial() {
    UpdateStepState();
    while (IsAutoPlaying()) {
        const int step = _currentStepIndex;
        co_await _services.AutoPlay->TryApplyAutoPlay(CalcBlock(_blocksToPlace), AutoPlayOptions::Immediately);
        _services.Selection.ForceDeselect();
        // The index has to move while the blocks are applied. If it stands still, the same step
        // would be played without end, so the start fails with the blocks that did not fit.
        if (_currentStepIndex == step) {
            throw InvalidOperationException("아래 블록의 위치가 맞지 않습니다. (" + Describe(_blocksToPlace) + ")");
        }
    }
}

// Unlike InitializeTutorial, this also plays the periodic steps and gets past a step that will not
// close. With SkipStepUpdate set, nothing is looked at and no event is raised.
Task<> BuildTutorialProgress::TryProceedStep() {
    if (_services.Flags.SkipStepUpdate) co_return;
    UpdateStepState();
    while (!IsComplete() && IsPlayedByGame()) {
        const int step = _currentStepIndex;
        co_await _services.AutoPlay->TryApplyAutoPlay(_blocksToPlace, AutoPlayOptions::None);
        if (_currentStepIndex == step) {
            Log::Error(
                "[BuildTutorialProgress] AutoPlay가 완료되었으나 스텝이 다음으로 넘어가지 않았습니다. 데이터 오류일 "
                "가능성이 있습니다.",
                this);
            // Leaves the stuck step behind by hand, which keeps the loop from running forever. The
            // loop condition has ruled out completion, so the index cannot pass the number of
            // steps.
            ++_currentStepIndex;
            UpdateStepState();
        }
        _services.Selection.ForceDeselect();
    }
}

StructureModel BuildTutorialProgress::CreateSaveModel() const {
    // Maps each original to the block that really stands in its place, so the plan can be searched
    // by originals while the save keeps the replacements.
    std::unordered_map<BlockNode, BlockNode> placed;
    for (const BlockNode& block : _services.Structure.AnalyzeStructure()) {
        placed.emplace(_services.ReplacementBlocks.GetOriginalBlockNode(block), block);
    }
    std::vector<BlockNode> blocks;
    for (const auto& step : _services.Blueprint.Steps | std::views::take(_currentStepIndex + 1)) {
        for (const BlockNode& wanted : step) {
            // Extracting removes the entry, so a block that the plan names twice is saved once.
            // What remains in the map, blocks outside the plan or of later steps, is left out.
            if (const auto block = placed.extract(wanted)) blocks.push_back(block.mapped());
        }
    }
    return StructureModel(std::move(blocks));
}

StructureModel BuildTutorialProgress::CreatePreviewModel() const { return StructureModel(IterateAllBlocksToPlace()); }

}
