#pragma once

#include "Base/Records/ItemKey.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// How much the player has of an item.
struct PossessionProvider : Object {
    PossessionProvider(const WalletRecord& wallet, const Model::FunctionalItemInventory& functionalItems)
        : Wallet(wallet), FunctionalItemInventory(functionalItems) {}

    // 0, which is logged, for a currency that is counted elsewhere.
    std::int64_t operator[](ItemCurrencyType currency) const;
    // Throws an ArgumentOutOfRangeException for what is neither a currency nor a functional item.
    std::int64_t operator[](const ItemKey& item) const;

    const WalletRecord& Wallet;
    const Model::FunctionalItemInventory& FunctionalItemInventory;
};

}
