#pragma once

#include <algorithm>
#include <string>

#include "Base/Records/Price.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Model {

// The player's money. Only the server spends it.
struct WalletRecord {
    GreenEssenceAmount GreenEssence;
    CrystalAmount Crystal;
    BlockPieceAmount BlockPiece;
    TourTokenAmount TourToken;
    Base::CreatorCredit CreatorCredit;
    Base::BlockMileage BlockMileage;
    Base::CostumeMileage CostumeMileage;

    WalletRecord() = default;
    // Throws an ArgumentOutOfRangeException for a currency that the game does not know.
    explicit WalletRecord(const ProtoList<Protocol::ProtoCurrencyInfo>& currencyInfos);

    std::string ToString() const;
};

// Asked before a request, so that the player learns at once what is missing.
namespace WalletRecordUtils {

// Throws an ArgumentOutOfRangeException for a currency that no wallet holds, and for the parts of mileages and credits.
std::int64_t GetAmount(const WalletRecord& wallet, ItemCurrencyType type);

// How much more the price is than the player has. Throws an Exception for a price that is no currency, and an
// ArgumentOutOfRangeException for one in only a part of a currency.
std::int64_t GetInsufficientPrice(const WalletRecord& wallet, const Price& price);
template <ICountsCurrency Currency>
Currency GetInsufficientPrice(const WalletRecord& wallet, Currency price) {
    const std::int64_t owned = GetAmount(wallet, static_cast<ItemCurrencyType>(ItemCountedBy<Currency>.Value));
    return Currency(std::max(std::int64_t{0}, price.GetValue() - owned));
}

inline bool CheckPrice(const WalletRecord& wallet, const Price& price) {
    return GetInsufficientPrice(wallet, price) == 0;
}
template <ICountsCurrency Currency>
bool CheckPrice(const WalletRecord& wallet, Currency price) {
    return GetInsufficientPrice(wallet, price) == Currency::Zero;
}

// What would be left. The paid part goes first.
GreenEssenceAmount UsedAmount(const WalletRecord& wallet, GreenEssence used);
CrystalAmount UsedAmount(const WalletRecord& wallet, Crystal used);
BlockPieceAmount UsedAmount(const WalletRecord& wallet, BlockPiece used);
TourTokenAmount UsedAmount(const WalletRecord& wallet, TourToken used);
CreatorCredit UsedAmount(const WalletRecord& wallet, CreatorCredit used);

}

}
