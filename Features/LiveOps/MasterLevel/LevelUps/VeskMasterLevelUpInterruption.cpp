/*
 * Turns a change of master level into a popup and brings the displayed values up to date once it
 * closes. The daemon hears the command and reserves an interruption with both levels. The handler
 * takes them in OnReserved and needs them in PlayAsync, so a reservation has to come before
 * playing.
 */
#include "Features/LiveOps/MasterLevel/LevelUps/VeskMasterLevelUpInterruption.h"

#include "Game/Flows/LevelUps/UILevelUpPopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

VeskMasterLevelUpInterruptionReserveDaemon::VeskMasterLevelUpInterruptionReserveDaemon(
    TransactionNotifier& transactionNotifier, InterruptionManager& interruptionManager)
    : _subscription(transactionNotifier.Subscribe<UpdateReceivedVeskMasterExpCommand>(
          [&interruptionManager](const UpdateReceivedVeskMasterExpCommand& command) {
              // Experience that stays within a level reserves nothing. A jump from 3 to 5 makes
              // one reservation with both ends, not two.
              if (command.BeforeLevel == command.AfterLevel) return;
              interruptionManager.Reserve(
                  InterruptionType::VeskMasterLevelUp,
                  std::make_shared<VeskMasterLevelUpInterruptionArg>(command.BeforeLevel, command.AfterLevel));
          })) {}

Task<SceneObject*> VeskMasterLevelUpPopupOpener::OpenAsync(Level prevLevel, Level currentLevel) {
    auto* popup = co_await PopupViews::OpenAsync<UILevelUpPopupPresenter>(_popupOpener, "UIVeskMasterLevelUpPopup");
    popup->LoadContents(prevLevel, currentLevel);
    co_return &popup->Owner();
}

void VeskMasterLevelUpInterruptionHandler::OnReserved(const SharedInterruptionArgument& argument) {
    // The cast gives null for another type or for a null argument, and both throw below.
    _arg = std::dynamic_pointer_cast<const VeskMasterLevelUpInterruptionArg>(argument);
    if (!_arg) throw InvalidCastException("The reservation names no levels.");
}

Task<> VeskMasterLevelUpInterruptionHandler::PlayAsync() {
    _gameEventBus.OnBeforeInterruptionPlay(InterruptionType::VeskMasterLevelUp);
    const SceneObject* popup = co_await _popupOpener.OpenAsync(_arg->PrevLevel, _arg->CurrentLevel);
    // The displayed experience and level stay as they were until the player has closed the popup.
    co_await PopupViews::WaitUntilClosedAsync(*popup);
    // What came without a flight, such as by mail, has not reached the player's face yet.
    _display.SetVeskMasterExp(_record.VeskMasterAccumulatedExp);
    // Read from the record after the wait, not from _arg, so it is the level held at that moment.
    _display.SetVeskMasterLevel(_user.VeskMasterLevel);
}

}
