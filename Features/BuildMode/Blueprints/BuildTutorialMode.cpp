/*
 * Runs a building session that follows a plan, from the first structure to the exit. OnStart fills
 * the model and passes input signals to the edit mode, and BeginAsync lets the progress object
 * settle before it listens for its step events. Each event leads to ReportStepsAsync, which brings
 * the server up to the current step and hands over to the exit flow after the last one.
 * WaitServerResponse keeps these reports from overlapping, and _inputModel->Structure holds what
 * was saved last.
 */
#include "Features/BuildMode/Blueprints/BuildTutorialMode.h"

#include <algorithm>
#include <chrono>
#include <ranges>
#include <thread>
#include <unordered_set>

#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Engine/Frame/Application.h"
#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildMode/Blueprints/BuildTutorialAfterBlockConfirmFlow.h"
#include "Features/BuildMode/Blueprints/BuildTutorialExitFlow.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/Help/BlueprintHelpApplier.h"
#include "Features/BuildMode/Blueprints/TutorialEditActionMode.h"
#include "Features/BuildMode/Editing/Session/BuildModeInputModel.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/FlagHold.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"
#include "Framework/System/Signals/GlobalSignals.h"

namespace Nimb::Game {

namespace {

constexpr double pauseBeforeEnd = 0.5;
// On a dead line nobody answers.
constexpr std::chrono::seconds longestSaveAtEnd{2};

}

// The edit mode is made first because the handlers of Subscribe use it. The told step is kept
// below the number of steps: with 10 steps and a start at 10 it becomes 9, so ReportStepsAsync
// still sees a difference and runs the completion.
void BuildTutorialMode::OnStart() {
    _tutorialEditActionMode = _diContainer->Instantiate<TutorialEditActionMode>();
    _buildModeModel->Initialize(InitialStructure());
    // Whoever left when all blocks stood has yet to see the building open.
    _tutorialProgress = std::min(*_initialStepIndex, _buildingBlueprint->Count() - 1);
    Subscribe();
    BeginAsync();
}

StructureModel BuildTutorialMode::InitialStructure() const {
    std::vector<BlockNode> blocks;
    if (!_inputModel->Structure.IsEmpty()) return _inputModel->Structure;
    // Index 3 takes the steps 0, 1 and 2; index 0 gives an empty structure.
    for (const auto& step : _buildingBlueprint->Steps | std::views::take(*_initialStepIndex)) {
        blocks.insert(blocks.end(), step.begin(), step.end());
    }
    return StructureModel(std::move(blocks));
}

template <class Signal>
void BuildTutorialMode::PassOn(void (IBuildActionMode::*handle)(const Signal& signal)) {
    _subscriptions += _signalBus->Subscribe<Signal>([this, handle](const Signal& signal) {
        // The flag is read when the signal arrives, so input can be shut off and on without
        // subscribing again.
        if (!_flagCollection->IgnoreInput) (*_tutorialEditActionMode.*handle)(signal);
    });
}

void BuildTutorialMode::Subscribe() {
    PassOn(&IBuildActionMode::HandleBlockClickedSignal);
    PassOn(&IBuildActionMode::HandleBackgroundTapSignal);
    _subscriptions += _signalBus->Subscribe<BlockPlacementConfirmSignal>([this](const auto&) {
        if (!_flagCollection->IgnoreInput) _tutorialEditActionMode->HandleConfirmPlacement();
    });
    _subscriptions += _signalBus->Subscribe<Framework::SuccessSaveSegmentSignal>(
        [this](const auto& signal) { HandleSuccessSave(signal.StructureModel); });
    // A skip finishes the building by itself.
    _subscriptions += _signalBus->Subscribe<BeginSkipBlueprintSignal>([this](const auto&) { _steps.Dispose(); });
}

// From now on the server has this.
void BuildTutorialMode::HandleSuccessSave(const StructureModel& saved) {
    _signalBus->Fire(BlockPurchaseClearSignal());
    // StepClearAsync and SaveAtEndOfProgram compare with this to decide whether there is anything
    // new to save.
    _inputModel->Structure = saved;
    // The player may have gone on meanwhile.
    const std::unordered_set<BlockNode> known(saved.begin(), saved.end());
    // Counts below zero stand for blocks that were used after the save was made. If 12 blocks
    // stand and the save has 10 of them, two further blocks of one kind give -2 for that kind.
    Dictionary<BlockKey, int> taken;
    for (const BlockNode& block : _buildModeModel->Manager().AnalyzeStructure()) {
        if (!known.contains(block)) --taken[block.BlockKey];
    }
    _blockInventory->Put(taken);
}

// The order matters. Steps that the game plays during InitializeTutorial raise events that nobody
// here hears yet, and the direct call of ReportStepsAsync afterwards covers them with one report.
// That call is not awaited, so the player can start to edit before the server has answered.
Task<> BuildTutorialMode::BeginAsync() {
    co_await IfAlive(*this, _buildTutorialProgress->InitializeTutorial());
    _buildModeModel->Groups().Deselect();
    _steps += _buildTutorialProgress->OnStepProceed.Subscribe([this] { ReportStepsAsync(); });
    _steps += Application::OnQuitting().Subscribe([this] { SaveAtEndOfProgram(); });
    ReportStepsAsync();
    _tutorialEditActionMode->Enter();
    _signalBus->Fire(BuildActionChangedSignal{_tutorialEditActionMode->ActionType(),
                                              _tutorialEditActionMode->RenderMode(),
                                              _tutorialEditActionMode->ShowLongHold(),
                                              {}});
    // The steps are looked at again if the flow reports true.
    if (co_await IfAlive(*this, _afterBlockConfirmFlow->PlaceHiddenBlocksAsync())) {
        co_await IfAlive(*this, _buildTutorialProgress->TryProceedStep());
    }
}

Task<> BuildTutorialMode::ReportStepsAsync() {
    // A call during a running report may leave at once, because the loop below reads the index
    // again after each answer. If step 4 is being reported and the player reaches 6 meanwhile, the
    // next round reports 6 and 5 is passed over.
    if (_flagCollection->WaitServerResponse) co_return;
    // Held until the coroutine ends, thus also through the whole completion.
    const Subscription hold = HoldFlag(_flagCollection->WaitServerResponse, *this);
    while (_tutorialProgress != _buildTutorialProgress->CurrentStepIndex()) {
        _tutorialProgress = _buildTutorialProgress->CurrentStepIndex();
        if (_buildTutorialProgress->IsComplete()) co_return co_await IfAlive(*this, HandleCompleteAsync());
        co_await IfAlive(*this, StepClearAsync());
    }
}

Task<> BuildTutorialMode::StepClearAsync() {
    // Taken before the first wait, so that it shows the structure as it was when the step was
    // cleared, whatever the player adds later.
    const StructureModel structure = _buildTutorialProgress->CreateSaveModel();
    co_await IfAlive(*this, _resultApplier->StepClear(_tutorialProgress, false, {}));
    if (_inputModel->Structure == structure) co_return;
    const bool isSaved = co_await IfAlive(*this, _resultApplier->TemporarySaveBuildTutorial(structure));
    if (!isSaved && _helpApplier) _helpApplier->OfferHelpSkip(BlueprintHelpApplier::AfterFailure::Leave);
}

// Hides the guides, leaves the finished building in view for a moment and then sends the final
// report, whose result goes to the exit flow.
Task<> BuildTutorialMode::HandleCompleteAsync() {
    _flagCollection->HideGuides.Set(*this);
    co_await IfAlive(*this, Delay(pauseBeforeEnd));
    // From here on neither a step event nor the end of the program may start another save, since
    // the next call closes the building on the server.
    _steps.Dispose();
    const ItemUpdateCommitResult result =
        co_await IfAlive(*this, _resultApplier->StepClear(_tutorialProgress, true, ReplacementBlocks()));
    co_await _buildTutorialExitFlow->TransitionGameModeWithCompletePopupAsync(result);
}

// Blocks the calling thread, as no later frame can be counted on to finish the work. Both waits
// share one limit: if the first takes 1.5 seconds, 0.5 are left for the save itself.
void BuildTutorialMode::SaveAtEndOfProgram() {
    const auto limit = std::chrono::steady_clock::now() + longestSaveAtEnd;
    const auto wait = [limit](const std::function<bool()>& condition) {
        while (!condition() && std::chrono::steady_clock::now() < limit) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            // Answers that come in on other threads are handled here; without this the awaited
            // condition could not change while the loop holds the thread.
            FrameTasks::RunFromOtherThreads();
        }
        return condition();
    };
    // Before the building opens, the server is not asked.
    const auto isFree = [this] {
        // During the pause in HandleCompleteAsync the flag is held although no request is under
        // way. The second test lets the save go ahead then instead of using up the limit.
        return !_flagCollection->WaitServerResponse || _tutorialProgress == _buildingBlueprint->Count();
    };
    if (!wait(isFree)) return;
    const StructureModel structure = _buildTutorialProgress->CreateSaveModel();
    // Help saves blocks before they stand.
    if (structure.Count() <= _inputModel->Structure.Count()) return;
    const Task<bool> save = _resultApplier->TemporarySaveBuildTutorial(structure);
    // The outcome is not looked at; a save that is still open at the limit is no longer waited
    // for.
    wait([&] { return save.IsCompleted(); });
}

