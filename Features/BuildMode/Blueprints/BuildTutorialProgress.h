#pragma once

#include <span>
#include <unordered_set>
#include <vector>

#include "Base/Records/BlockItem.h"
#include "Base/Records/BuildingBlueprint.h"
#include "Base/Types/Flags.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Data {
struct BuildModeSettings;
struct BuildTutorialInfo;
}

namespace Nimb::Game {

enum class BuildTutorialStepOptions { None = 0, PeriodicAutoPlay = 1 };

// How far a building is that follows a plan: the step in work, and which of its blocks are missing. What stands in for
// a special block counts as that block.
class BuildTutorialProgress : public Object {
public:
    struct Services {
        Later<BuildTutorialAutoPlayApplier> AutoPlay;
        Optional<BuildTutorialInfo> Lesson;
        const BuildingBlueprint& Blueprint;
        const StructureManagerSystem& Structure;
        const BlueprintBlockMatcher& Matcher;
        const BlockRichTable& Blocks;
        const ReplacementBlockTable& ReplacementBlocks;
        const BuildModeSettings& Settings;
        const IBuildModeBlockInventory& Inventory;
        const BuildModeFlagCollection& Flags;
        BlockSelection& Selection;
    };

    BuildTutorialProgress(const Services& services, BuildTutorialStepOptions stepOptions)
        : _services(services), _stepOptions(stepOptions) {}

    // The name of the lesson, if it is one.
    std::optional<std::string> TutorialTemplate() const;
    // The number of steps once all are done. It never goes back.
    int CurrentStepIndex() const { return _currentStepIndex; }
    float CurrentProgressRatio() const;
    // Not to be asked for once all are done.
    const BuildingBlueprint::Step& CurrentStep() const { return _services.Blueprint[_currentStepIndex]; }
    // The kinds of its blocks. When there are more than so many, those that are done give way.
    std::vector<BlockKey> CurrentStepBlocks(std::size_t most) const;
    const std::vector<BlockNode>& BlocksToPlace() const { return _blocksToPlace; }
    std::optional<BlockItem> NextBlock() const;
    bool IsAutoPlaying() const { return !IsComplete() && CurrentStep().AutoPlay; }
    bool IsComplete() const { return _currentStepIndex == _services.Blueprint.Count(); }

    // Puts up what comes before the player's first step.
    Task<> InitializeTutorial();
    // Looks at the structure again.
    void UpdateStepState();
    // The same, and lets the game do the steps that are its own.
    Task<> TryProceedStep();

    // Where each step begins, as a part of the whole.
    std::vector<std::pair<float, int>> CalculateEachStepRatio() const;
    // As players count: without the game's own steps.
    int CalculateCurrentDisplayStep() const;
    int CalculateLeftSubstepCount() const;
    // As if only that stood.
    int CalculateLeftSubstepCount(const StructureModel& built) const;

    // The next places for blocks of that kind.
    std::vector<BlockNode> GetGuidedBlocksToPlace(BlockKey block) const;
    // The place in the plan that the block has taken, or nothing.
    std::optional<BlockNode> TryGetExactPlacement(const BlockNode& block) const;
    std::vector<BlockNode> IterateAllBlocksToPlace() const;

    // What stands there and belongs to the plan, in its order.
    StructureModel CreateSaveModel() const;
    StructureModel CreateCompleteModel() const { return _services.Blueprint.GetStructure(); }
    // What is missing.
    StructureModel CreatePreviewModel() const;

    // Also when nothing has changed.
    Event<> OnStepProceed;

private:
    using BlockSet = std::unordered_set<BlockNode>;

    int CalculateStepIndex(const BlockSet& blocks) const;
    void CalculateBlocksToPlace(const BlockSet& blocks);
    bool IsPlayedByGame() const;
    // With what stands in for special blocks that the player lacks.
    std::vector<BlockNode> CalcBlock(std::vector<BlockNode> blocks) const;

    const Services _services;
    const BuildTutorialStepOptions _stepOptions;
    int _currentStepIndex = 0;
    std::vector<BlockNode> _blocksToPlace;
    std::vector<BlockKey> _currentStepBlocks;
};

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::BuildTutorialStepOptions> = true;
