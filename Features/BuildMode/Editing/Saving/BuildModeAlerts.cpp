/*
 * Tells the player why something in build mode cannot be done, and follows whether the structure
 * can be saved. The alert processor pops a message for each refusal and withdraws the one about an
 * invalid place once it no longer applies. The save state service works out its state anew after
 * each change in the number of blocks and passes it to its listeners.
 */
#include "Features/BuildMode/Editing/Saving/BuildModeAlerts.h"

#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Engine/Core/Errors.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"
#include "Framework/System/IAlert.h"
#include "Game/Openers/INotEnoughOpener.h"

namespace Nimb::Game {

// Whoever then finds a place is not to read on that the block has none.
BuildModeAlertProcessor::BuildModeAlertProcessor(IAlert& alert, INotEnoughOpener& notEnoughOpener,
                                                 const BlockGroupSystem& groups, SignalBus& signals)
    : _alert(alert),
      _notEnoughOpener(notEnoughOpener),
      _places(signals.Subscribe<CollisionValidityChangedSignal>([this, &groups](const auto& signal) {
          // Needs both a valid place and a selected group, so a valid signal with nothing selected
          // leaves the message standing. It withdraws by the same key that InvalidBlockPlace pops.
          if (signal.Valid && groups.Selected()) _alert.Withdraw(BuildModeTextKeys::AlertInvalidBlockPlace);
      })) {}

void BuildModeAlertProcessor::InvalidBlockPlace() { _alert.Pop(BuildModeTextKeys::AlertInvalidBlockPlace); }
void BuildModeAlertProcessor::DisabledCopyButton() { _alert.Pop(BuildModeTextKeys::AlertDisableCopy); }

void BuildModeAlertProcessor::AlertLockedCopyButton(const BuildModeLockCopyButtonReason& reason) {
    using enum BuildModeLockCopyButtonReasonType;
    switch (reason.Type) {
        case UnlockedBlock: return _alert.Pop(BuildModeTextKeys::AlertDisableCopyUnlocked);
        case NotEnoughSpecialBlock: return _alert.Pop(BuildModeTextKeys::AlertNotEnoughSpecialBlock);
        case IsReplacementBlock: return _alert.Pop(BuildModeTextKeys::AlertCanNotPlaceReplacementBlock);
        // The one reason that brings an amount with it: the shop question is given how many block
        // pieces are missing, where the others only pop a text.
        case NotEnoughBlockPiece: return _notEnoughOpener.AskAndGotoBlockPieceShop(reason.InsufficientPrice);
        case NoMembershipBlock: return _alert.Pop(BuildModeTextKeys::AlertNoMembershipBlock);
    }
    // Each case above returns, so only a value outside the listed reasons gets here.
    throw ArgumentOutOfRangeException("reason");
}

// The applier is optional; without one LacksBlocks is false whatever the count.
BuildModeSaveStateService::BuildModeSaveStateService(Optional<IBuildModeResultApplier> resultApplier,
                                                     StructureManagerSystem& blocks, IAlert& alert)
    : _resultApplier(resultApplier),
      _blocks(blocks),
      _alert(alert),
      _subscription(
          blocks.AfterBlockCountChanged.Subscribe([this] { OnChangeSaveEnable(CalculateSaveEnableState()); })) {}

bool BuildModeSaveStateService::LacksBlocks() const {
    // All three must hold. With an applier that hides the button, 0 blocks give true and 1 block
    // gives false.
    return _resultApplier && _resultApplier->HideSaveButtonWithNoBlock() && _blocks.GetBlockCount() == 0;
}

void BuildModeSaveStateService::ProcessDisableState() {
    // Stays silent when blocks are not what is lacking, since the message speaks of nothing else.
    if (LacksBlocks()) _alert.Pop(BuildModeTextKeys::AlertNoBlocksInAttraction);
}

}
