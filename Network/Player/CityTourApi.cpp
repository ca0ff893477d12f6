/*
 * Runs a city tour from the list of hosts through start, rewards and pick-up to its end, with one
 * request for each step. Replies become transactions, and those with more to do are built by the
 * free functions at the top, which append to one shared command list. Payments take two steps:
 * AddPaidItem sets the new amount and returns what was paid, then CountPaidItems feeds that to the
 * spending counters. The state of an entry is changed by the host's Mid, which callbacks capture
 * from the arguments.
 */
#include "Network/Player/CityTourApi.h"

#include "Base/Records/RewardGroup.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/Commands/CityCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Network {

namespace {

Transaction CreateEntries(const UpdateCityTourEntryListCommand::Message& response) {
    CommandList commands;
    // Zero is also what protobuf returns for a number that was not set. The reset day is then left
    // as it is, and only the entry list is updated.
    if (response->lastresetunixtimemillisec() != 0) {
        commands.Add<UpdateCityTourResetDayCommand>(UtcTime(response->lastresetunixtimemillisec()));
    }
    commands.Add<UpdateCityTourEntryListCommand>(response);
    return Transaction(TransactionType::GetCityTourRecommendList, std::move(commands));
}

// What the tour cost, in tickets or in what Pipos like.
template <class TResponse>
ProtoList<Protocol::ProtoItemInventoryUpdateInfo> AddPaidItem(CommandList& commands, const TResponse& response) {
    // Holds one item at most and stays empty when the reply has no payment, so a free step adds no
    // amount command.
    ProtoList<Protocol::ProtoItemInventoryUpdateInfo> items;
    if (!response.has_functionalitemupdateresults()) return items;
    // Add puts a blank element into the list, the assignment fills it from the reply, and item
    // refers to that element, so the returned list and the command below use the same data.
    const auto& item = *items.Add() = response.functionalitemupdateresults();
    // Takes the final amount from the reply as it stands; nothing is subtracted here.
    commands.Add<UpdateFunctionalItemAmountCommand>(FunctionalItemKey(item.itemkey()), item.finalamount());
    return items;
}

// Kept apart from AddPaidItem so that a caller can put other commands between the new amount and
// the counters, as StartCityTourAsync does with the entry state.
void CountPaidItems(CommandList& commands, const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& items) {
    IncreaseCollectingSpendFunctionalItemCommand::Appends(commands, items);
    IncreaseEventCollectingSpendFunctionalItemCommand::Appends(commands, items);
}

// A currency moves one event counter, a functional item moves a collecting and an event counter,
// and a reward of another kind adds no command here.
void CountReward(CommandList& commands, const RewardPair& reward) {
    if (const auto currency = reward.Key.TryCast<ItemCurrencyType>()) {
        commands.Add<IncreaseEventCollectingGetCurrencyCommand>(*currency, reward.Amount);
    } else if (const auto item = reward.Key.TryCast<FunctionalItemKey>()) {
        commands.Add<IncreaseCollectingFunctionalItemCommand>(*item, reward.Amount);
        commands.Add<IncreaseEventCollectingGetFunctionalItemCommand>(*item, reward.Amount);
    }
}

// The rewards come as JSON text and are parsed once, then used both for the grant and for the
// counters. With one currency and one functional item the list gets eight commands: one to
// receive, one for the currency, two for the item and four for the box.
Transaction CreateReward(const Protocol::ProtoReceiveCityTourRewardRes& response) {
    const RewardGroup rewards = RewardGroup::Parse(response.decidedrewardsjsonstr());
    CommandList commands;
    commands.Add<ReceiveRewardCommand>(rewards);
    for (const RewardPair& reward : rewards) CountReward(commands, reward);
    // The box counts once however many rewards it held. With no rewards it does not count at all,
    // though ReceiveRewardCommand is still added with the empty group.
    if (!rewards.IsEmpty()) {
        commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::GetCityTourBox);
        commands.Add<IncreaseAccumulatedCountCommand>(PlayEventType::GetCityTourBoxCount);
        commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::Home_GetCityTourBoxCount);
        commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_GetCityTourBoxCount);
    }
    return Transaction(TransactionType::ReceiveCityTourReward, std::move(commands));
}

