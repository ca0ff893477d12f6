/*
 * Waits for a claim and then shows its rewards, either flying from a place on screen or through
 * the general reward flow.
 */
#include "Features/Collections/Rewards/CollectionGainFlow.h"

#include <algorithm>

#include "Base/Records/RewardCurrencies.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/Flows.h"

namespace Nimb::Game {

Task<> CollectionGainFlow::ShowAsync(Task<ItemUpdateCommitResult> receiving, std::optional<Vector2> place) {
    ItemUpdateCommitResult received = co_await receiving;
    const RewardGroup rewards = received.RewardGroup;
    // True for an empty group as well, since all_of finds nothing against it.
    const bool canFly =
        std::ranges::all_of(rewards, [](const RewardPair& reward) { return reward.Key.Type == ItemType::Currency; });
    // One reward that is not a currency sends the whole group this way.
    if (!place || !canFly) co_return co_await _rewards.RunAsync(std::move(received), {});
    // Declared before the scope that uses it, so it is destroyed after it.
    const Object flow;
    const Subscription undisturbed = _interruptionLock.BeginFlowScope(flow);
    co_await _gains.RunWithTopCurrencyListAsync(_currencies, FilterOutCurrencyTypes(rewards), _popups.ExposeRoot(),
                                                rewards, *place, Alignment::UpperRight);
}

}
