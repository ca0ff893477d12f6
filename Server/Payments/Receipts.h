#pragma once

#include <cstdint>
#include <string>

#include "Engine/Records/Fwd.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// What the store signs when a player has paid.
struct PaidOrder {
    std::string orderId, productId;
    // Not the player's id, but a name for it that tells nobody who he is.
    std::string obfuscatedAccountId;
    std::int64_t purchaseTime = 0;

    static void Describe(Record<PaidOrder>& record);
};

namespace Receipts {

// Each order counts once. What it was paid for is the player's, even if the offer has ended meanwhile. Throws a Refusal
// for one that the store has not signed, that is for something else, or that is not the player's.
PaidOrder Take(Caller& caller, const Protocol::ProtoCashShopPaymentInfo& payment, const std::string& productId);

}

}