Transaction CreatePickUp(const Protocol::ProtoReceiveCityTourPickUpPipoRes& response, UtcTime requestTime) {
    CommandList commands;
    ItemUpdateResultUtils::ParseAndAppendCommands(response.rewardsresult(), commands, FireUIChangeSignalFlag::None,
                                                  requestTime);
    // Comes after the rewards, so if the same item was both won and paid, the amount from the
    // payment is the later command in the list.
    const auto paid = AddPaidItem(commands, response);
    commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::GetCityTourPerkPipo);
    commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_GetCityTourPerkPipo);
    CountPaidItems(commands, paid);
    // The buff is optional in the reply; without this check a default message would be activated.
    if (response.has_villagebuffresult()) commands.Add<ActivateVillageBuffCommand>(response.villagebuffresult());
    return Transaction(TransactionType::ReceiveCityTourPickupPipo, std::move(commands));
}

}

Task<GetCityTourRecommendListApiResult> CityTourApi::GetCityTourRecommendListAsync(bool needReset) {
    Protocol::ProtoGetCityTourRecommendListReq request;
    request.set_needreset(needReset);
    return TrySend<GetCityTourRecommendListError>(*_sender, Rpcs::GetCityTourRecommendList, request, CreateEntries);
}

Task<DiscardCityTourApiResult> CityTourApi::DiscardCityTourAsync(Mid hostMid) {
    return Send(*_sender, Rpcs::DiscardCityTour, {}, [hostMid] {
        CommandList commands;
        commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::CityTourComplete);
        commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_CityTourComplete);
        // A discarded tour ends in the same Completed state as one whose reward history was
        // fetched; the two counters above are added on this path only.
        commands.Add<UpdateCityTourEntryStateCommand>(hostMid, CityTourState::Completed);
        return Transaction(TransactionType::DiscardCityTour, std::move(commands));
    });
}

Task<StartCityTourApiResult> CityTourApi::StartCityTourAsync(Mid hostMid, int limitRewardCount) {
    Protocol::ProtoStartCityTourReq request;
    request.set_hostmid(hostMid.ToString());
    request.set_limitrewardcount(limitRewardCount);
    // The host is captured because the entry is found by the Mid that was asked for, not by a
    // field of the reply.
    return Send(*_sender, Rpcs::StartCityTour, request, [hostMid](const Protocol::ProtoStartCityTourRes& response) {
        CommandList commands;
        const auto paid = AddPaidItem(commands, response);
        commands.Add<UpdateCityTourEntryStateCommand>(hostMid, CityTourState::Started);
        CountPaidItems(commands, paid);
        return Transaction(TransactionType::StartCityTour, std::move(commands));
    });
}

Task<ReceiveCityTourRewardApiResult> CityTourApi::ReceiveCityTourRewardAsync(CityTourRewardTier tier) {
    Protocol::ProtoReceiveCityTourRewardReq request;
    request.set_tier(Marshal(tier));
    // Being a coroutine, this keeps request in its own frame until the awaited send is done.
    co_return co_await Send(*_sender, Rpcs::ReceiveCityTourReward, request, CreateReward);
}

Task<GetCityTourRewardHistoryApiResult> CityTourApi::GetCityTourRewardHistoryAsync(Mid hostMid) {
    // The history itself is not read here. Its arrival marks the host's entry as Completed, and
    // callers get the history through the result.
    return Send(*_sender, Rpcs::GetCityTourRewardHistory, {}, [hostMid] {
        return Transaction::Of<UpdateCityTourEntryStateCommand>(TransactionType::GetCityTourRewardHistory, hostMid,
                                                                CityTourState::Completed);
    });
}

Task<ReceiveCityTourPickUpPipoApiResult> CityTourApi::ReceiveCityTourPickUpPipoAsync() {
    return Send(*_sender, Rpcs::ReceiveCityTourPickUpPipo, {}, CreatePickUp);
}

}
