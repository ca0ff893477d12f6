/*
 * Copies the player's currency amounts out of the wallet and the time and season records at
 * construction. It keeps no reference to those records, so a state taken before a change can be
 * compared with one taken after it.
 */
#pragma once

#include "Engine/Core/Dictionary.h"
#include "Game/Rules/Fwd.h"
#include "Model/Records/Currencies/SeasonCurrencyRecordSet.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Records/Currencies/WalletRecord.h"

namespace Nimb::Game {

// All currencies of the player as they are now, to be compared with what they are later.
struct CurrencyState {
    GreenEssenceAmount GreenEssence;
    CrystalAmount Crystal;
    BlockPieceAmount BlockPiece;
    TourTokenAmount TourToken;
    Base::CreatorCredit CreatorCredit;
    Base::BlockMileage BlockMileage;
    Base::CostumeMileage CostumeMileage;
    // Has an entry only for a type that the record listed at that moment, so a key may be in one
    // state and not in another. The same goes for the season currencies.
    Dictionary<TimeCurrencyType, std::int64_t> TimeCurrencies;
    Dictionary<SeasonCurrencyKey, std::int64_t> SeasonBlockMileages;

    CurrencyState(const WalletRecord& wallet, const TimeCurrencyRecord& timeCurrencies,
                  const SeasonCurrencyRecordSet& seasonCurrencies)
        : GreenEssence(wallet.GreenEssence),
          Crystal(wallet.Crystal),
          BlockPiece(wallet.BlockPiece),
          TourToken(wallet.TourToken),
          CreatorCredit(wallet.CreatorCredit),
          BlockMileage(wallet.BlockMileage),
          CostumeMileage(wallet.CostumeMileage) {
        // Takes the amount alone, and nothing else the record keeps for that currency.
        for (const auto& [type, currency] : timeCurrencies) TimeCurrencies.Set(type, currency.Amount);
        for (const auto& [key, amount] : seasonCurrencies) SeasonBlockMileages.Set(key, amount);
    }
};

}
