/*
 * Declares the three parts of a level-up celebration: one that listens and reserves, one that
 * opens the popup and one that plays the reservation. They share no state but the argument with
 * the two levels, which travels through the InterruptionManager.
 */
#pragma once

#include "Base/Types/LevelKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/LiveOps/MasterLevel/Fwd.h"
#include "Game/Interruptions/InterruptionManager.h"

// A new master level is celebrated as soon as the player is home and free.
namespace Nimb::Game {

// Travels as a plain InterruptionArgument, and the handler casts it back to this type.
struct VeskMasterLevelUpInterruptionArg : InterruptionArgument {
    VeskMasterLevelUpInterruptionArg(Level prevLevel, Level currentLevel)
        : PrevLevel(prevLevel), CurrentLevel(currentLevel) {}
    Level PrevLevel, CurrentLevel;
};

// Once for each answer of the server, however many levels it brings.
class VeskMasterLevelUpInterruptionReserveDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    // The subscription keeps a reference to interruptionManager, which therefore has to live until
    // Dispose.
    VeskMasterLevelUpInterruptionReserveDaemon(TransactionNotifier& transactionNotifier,
                                               InterruptionManager& interruptionManager);
    void Dispose() override { _subscription.Dispose(); }

private:
    // Ends the callback when disposed. Until then each matching command can lead to a reservation.
    Subscription _subscription;
};

// Keeps nothing between calls, so each call opens a popup from its own arguments.
class VeskMasterLevelUpPopupOpener : public Object {
public:
    explicit VeskMasterLevelUpPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    // Gives the popup.
    Task<SceneObject*> OpenAsync(Level prevLevel, Level currentLevel);

private:
    Framework::PopupOpener& _popupOpener;
};

class VeskMasterLevelUpInterruptionHandler : public Object, public IInterruptionHandler {
public:
    VeskMasterLevelUpInterruptionHandler(GameEventBus& gameEventBus, VeskMasterLevelUpPopupOpener& popupOpener,
                                         const VeskMasterRewardRecord& record, const UserRecord& user,
                                         DisplayRecordValue& display)
        : _gameEventBus(gameEventBus), _popupOpener(popupOpener), _record(record), _user(user), _display(display) {}

    // Throws an InvalidCastException for any other argument.
    void OnReserved(const SharedInterruptionArgument& argument) override;
    // Needs a successful OnReserved first, as it reads _arg without checking it. It finishes only
    // when the popup has closed.
    Task<> PlayAsync() override;

private:
    GameEventBus& _gameEventBus;
    VeskMasterLevelUpPopupOpener& _popupOpener;
    // The records are only read. PlayAsync copies their values into _display.
    const VeskMasterRewardRecord& _record;
    const UserRecord& _user;
    DisplayRecordValue& _display;
    // Null until the first reservation.
    std::shared_ptr<const VeskMasterLevelUpInterruptionArg> _arg;
};

}
