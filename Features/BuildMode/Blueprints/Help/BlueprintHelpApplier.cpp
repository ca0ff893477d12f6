/*
 * Helps a player who is stuck in a guided building, in steps that depend on two limits. A help
 * request places the next run of equal blocks, but only after the server has saved the building
 * with them. If that save fails, the player is offered a skip of the rest, and once the skips of
 * the day are used up, customer service. Requests come from a dialogue event or through
 * OfferHelpSkip, and both run through the same flow object.
 */
#include "Features/BuildMode/Blueprints/Help/BlueprintHelpApplier.h"

#include <algorithm>

#include "Base/Time/Calendar.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Platform/Device.h"
#include "Engine/Tasks/Await.h"
#include "Features/BuildMode/Blueprints/BuildTutorialAutoPlayApplier.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/Help/BuildTutorialSkipFlow.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeInputModel.h"
#include "Features/BuildMode/Editing/Session/BuildModeQuestions.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/FlagHold.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Game/Modes/GameModeExits.h"
#include "Model/Records/Blueprints/BuildModeRecords.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

using Keys = BuildModeTextKeys;

BlueprintHelpApplier::BlueprintHelpApplier(const Services& services,
                                           Named<int, "MaxHelpRequestPerSegment"> maxHelpRequestPerSegment,
                                           Named<int, "MaxHelpSkipCountPerDay"> maxHelpSkipCountPerDay)
    : _services(services),
      _maxHelpRequestPerSegment(*maxHelpRequestPerSegment),
      _maxHelpSkipCountPerDay(*maxHelpSkipCountPerDay),
      _subscription(services.Signals.Subscribe<Framework::DialogueEventStartSignal>([this](const auto& signal) {
          // The signal serves other dialogue events as well.
          if (signal.EventType != Framework::DialogueEventType::BlueprintBuildHelp) return;
          _flow.Run([this] { return HelpAsync(); });
      })) {}

Task<> BlueprintHelpApplier::HelpAsync() {
    // Open edits are undone first, so that the checks and the saved model below don't start from a
    // block still being edited.
    _services.Selection.UndoUntilDeselect();
    const BlueprintBuildModeRecord* record = _services.Records.TryGet(_services.Segment.Guid);
    // Ends without a word when the segment has no record or the step has nothing left. The second
    // check also matters to FindRun, which reads the first block.
    if (!record || _services.Progress.BlocksToPlace().empty()) return {};
    // With a limit of 3, counts of 0 to 2 still get help, and from 3 on the player is sent to
    // customer service.
    return record->HelpRequestCount < _maxHelpRequestPerSegment
               ? UseHelpSubstepAsync()
               : OfferCustomerServiceAsync(Keys::HelpCustomerServiceTitle, Keys::HelpCustomerServiceDesc);
}

Task<> BlueprintHelpApplier::UseHelpSubstepAsync() {
    if (!co_await TryConfirmHelpSubstepAsync()) co_return;
    {
        // Input stays ignored through saving and placing. The inner scope ends the hold before the
        // skip question below, which the player has to answer.
        const Subscription input = HoldFlag(_services.Flags.IgnoreInput, *this);
        while (_services.Flags.WaitServerResponse) co_await NextFrame();
        // Looked up only after the wait, because the blocks left may have changed during it.
        Run run = FindRun();
        const bool isSaved = co_await SaveAsync(run);
        if (isSaved) co_return co_await PlaceAsync(std::move(run));
    }
    // Reached only when the save failed. The player stays in the mode even if no skip is left.
    co_await TryUseHelpSkipAsync(AfterFailure::Stay);
}

Task<bool> BlueprintHelpApplier::TryConfirmHelpSubstepAsync() {
    return _services.Questions.Open(Keys::HelpSubstepTitle)
        .ShowDescription(Keys::HelpSubstepDesc)
        .ShowActionButtonWithClose(Keys::HelpSubstepOK, TermTextKeys::Cancel)
        .WaitAsync();
}

