/*
 * Answers how much the player has of an item by reading the wallet or the functional item
 * inventory at the moment of the call. The overload for item keys sorts out the kind of item and
 * passes currencies on to the overload for currency types.
 */
#include "Game/Rules/Payments/PossessionProvider.h"

#include "Base/Types/DebugLogger.h"
#include "Base/Types/Value.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger possessionLogger("PossessionProvider");
}

std::int64_t PossessionProvider::operator[](ItemCurrencyType currency) const {
    using enum ItemCurrencyType;
    switch (currency) {
        case FreeCrystal:
        case Crystal: return Wallet.Crystal.GetTotalValue();
        case PaidCrystal: return Wallet.Crystal.Paid.GetValue();
        // For green essence, block pieces and tour tokens the plain type gives the total, while
        // the Free and Paid types give that part alone.
        case GreenEssence: return Wallet.GreenEssence.GetTotalValue();
        case FreeGreenEssence: return Wallet.GreenEssence.Free.GetValue();
        case PaidGreenEssence: return Wallet.GreenEssence.Paid.GetValue();
        case BlockPiece: return Wallet.BlockPiece.GetTotalValue();
        case FreeBlockPiece: return Wallet.BlockPiece.Free.GetValue();
        case PaidBlockPiece: return Wallet.BlockPiece.Paid.GetValue();
        case TourToken: return Wallet.TourToken.GetTotalValue();
        case FreeTourToken: return Wallet.TourToken.Free.GetValue();
        case PaidTourToken: return Wallet.TourToken.Paid.GetValue();
        // A result of 0 may therefore mean a type without a case and not an empty purse; the log
        // tells the two apart.
        default: possessionLogger.CaseNotHandled(currency); return 0;
    }
}

std::int64_t PossessionProvider::operator[](const ItemKey& item) const {
    // Indexing with an ItemCurrencyType selects the other overload, so this does not recurse.
    if (const auto currency = item.TryCast<ItemCurrencyType>()) return (*this)[*currency];
    if (const auto functional = item.TryCast<FunctionalItemKey>()) return FunctionalItemInventory[*functional];
    ThrowOutOfRange("ItemType", static_cast<int>(item.Type));
}

}
