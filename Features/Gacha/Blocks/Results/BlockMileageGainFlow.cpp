/*
 * Plays the gain of a draw's mileage in two steps, first the machine's own part and then the
 * membership bonus. The records are taken to hold the full amount already, so the first step gets
 * a state with the bonus taken off.
 */
#include "Features/Gacha/Blocks/Results/BlockMileageGainFlow.h"

#include "Engine/Tasks/Await.h"
#include "Features/Gacha/Blocks/Results/ResultWidgets.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Rules/Payments/CurrencyState.h"
#include "Model/Records/Display/DisplayRecordValue.h"

namespace Nimb::Game {

std::shared_ptr<const CurrencyState> BlockMileageGainFlow::GetStateWithoutBonus(
    const SpecialBlockGachaResult& result) const {
    // With 130 in the records and a bonus of 30, the state says 100, and the second step leads on
    // to 130. Only the kind of mileage that the draw gave is lowered.
    auto state = std::make_shared<CurrencyState>(_wallet, _timeCurrencies, _seasonCurrencies);
    const BlockMileage bonus = result.BonusBlockMileageByMembership;
    if (result.SeasonBlockMileageKey) {
        state->SeasonBlockMileages[*result.SeasonBlockMileageKey] -= bonus.GetValue();
    } else {
        state->BlockMileage = state->BlockMileage - bonus;
    }
    return state;
}

Task<> BlockMileageGainFlow::RunAsync(SpecialBlockGachaResult result, BonusEffect bonusEffect, GainPace pace) {
    const RewardPair mileage = result.MileageRewardWithoutMembershipBonus();
    if (mileage.Amount > 0) {
        co_await _gains.RunAsync(mileage, {}, {.Pace = pace, .WalletOverride = GetStateWithoutBonus(result)});
    }
    const RewardPair bonus = result.MileageRewardByMembershipBonus();
    if (bonus.Amount == 0) co_return;
    const auto& [view, seen] = bonusEffect;
    if (view) view->LoadContents(result.SeasonBlockMileageKey, bonus.Amount);
    co_await seen;
    // The gain and the animation run side by side, and both must end before the view is hidden. Of
    // the pace only the simulation speed is passed on.
    std::vector<Task<>> ends{_gains.RunAsync(bonus, {}, {.Pace = {.SimulationSpeed = pace.SimulationSpeed}})};
    if (view) ends.push_back(view->WaitForEndAnimation());
    co_await WhenAll(std::move(ends));
    if (view) view->Owner().SetActive(false);
}

// Brings the display straight to the amount in the records, bonus included, without a gain effect.
void BlockMileageGainFlow::ShowAtOnce(const SpecialBlockGachaResult& result) {
    const auto& season = result.SeasonBlockMileageKey;
    if (season) {
        _display.SetSeasonCurrency(*season, _seasonCurrencies[*season]);
    } else {
        _display.SetBlockMileage(_wallet.BlockMileage);
    }
}

}
