#pragma once

#include <optional>

#include "Engine/Core/Vector.h"
#include "Engine/Tasks/Task.h"
#include "Features/Collections/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Framework {
class PopupStack;
class TopCurrencyListOpener;
}

namespace Nimb::Game {

// Shows what a book has paid: currencies fly to the purse, all else has popups of its own.
class CollectionGainFlow : public Object {
public:
    CollectionGainFlow(GainFlow& gains, Framework::TopCurrencyListOpener& currencies, Framework::PopupStack& popups,
                       IRewardReceiveFlow& rewards, InterruptionLock& interruptionLock)
        : _gains(gains),
          _currencies(currencies),
          _popups(popups),
          _rewards(rewards),
          _interruptionLock(interruptionLock) {}

    // Also when the book is closed before it pays. Without a place on the screen, nothing flies.
    Task<> ShowAsync(Task<ItemUpdateCommitResult> receiving, std::optional<Vector2> place);

private:
    GainFlow& _gains;
    Framework::TopCurrencyListOpener& _currencies;
    Framework::PopupStack& _popups;
    IRewardReceiveFlow& _rewards;
    InterruptionLock& _interruptionLock;
};

}
