/*
 * Adds blocks of the plan to the structure, either all at once or one by one with a pause between
 * them. The animated way holds flags for its whole length, spawns each block, signals it and
 * updates the progress. A request to skip only sets a member, which the loop reads after each
 * pause, so it takes effect between two blocks.
 */
#include "Features/BuildMode/Blueprints/BuildTutorialAutoPlayApplier.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Tasks/Await.h"
#include "Features/BuildMode/Blueprints/BlockPositionChecker.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/FlagHold.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/ISoundPlayer.h"

namespace Nimb::Game {

namespace {

bool Has(AutoPlayOptions options, AutoPlayOptions option) { return (options & option) != AutoPlayOptions::None; }

}

Task<bool> BuildTutorialAutoPlayApplier::TryApplyAutoPlay(std::vector<BlockNode> blocks, AutoPlayOptions options) {
    // A request left over from an earlier run must not end this one.
    _skipRequested = false;
    if (Has(options, AutoPlayOptions::Immediately)) {
        // Here the whole list goes in with a single progress update: no flags are held, no magnets
        // are checked and no special block is swapped for its alternative.
        _services.Model.AddStructure(StructureModel(std::move(blocks)));
        _services.Progress.UpdateStepState();
        _services.Sounds.PlayOneShot(SoundEventNames::ConstructionSkip);
        co_return true;
    }
    const bool completeOnSkip = Has(options, AutoPlayOptions::CompleteOnSkip);
    // Must stay a named local: it lives across the await below and lets go of the flags on every
    // way out.
    const Subscriptions hold = HoldInput(completeOnSkip);
    const std::size_t total = blocks.size();
    const std::size_t done =
        co_await AddStructureWithAnimation(std::move(blocks), Has(options, AutoPlayOptions::CheckMagnets));
    // Only a run that may be cut short can report false. Skipped at index 3 of 8, three blocks are
    // placed, done is 3 and the other five are left out.
    if (!completeOnSkip || done == total) co_return true;
    _services.Sounds.PlayOneShot(SoundEventNames::ConstructionSkip);
    co_return false;
}

Subscriptions BuildTutorialAutoPlayApplier::HoldInput(bool isInputOpen) {
    auto& flags = _services.Flags;
    Subscriptions hold;
    // Input stays open when the run may be cut short, as the player could not ask for it
    // otherwise.
    if (!isInputOpen) hold += HoldFlag(flags.IgnoreInput, *this);
    hold += HoldFlag(flags.SkipStepUpdate, *this);
    hold += HoldFlag(flags.HideGuides, *this);
    _services.BackKeyIgnoreFlag.Set(*this);
    // The back key outlives the session.
    hold += Subscription([owner = FlagOwner(*this), backKey = Handle(&_services.BackKeyIgnoreFlag)] {
        if (backKey) backKey->Unset(owner);
    });
    return hold;
}

Task<std::size_t> BuildTutorialAutoPlayApplier::AddStructureWithAnimation(std::vector<BlockNode> blocks,
                                                                          bool checkMagnets) {
    // Nothing changes while the server stores the step before.
    while (_services.Flags.WaitServerResponse) co_await NextFrame();
    // Shares a total of 2 among the blocks within limits: 20 blocks wait 0.1 each, 5 would get 0.4
    // but are held to 0.2, and 100 get 0.05 and so take 5 in all. An empty list divides to
    // infinity, is clamped to 0.2, and the loop never runs.
    const double interval = std::clamp(2.0 / static_cast<double>(blocks.size()), 0.05, 0.2);
    for (std::size_t i = 0; i < blocks.size(); ++i) {
        co_await Delay(interval);
        // Reads and clears the request in one go. The block at i is not placed yet, so i is also
        // the number of those that are.
        if (std::exchange(_skipRequested, false)) co_return i;
        // Leaves by the return below, so a block without hold ends the run but does not look like
        // a skip to the caller.
        if (checkMagnets && !IsHeld(blocks[i])) break;
        Place(blocks[i]);
    }
    co_return blocks.size();
}

bool BuildTutorialAutoPlayApplier::IsHeld(const BlockNode& block) const {
    // Done anew for each block, because the one placed just before may be what holds this one.
    _services.Magnets.Recalculate(SelectedGroup::Included);
    return BlockPositionChecker(_services.Blocks[block.BlockKey].Template, _services.Magnets).Check(block.Placement);
}

void BuildTutorialAutoPlayApplier::Place(const BlockNode& block) {
    const BlockRichInfo& info = _services.Blocks[block.BlockKey];
    // A special block that the player lacks is replaced by its alternative at the same placement,
    // so the run does not stop for want of stock.
    const bool isMissing = info.Detail.IsSpecialBlock() && !Game::Has(_services.Inventory, block.BlockKey);
    const Entity placed = _services.Purchases.SpawnBlockImmediately(
        {isMissing ? info.Detail.AltBlockKey : block.BlockKey, block.Placement});
    _services.Signals.Fire(
        AutoplayBlockPlacedSignal{BlockGroup::CreateSingleGroup(placed, info.Template.IsBuildingPart)});
    // Comes after the spawn, so that the progress takes the new block into account before the next
    // one.
    _services.Progress.UpdateStepState();
}

}
