#pragma once

#include "Base/Records/KeyAndAmount.h"
#include "Base/Records/Price.h"
#include "Game/Rules/Payments/RewardReceiveCapChecker.h"
#include "Model/Records/Currencies/WalletRecord.h"

namespace Nimb::Game {

// Whether the player has enough, asked before anything is paid.
class EnoughChecker : public Object {
public:
    EnoughChecker(const WalletRecord& wallet, const SeasonCurrencyRecordSet& seasonCurrencies,
                  const RewardReceiveCapChecker& rewardReceiveCapChecker, const TimeCurrencyRecord& timeCurrencies,
                  const FunctionalItemInventory& functionalItems)
        : _wallet(wallet),
          _seasonCurrencies(seasonCurrencies),
          _rewardReceiveCapChecker(rewardReceiveCapChecker),
          _timeCurrencies(timeCurrencies),
          _functionalItems(functionalItems) {}

    template <ICountsCurrency Currency>
    bool Check(Currency needAmount) const {
        return WalletRecordUtils::CheckPrice(_wallet, needAmount);
    }
    bool Check(SeasonCurrencyKey key, int amount) const { return Owned(key) >= amount; }
    // Without what has come back since the last update.
    bool Check(TimeCurrencyType type, int amount) const { return Owned(type) >= amount; }
    bool Check(FunctionalItemKey key, int amount) const { return Owned(key) >= amount; }
    // Throws an ArgumentOutOfRangeException for a currency that no price is in.
    bool Check(const CurrencyKeyAndAmount& price) const;
    bool Check(const Price& price) const { return GetInsufficient(price) == 0; }
    // How much is missing. Throws what WalletRecordUtils throws for a price that nobody can pay.
    std::int64_t GetInsufficient(const Price& price) const;
    template <ICountsCurrency Currency>
    Currency GetInsufficient(Currency needAmount) const {
        return WalletRecordUtils::GetInsufficientPrice(_wallet, needAmount);
    }

    CannotReceiveRewardReason CanReceiveReward(const RewardGroup& rewards) const {
        return _rewardReceiveCapChecker.CanReceiveReward(rewards);
    }

private:
    std::int64_t Owned(SeasonCurrencyKey key) const;
    std::int64_t Owned(TimeCurrencyType type) const;
    std::int64_t Owned(FunctionalItemKey key) const;

    const WalletRecord& _wallet;
    const SeasonCurrencyRecordSet& _seasonCurrencies;
    const RewardReceiveCapChecker& _rewardReceiveCapChecker;
    const TimeCurrencyRecord& _timeCurrencies;
    const FunctionalItemInventory& _functionalItems;
};

}
