/*
 * Carries the amounts in committed commands over to the displayed values, one subscription per
 * command type. Commands whose ApplyToUI is false leave the display untouched. A changed user name
 * is not stored here but sent on as a signal.
 */
#include "Game/Rules/Commits/UserResourceCommitSubscriber.h"

#include "Base/Types/Value.h"
#include "Engine/Injection/SignalBus.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {

// Command has to be named by the caller, while Amount follows from the displayed value.
template <class Command, class Amount>
Subscription ShowAmount(TransactionNotifier& notifier, ObservableValue<Amount>& displayed) {
    // The value is captured by reference and must outlive the returned subscription.
    return notifier.Subscribe<Command>([&displayed](const Command& command) {
        // Sets the final amount instead of adding a difference: after 100, a command with a
        // FinalAmount of 80 shows 80, whatever was displayed before.
        if (command.ApplyToUI) displayed.SetAndNotify(command.FinalAmount);
    });
}

void ShowTimeCurrency(const UpdateTimeCurrencyCommand& command, DisplayRecordValue& display) {
    if (!command.ApplyToUI) return;
    // This check comes after the one for ApplyToUI, so another currency type throws only when it
    // is meant to be displayed.
    if (command.Type != TimeCurrencyType::MultiPlayToken) ThrowOutOfRange("Type", static_cast<int>(command.Type));
    display.SetMultiPlayToken(MultiPlayToken(command.FinalAmount));
}

}

UserResourceCommitSubscriber::UserResourceCommitSubscriber(TransactionNotifier& notifier, DisplayRecordValue& display,
                                                           SignalBus& signalBus) {
    _subscriptions += ShowAmount<UpdateGreenEssenceCommand>(notifier, display.GreenEssence);
    _subscriptions += ShowAmount<UpdateCrystalCommand>(notifier, display.Crystal);
    _subscriptions += ShowAmount<UpdateBlockPieceCommand>(notifier, display.BlockPiece);
    _subscriptions += ShowAmount<UpdateTourTokenCommand>(notifier, display.TourToken);
    _subscriptions += ShowAmount<UpdateCreatorCreditCommand>(notifier, display.CreatorCredit);
    _subscriptions += ShowAmount<UpdateBlockMileageCommand>(notifier, display.BlockMileage);
    _subscriptions += ShowAmount<UpdateCostumeMileageCommand>(notifier, display.CostumeMileage);
    // Season currencies are told apart by a key, so they go through a setter and cannot use
    // ShowAmount, which is bound to a single value.
    _subscriptions +=
        notifier.Subscribe<UpdateSeasonCurrencyCommand>([&display](const UpdateSeasonCurrencyCommand& command) {
            if (command.ApplyToUI) display.SetSeasonCurrency(command.Key, command.FinalAmount);
        });
    _subscriptions += notifier.Subscribe<UpdateTimeCurrencyCommand>(
        [&display](const UpdateTimeCurrencyCommand& command) { ShowTimeCurrency(command, display); });
    // Fires for each such command, as there is no ApplyToUI check on this path.
    _subscriptions += notifier.Subscribe<SetUserNameCommand>([&signalBus](const SetUserNameCommand& command) {
        signalBus.Fire(Framework::UIUserNameChangeSignal{command.Name});
    });
}

}
