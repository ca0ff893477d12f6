/*
 * Turns calls about blueprints into server requests and, where an answer changes the player's
 * state, into transactions. A method fills its request, by hand or through the templates below,
 * and gives it to a send helper together with the inherited sender. Plain queries return the
 * response as it is. Claiming rewards, browsing the magazine, deleting, liking and renaming also
 * pass a lambda that makes a Transaction of commands once the answer is there. The methods keep no
 * state between calls.
 */
#include "Network/World/BlueprintApi.h"

#include "Model/Records/Blueprints/BlueprintTypes.h"
#include "Model/Records/Wire/Blueprints.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/CreatorCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/UpdateResourceCommandUtils.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

// Works for request types with a single blueprintguidbytes field; others fail to compile. The
// caller may go on filling the returned request, as ReceiveBlueprintRewardAsync does with the
// reward type.
template <class TRequest>
TRequest RequestForBlueprint(BlueprintGuid guid) {
    TRequest request;
    request.set_blueprintguidbytes(guid.ToByteString());
    return request;
}

// Keeps the order and the duplicates of the list. An empty list gives a request without GUIDs,
// which the callers here still send.
template <class TRequest>
TRequest RequestForBlueprints(const std::vector<BlueprintGuid>& guids) {
    TRequest request;
    for (const BlueprintGuid& guid : guids) request.add_blueprintguidbyteslist(guid.ToByteString());
    return request;
}

// Shared by both ways of claiming, since their answers have the same two fields. The amounts are
// the final ones from the server, so nothing is added up here.
template <class TResponse>
Transaction CreateRewarded(const TResponse& response) {
    CommandList commands;
    commands.Add<UpdateCreatorExpCommand>(CreatorExp(response.finalcreatoraccumulatedexp()));
    // Without credit in the answer no resource command is made. Reading the absent field would
    // give its default message and not the player's balance.
    if (response.has_finalcreatorcredit()) {
        UpdateResourceCommandUtils::AppendCommands(commands, CurrencyType::CreatorCredit, response.finalcreatorcredit(),
                                                   true);
    }
    return Transaction(TransactionType::ReceiveBlueprintSellReward, std::move(commands));
}

}

IBlueprintApi::Answer<Protocol::ProtoGetBlueprintBuyerListRes> BlueprintApi::GetBlueprintBuyerListAsync(
    BlueprintGuid guid) {
    return Send(*_sender, Rpcs::GetBlueprintBuyerList,
                RequestForBlueprint<Protocol::ProtoGetBlueprintBuyerListReq>(guid));
}

// Goes through the indirect helper and makes no transaction, so the answer only informs the
// caller.
Task<IsExistReceivableBlueprintRewardIndirectApiResult> BlueprintApi::IsExistReceivableBlueprintRewardIndirectAsync() {
    return TrySendIndirect(*_sender, Rpcs::IsExistReceivableBlueprintReward, {});
}

IBlueprintApi::Answer<Protocol::ProtoGetReceivableBlueprintRewardListRes>
BlueprintApi::GetReceivableBlueprintRewardListAsync() {
    return Send(*_sender, Rpcs::GetReceivableBlueprintRewardList, {});
}

Task<ReceiveBlueprintRewardApiResult> BlueprintApi::ReceiveBlueprintRewardAsync(BlueprintRewardType type,
                                                                                BlueprintGuid guid) {
    auto request = RequestForBlueprint<Protocol::ProtoReceiveBlueprintRewardReq>(guid);
    request.set_rewardtype(Marshal(type));
    // CreateRewarded is a template, so the lambda is what fixes the response type.
    return Send(*_sender, Rpcs::ReceiveBlueprintReward, request,
                [](const Protocol::ProtoReceiveBlueprintRewardRes& response) { return CreateRewarded(response); });
}

// Takes no GUID, yet ends in the same transaction type as a single claim, so the type does not
// tell the two apart.
Task<ReceiveAllBlueprintRewardApiResult> BlueprintApi::ReceiveAllBlueprintRewardAsync() {
    return Send(*_sender, Rpcs::ReceiveAllBlueprintReward, {},
                [](const Protocol::ProtoReceiveAllBlueprintRewardRes& response) { return CreateRewarded(response); });
}

Task<GetBlueprintMagazineListApiResult> BlueprintApi::GetBlueprintMagazineListAsync(
    Protocol::ProtoBlueprintReferrer referrer, int rowCount, std::string lastOrderId) {
    Protocol::ProtoGetBlueprintRankListReq2 request;
    request.set_blueprintreferrer(referrer);
    request.set_rowcount(rowCount);
    request.set_lastorderid(lastOrderId);
    return TrySend<GetBlueprintMagazineListError>(*_sender, Rpcs::GetBlueprintMagazineList2, request,
                                                  [](const Protocol::ProtoGetBlueprintRankListRes2& response) {
                                                      // The rank entries of the page also go into a
                                                      // command, so fetching a page changes the model
                                                      // besides returning the list.
                                                      return Transaction::Of<AddStructureModelRecordCommand>(
                                                          TransactionType::BlueprintMagazineList,
                                                          response.rankinfolist());
                                                  });
}

