#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaResult.h"
#include "Features/Gacha/Fwd.h"
#include "Game/Gains/GainEffectPlayer.h"

namespace Nimb::Game {

class UIMembershipBonusBlockMileageEffectPresenter;

// Lets the mileage of a draw fly into the purse: what the machine gives, and then what a membership adds. It goes on
// when the result is closed.
class BlockMileageGainFlow : public Object {
public:
    BlockMileageGainFlow(GainFlow& gains, DisplayRecordValue& display, const WalletRecord& wallet,
                         const TimeCurrencyRecord& timeCurrencies, const SeasonCurrencyRecordSet& seasonCurrencies)
        : _gains(gains),
          _display(display),
          _wallet(wallet),
          _timeCurrencies(timeCurrencies),
          _seasonCurrencies(seasonCurrencies) {}

    // What tells of a membership, and until when that keeps its mileage.
    struct BonusEffect {
        Handle<UIMembershipBonusBlockMileageEffectPresenter> View;
        Task<> Seen;
    };
    Task<> RunAsync(SpecialBlockGachaResult result, BonusEffect bonusEffect, GainPace pace);
    // For players who leave before.
    void ShowAtOnce(const SpecialBlockGachaResult& result);

private:
    std::shared_ptr<const CurrencyState> GetStateWithoutBonus(const SpecialBlockGachaResult& result) const;

    GainFlow& _gains;
    DisplayRecordValue& _display;
    const WalletRecord& _wallet;
    const TimeCurrencyRecord& _timeCurrencies;
    const SeasonCurrencyRecordSet& _seasonCurrencies;
};

}