std::vector<BlockNode> BuildTutorialMode::ReplacementBlocks() const {
    const StructureModel structure = _buildTutorialProgress->CreateSaveModel();
    std::vector<BlockNode> blocks;
    // This works because CreateSaveModel keeps the keys of the blocks that really stand, not those
    // of the originals in the plan.
    std::ranges::copy_if(structure, std::back_inserter(blocks), [this](const BlockNode& block) {
        return _replacementBlockTable->IsReplacementBlock(block.BlockKey);
    });
    return blocks;
}

void BuildTutorialMode::Describe(ComponentRecord<BuildTutorialMode>& record) {
    using Self = BuildTutorialMode;
    // These pointers start as null and are filled through this list, so a new injected field has
    // to be added here too.
    record.Injects<&Self::_diContainer, &Self::_signalBus, &Self::_buildTutorialProgress, &Self::_buildModeModel,
                   &Self::_blockInventory, &Self::_inputModel, &Self::_buildingBlueprint, &Self::_initialStepIndex,
                   &Self::_resultApplier, &Self::_buildTutorialExitFlow, &Self::_flagCollection,
                   &Self::_afterBlockConfirmFlow, &Self::_replacementBlockTable, &Self::_helpApplier>();
}

namespace {
const RegisterComponent<BuildTutorialMode> registeredBuildTutorialMode;
}

}