IBlueprintApi::Answer<Protocol::ProtoGetOnSaleBlueprintInfoListByOwnerRes>
BlueprintApi::GetOnSaleBlueprintInfoListByOwnerAsync(Mid ownerMid, BlueprintGuid cursor, int rowCount) {
    Protocol::ProtoGetOnSaleBlueprintInfoListByOwnerReq request;
    request.set_ownermid(ownerMid.ToString());
    // The cursor is written in any case, the nil GUID included; the first page has no request form
    // of its own.
    request.set_cursorblueprintguidbytes(cursor.ToByteString());
    request.set_limit(rowCount);
    return Send(*_sender, Rpcs::GetOnSaleBlueprintInfoListByOwner, request);
}

IBlueprintApi::Answer<Protocol::ProtoGetBlueprintInfoListByGuidRes> BlueprintApi::GetBlueprintInfoListByGuidAsync(
    std::vector<BlueprintGuid> guids) {
    return Send(*_sender, Rpcs::GetBlueprintInfoListByGuid,
                RequestForBlueprints<Protocol::ProtoGetBlueprintInfoListByGuidReq>(guids));
}

IBlueprintApi::Answer<Protocol::ProtoGetTotalBlueprintItemListRes> BlueprintApi::GetTotalBlueprintItemListAsync() {
    return Send(*_sender, Rpcs::GetTotalBlueprintItemList, {});
}

IBlueprintApi::Answer<Protocol::ProtoGetSaleBlueprintListRes> BlueprintApi::GetSaleBlueprintList2Async(Mid mid) {
    Protocol::ProtoGetSaleBlueprintListReq request;
    request.set_targetmid(mid.ToString());
    return Send(*_sender, Rpcs::GetSaleBlueprintList2, request);
}

Task<DeleteBlueprintFromSaleListApiResult> BlueprintApi::DeleteBlueprintFromSaleListAsync(
    std::vector<BlueprintGuid> guids) {
    // The answer is empty, so the transaction has to be made from the GUIDs that were asked for.
    // The lambda copies them because the parameter ends with this method, while the answer is
    // still awaited.
    return TrySend<DeleteBlueprintFromSaleListError>(
        *_sender, Rpcs::DeleteBlueprintFromSaleList,
        RequestForBlueprints<Protocol::ProtoDeleteBlueprintFromSaleListReq>(guids), [guids] {
            return Transaction::Of<DeletePublishedBlueprintCommand>(TransactionType::DeletePublishedBlueprint, guids);
        });
}

Task<LikeBlueprintApiResult> BlueprintApi::LikeBlueprintAsync(BlueprintGuid guid, CategoryKey categoryKey) {
    auto request = RequestForBlueprint<Protocol::ProtoLikeBlueprintReq>(guid);
    // Without a category the field stays unset, and the achievement command below gets an empty
    // sub key.
    if (categoryKey) request.set_blueprintmagazinecategory(categoryKey->ToString());
    return TrySend<LikeBlueprintError>(
        *_sender, Rpcs::LikeBlueprint, request, [guid, categoryKey](const Protocol::Empty&, UtcTime requestTime) {
            std::optional<AccumulatedPropertySubKey> subKey;
            if (categoryKey) subKey = AccumulatedPropertySubKey(categoryKey->ToString());
            // One like counts towards the collection, the accumulated total, the events and the
            // achievements, each with its own play event type. All of it goes into one transaction
            // with the like itself, and only the achievement command takes the request time.
            CommandList commands;
            commands.Add<LikeBlueprintCommand>(guid);
            commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::BlueprintLikeCount);
            commands.Add<IncreaseAccumulatedCountCommand>(PlayEventType::SendBlueprintLikeCount);
            commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_SendBlueprintLikeCount);
            commands.Add<IncreaseAchievementCollectingCountCommand>(
                requestTime, PlayEventType::Achievement_SendBlueprintLikeMagazineCategoryKey, subKey);
            return Transaction(TransactionType::LikeBlueprint, std::move(commands));
        });
}

IBlueprintApi::Answer<Protocol::ProtoRefreshSaleBlueprintListRes> BlueprintApi::RefreshSaleBlueprintListAsync(
    UtcTime lastRequestTime) {
    Protocol::ProtoRefreshSaleBlueprintListReq request;
    // The time comes from the caller; nothing here remembers when the list was last refreshed.
    request.set_lastrequnixtime(lastRequestTime.GetValue());
    return Send(*_sender, Rpcs::RefreshSaleBlueprintList, request);
}

Task<UpdateBlueprintNameApiResult> BlueprintApi::UpdateBlueprintNameAsync(BlueprintGuid guid, std::string name) {
    auto request = RequestForBlueprint<Protocol::ProtoUpdateBlueprintNameReq>(guid);
    request.set_newblueprintname(name);
    return Send(*_sender, Rpcs::UpdateBlueprintName, request,
                [guid, name](const Protocol::ProtoUpdateBlueprintNameRes& response, UtcTime requestTime) {
                    CommandList commands;
                    // The call can succeed and still carry a refusal. The transaction then has no
                    // commands, so neither the name nor the items change.
                    if (response.namevalidationresult().isvalid()) {
                        commands.Add<UpdateBlueprintNameCommand>(guid, name);
                        AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
                    }
                    return Transaction(TransactionType::UpdateBlueprintName, std::move(commands));
                });
}

}
