#pragma once

#include "Features/Purchases/PurchaseResults.h"
#include "Game/Interruptions/InterruptionManager.h"

namespace Nimb::Game {

// Announces what the player got while nobody waited for it.
struct PurchaseRestoredArgument : InterruptionArgument {
    explicit PurchaseRestoredArgument(InAppPurchaseResultInfo result) : Result(std::move(result)) {}
    const InAppPurchaseResultInfo Result;
};

}
