/*
 * Fetches what the player finds on a tour and brings the local records up to date with the
 * answers. The processor starts a request and passes it to a free coroutine, which commits the
 * answer, marks the find in the tour record and then counts the tour if that was the last one. The
 * variant for tours without a server makes up its results and changes no record.
 */
#include "Features/CityTour/Finds/CityTourApiProcessor.h"

#include "Base/Records/RewardGroup.h"
#include "Engine/Tasks/Await.h"
#include "Features/CityTour/Finds/CityTourModeInputModel.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CityTourApi.h"
#include "Network/Player/PipoApi.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

namespace {

// By whatever was found last. Whoever leaves earlier has it counted by the answer to that.
void CountIfComplete(Transactor& transactor, const CityTourRecord& tour, TransactionType type) {
    // Reads the record as it is now, so the caller has to mark the new find first. Otherwise the
    // last find would not count as completing the tour.
    if (!tour.ReceivedAllReward()) return;
    CommandList commands;
    commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::CityTourComplete);
    commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_CityTourComplete);
    TransactorUtils::Commit(transactor, Transaction(type, std::move(commands)));
}

// These two go on when the tour ends before the answer is there.
Task<ItemUpdateCommitResult> ReceiveBoxAsync(Task<Network::ReceiveCityTourRewardApiResult> request,
                                             Transactor& transactor, std::shared_ptr<CityTourRecord> tour,
                                             CityTourRewardTier tier) {
    // If the request or the commit throws, the lines below are skipped: the box stays unreceived
    // in the record and nothing is counted.
    const auto [answer, commits] = co_await CommitAsync(transactor, std::move(request));
    tour->ReceiveReward(tier);
    CountIfComplete(transactor, *tour, TransactionType::ReceiveCityTourReward);
    co_return ItemUpdateCommitResult(RewardGroup::Parse(answer.Response->decidedrewardsjsonstr()), commits);
}

Task<ItemUpdateCommitResult> ReceivePipoAsync(Task<Network::ReceiveCityTourPickUpPipoApiResult> request,
                                              Transactor& transactor, std::shared_ptr<CityTourRecord> tour) {
    const auto [answer, commits] = co_await CommitAsync(transactor, std::move(request));
    tour->PerkPipoStatus = CityTourPerkPipoStatus::Done;
    CountIfComplete(transactor, *tour, TransactionType::ReceiveCityTourPickupPipo);
    co_return ItemUpdateCommitResult(answer.Response->rewardsresult(), commits);
}

}

// Shares ownership of the tour record instead of keeping the input model, so the record lives as
// long as the processor or a pending request needs it.
CityTourApiProcessor::CityTourApiProcessor(Network::IPipoApi& pipoApi, Network::ICityTourApi& cityTourApi,
                                           Transactor& transactor, const CityTourModeInputModel& tour)
    : _pipoApi(pipoApi), _cityTourApi(cityTourApi), _transactor(transactor), _cityTourRecord(tour.CityTourRecord) {}

Task<ItemUpdateCommitResult> CityTourApiProcessor::ReceiveCityTourRewardAsync(CityTourRewardTier tier) {
    // The coroutine gets its own shared pointer and does not use this processor, which may go
    // first. The transactor is passed by reference and has to outlive the request.
    return ReceiveBoxAsync(_cityTourApi.ReceiveCityTourRewardAsync(tier), _transactor, _cityTourRecord, tier);
}

Task<ItemUpdateCommitResult> CityTourApiProcessor::ReceiveCityTourPickUpPipoAsync() {
    return ReceivePipoAsync(_cityTourApi.ReceiveCityTourPickUpPipoAsync(), _transactor, _cityTourRecord);
}

Task<> CityTourApiProcessor::AddHaveMetPipoAsync(PerkKey perkKey) {
    // Drops the result of the commit, as callers only need to know when it is over. The tour
    // record is not touched here.
    return WaitForEnd(CommitAsync(_transactor, _pipoApi.AddHaveMetPerkPipoAsync(perkKey)));
}

Task<ItemUpdateCommitResult> EmptyCityTourApiProcessor::ReceiveCityTourRewardAsync(CityTourRewardTier) {
    ItemUpdateCommitResult found;
    // The tier is ignored and no request is made, so the task is complete on return.
    found.RewardGroup = RewardGroup(ItemCurrencyType::Crystal, 999);
    return Task<ItemUpdateCommitResult>::FromResult(std::move(found));
}

Task<ItemUpdateCommitResult> EmptyCityTourApiProcessor::ReceiveCityTourPickUpPipoAsync() {
    return Task<ItemUpdateCommitResult>::FromResult({});
}

}
