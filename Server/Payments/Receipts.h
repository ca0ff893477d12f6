#pragma once

#include <cstdint>
#include <string>
#include <string_view>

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

inline constexpr const char *NotGenuine = "SVR_ERROR_53813_FAIL_TO_VERIFY_RECEIPT",
                            *OfSomebodyElse = "SVR_ERROR_53822_RECEIPT_BELONG_TO_OTHER_USER";

// By this name the store knows a player.
std::string NameOf(std::string_view mid);
// Each order counts once. What it was paid for is the player's, even if the offer has ended meanwhile. Throws a Refusal
// for one that the store has not signed or that is for something else, and another for one that is not the player's:
// games know its name only for what they asked for.
PaidOrder Take(Caller& caller, const Protocol::ProtoCashShopPaymentInfo& payment, const std::string& productId,
               const char* ofSomebodyElse = OfSomebodyElse);

}

}