BlueprintHelpApplier::Run BlueprintHelpApplier::FindRun() const {
    const std::vector<BlockNode>& left = _services.Progress.BlocksToPlace();
    const BlockKey key = left.front().BlockKey;
    // Only the leading blocks of one kind count: of A, A, B, A the run is the first two.
    const auto end = std::ranges::find_if(left, [&](const BlockNode& block) { return block.BlockKey != key; });
    Run run{{left.begin(), end}, {}};
    const BlockDetailInfo& detail = _services.Blocks[key];
    // An ordinary kind needs nothing from the inventory, so its UsedSpecialBlocks stays empty.
    if (!detail.IsSpecialBlock()) return run;
    // The player's own special blocks go first and the alternative kind fills the rest. With 2
    // owned and a run of 5, the first 2 keep their key and the last 3 get AltBlockKey.
    const int used = std::min(_services.Inventory.Count(key), static_cast<int>(run.Blocks.size()));
    run.UsedSpecialBlocks[key] = used;
    for (auto block = run.Blocks.begin() + used; block != run.Blocks.end(); ++block) {
        block->BlockKey = detail.AltBlockKey;
    }
    return run;
}

Task<bool> BlueprintHelpApplier::SaveAsync(const Run& run) {
    // Held until the answer is there. UseHelpSubstepAsync waits for the same flag before it
    // starts, so its save doesn't overlap with another request that holds it.
    const Subscription answer = HoldFlag(_services.Flags.WaitServerResponse, *this);
    const StructureModel built = _services.Progress.CreateSaveModel();
    std::vector<BlockNode> blocks(built.begin(), built.end());
    // The run isn't placed yet at this point, so it has to be added to what is built for the
    // server to save both.
    blocks.insert(blocks.end(), run.Blocks.begin(), run.Blocks.end());
    co_return co_await _services.ResultApplier.HelpSaveBuildTutorial(StructureModel(std::move(blocks)));
}

Task<> BlueprintHelpApplier::PlaceAsync(Run run) {
    // So that they are there to be placed.
    _services.Inventory.Put(run.UsedSpecialBlocks);
    co_await _services.AutoPlay.TryApplyAutoPlay(std::move(run.Blocks), AutoPlayOptions::None);
    _services.Selection.ForceDeselect();
    _services.Signals.Fire(BlockPurchaseClearSignal());
    // Comes last, when the run stands and the selection is gone, as the step may be complete by
    // now.
    co_await _services.Progress.TryProceedStep();
}

void BlueprintHelpApplier::OfferHelpSkip(AfterFailure afterFailure) {
    _flow.Run([this, afterFailure] { return TryUseHelpSkipAsync(afterFailure); });
}

Task<> BlueprintHelpApplier::TryUseHelpSkipAsync(AfterFailure afterFailure) {
    // Counts the skips of today only, so the limit starts afresh with the next day.
    if (_services.Records.GetUseHelpSkipCount(_services.Calendar.Today()) < _maxHelpSkipCountPerDay) {
        // The answer isn't read: this question only informs, and the skip follows once it is
        // closed.
        co_await _services.Questions.Open(Keys::HelpFailedSkipTitle)
            .ShowDescription(Keys::HelpFailedSkipDesc)
            .ShowCloseButton(Keys::HelpSkipOK)
            .WaitAsync();
        co_return co_await UseHelpSkipAsync();
    }
    co_await OfferCustomerServiceAsync(Keys::HelpFailedCustomerServiceTitle, Keys::HelpFailedCustomerServiceDesc);
    // Asked for only after the customer service question has been closed. Exit may be null, and
    // then the player stays even with Leave.
    if (afterFailure == AfterFailure::Leave && _services.Exit) _services.Exit->RequestExit();
}

Task<> BlueprintHelpApplier::UseHelpSkipAsync() {
    // The game may still be placing blocks of its own.
    while (_services.Flags.SkipStepUpdate) co_await NextFrame();
    // Fired before the request, so that listeners know of the skip before the server answers.
    _services.Signals.Fire(BeginSkipBlueprintSignal());
    auto skipped = co_await _services.ResultApplier.HelpSkipBuildTutorial(_services.Input.Structure);
    // The result is handed over whole; SkipFlow shows the rest of the building from it.
    co_await _services.SkipFlow.ShowRestAsync(std::move(skipped));
}

Task<> BlueprintHelpApplier::OfferCustomerServiceAsync(TextKey title, TextKey description) {
    const bool isWanted = co_await _services.Questions.Open(title)
                              .ShowDescription(description)
                              .ShowActionButtonWithClose(Keys::HelpCustomerServiceOK, TermTextKeys::Cancel)
                              .WaitAsync();
    // Closing the question instead leaves everything as it is.
    if (isWanted) OpenUrl(CorvishSDK::ServerEndPoint::CustomerServicePage("/lumaret"));
}

}
