/*
 * Reads the player's currencies from the server's list and answers what a price would lack or
 * leave. Four currencies are split into a free and a paid part, while credits and mileages are
 * single numbers. The helpers take the wallet as const and return new values, so asking about a
 * price spends nothing.
 */
#include "Model/Records/Currencies/WalletRecord.h"

#include <fmt/format.h>

#include "Base/Types/Value.h"
#include "Model/Records/Wire/Amounts.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"

namespace Nimb::Model {

WalletRecord::WalletRecord(const ProtoList<Protocol::ProtoCurrencyInfo>& currencyInfos)
    : GreenEssence(GetCurrency(currencyInfos, CurrencyType::GreenEssence)),
      Crystal(GetCurrency(currencyInfos, CurrencyType::Crystal)),
      BlockPiece(GetCurrency(currencyInfos, CurrencyType::BlockPiece)),
      TourToken(GetCurrency(currencyInfos, CurrencyType::TourToken)),
      CreatorCredit(GetCurrency(currencyInfos, CurrencyType::CreatorCredit)),
      BlockMileage(GetCurrency(currencyInfos, CurrencyType::BlockMileage)),
      CostumeMileage(GetCurrency(currencyInfos, CurrencyType::CostumeMileage)) {}

std::string WalletRecord::ToString() const {
    return fmt::format(
        "[GreenEssence] {}\n[Crystal] - {}\n[BlockPiece] - {}\n[TourToken] - {}\n[CreatorCredit] - {}\n"
        "[BlockMileage] - {}\n[CostumeMileage] - {}",
        GreenEssence.ToString(), Crystal.ToString(), BlockPiece.ToString(), TourToken.ToString(),
        CreatorCredit.ToString(), BlockMileage.ToString(), CostumeMileage.ToString());
}

namespace WalletRecordUtils {

namespace {

// Takes from the paid part first and from the free part only for the rest. With 30 free and 20
// paid, using 15 leaves 30 free and 5 paid; using 25 empties the paid part and leaves 50 - 25 = 25
// free. Using 60 gives zero for both, not a negative amount, so the result does not tell whether
// the wallet was sufficient.
template <class Unit>
SplitAmount<Unit> Spend(const SplitAmount<Unit>& amount, Unit used) {
    if (amount.Paid >= used) return {amount.Free, amount.Paid - used};
    return {std::max(Unit::Zero, amount.Total() - used), Unit::Zero};
}

}

// The plain type of a split currency gives free and paid together; the Free and Paid types give
// just that part.
std::int64_t GetAmount(const WalletRecord& wallet, ItemCurrencyType type) {
    switch (type) {
        case ItemCurrencyType::GreenEssence: return wallet.GreenEssence.GetTotalValue();
        case ItemCurrencyType::FreeGreenEssence: return wallet.GreenEssence.Free.GetValue();
        case ItemCurrencyType::PaidGreenEssence: return wallet.GreenEssence.Paid.GetValue();
        case ItemCurrencyType::Crystal: return wallet.Crystal.GetTotalValue();
        case ItemCurrencyType::FreeCrystal: return wallet.Crystal.Free.GetValue();
        case ItemCurrencyType::PaidCrystal: return wallet.Crystal.Paid.GetValue();
        case ItemCurrencyType::BlockPiece: return wallet.BlockPiece.GetTotalValue();
        case ItemCurrencyType::FreeBlockPiece: return wallet.BlockPiece.Free.GetValue();
        case ItemCurrencyType::PaidBlockPiece: return wallet.BlockPiece.Paid.GetValue();
        case ItemCurrencyType::TourToken: return wallet.TourToken.GetTotalValue();
        case ItemCurrencyType::FreeTourToken: return wallet.TourToken.Free.GetValue();
        case ItemCurrencyType::PaidTourToken: return wallet.TourToken.Paid.GetValue();
        case ItemCurrencyType::CreatorCredit: return wallet.CreatorCredit.GetValue();
        case ItemCurrencyType::BlockMileage: return wallet.BlockMileage.GetValue();
        case ItemCurrencyType::CostumeMileage: return wallet.CostumeMileage.GetValue();
        default: ThrowOutOfRange("type", static_cast<int>(type));
    }
}

std::int64_t GetInsufficientPrice(const WalletRecord& wallet, const Price& price) {
    const auto type = price.Type.Cast<ItemCurrencyType>();
    switch (type) {
        case ItemCurrencyType::GreenEssence:
        case ItemCurrencyType::Crystal:
        case ItemCurrencyType::BlockPiece:
        case ItemCurrencyType::TourToken:
        case ItemCurrencyType::CreatorCredit:
        case ItemCurrencyType::BlockMileage:
        // A price of 100 with 70 owned lacks 30; with 120 owned the result is 0 and not -20.
        // CheckPrice relies on this floor, as it compares with exactly 0.
        case ItemCurrencyType::CostumeMileage: return std::max(std::int64_t{0}, price.Amount - GetAmount(wallet, type));
        // Types for only the free or paid part end here, although GetAmount can answer them.
        default: ThrowOutOfRange("type", static_cast<int>(type));
    }
}

// For a split currency the result is the new balance with both parts, not the amount taken.
GreenEssenceAmount UsedAmount(const WalletRecord& wallet, GreenEssence used) {
    return Spend(wallet.GreenEssence, used);
}
CrystalAmount UsedAmount(const WalletRecord& wallet, Crystal used) { return Spend(wallet.Crystal, used); }
BlockPieceAmount UsedAmount(const WalletRecord& wallet, BlockPiece used) { return Spend(wallet.BlockPiece, used); }
TourTokenAmount UsedAmount(const WalletRecord& wallet, TourToken used) { return Spend(wallet.TourToken, used); }
// Credits have no paid part, so this is a plain subtraction that stops at zero.
CreatorCredit UsedAmount(const WalletRecord& wallet, CreatorCredit used) {
    return std::max(CreatorCredit::Zero, wallet.CreatorCredit - used);
}

}

}
