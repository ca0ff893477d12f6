#include "Features/Collections/Rewards/CollectionGainFlow.h"

#include "Base/Records/RewardCurrencies.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/Flows.h"

namespace Nimb::Game {

Task<> CollectionGainFlow::ShowAsync(ItemUpdateCommitResult received, Vector2 place) {
    const RewardGroup rewards = received.RewardGroup;
    if (!rewards.IsSingle() || rewards.Single().Key.Type != ItemType::Currency) {
        co_return co_await _rewards.RunAsync(std::move(received), {});
    }
    const Object flow;
    const Subscription undisturbed = _interruptionLock.BeginFlowScope(flow);
    co_await _gains.RunWithTopCurrencyListAsync(_currencies, FilterOutCurrencyTypes(rewards), _popups.ExposeRoot(),
                                                rewards, place, Alignment::UpperRight);
}

}
