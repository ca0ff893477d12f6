/*
 * Builds the play map requests of MultiPlayApi and turns their responses into transactions for the
 * local model. A method fills a protobuf message, or passes an empty one, and hands it to Send or
 * TrySend with the matching rpc. TrySend is used where the call has an error type of its own.
 * Calls that only read pass no callback, while calls that change something pass one that builds a
 * Transaction. The callback may take the response and the request time, the response alone, or
 * nothing, depending on what its commands need.
 */
#include "Model/Transactions/Commands/PlayMapCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/Conversions.h"
#include "Protocol/PlayMaps.h"
#include "Protocol/Services/WorldService.pb.h"

// The maps.
namespace Nimb::Network {

namespace {

// TRequest can't be deduced from the argument, so callers must name it. It fits generated messages
// that have a playmapguid text field; others fail to compile. Further fields can be set on the
// returned message, as CreateSave does.
template <class TRequest>
TRequest RequestForMap(PlayMapGuid playMapGuid) {
    TRequest request;
    request.set_playmapguid(playMapGuid.ToString());
    return request;
}

// Copies only what the save really holds. With no Rules, no Thumbnail and an empty Name, the
// request carries just the guid, the village flag and the description.
Protocol::ProtoTemporarySaveMultiModePlayMapReq CreateSave(const PlayMapSave& save) {
    auto request = RequestForMap<Protocol::ProtoTemporarySaveMultiModePlayMapReq>(save.PlayMapGuid);
    request.set_usecurrentvillageinfo(save.UseCurrentVillageInfo);
    // The test has to come before mutable_playmaprule(), because that call alone marks the rule as
    // present, even if nothing is then written to it.
    if (save.Rules) *request.mutable_playmaprule() = Protocol::ToProto(*save.Rules);
    if (save.Thumbnail) request.set_playmapimagebytes(*save.Thumbnail);
    // An empty name leaves the field untouched, whereas the description below is written even when
    // it is empty.
    if (!save.Name.empty()) request.set_mapname(save.Name);
    request.set_mapdescription(save.Description);
    return request;
}

}

// The packed map is sent as the rule, next to the place it came from. The callback then works from
// the map info in the response rather than from the packed map that was passed in.
Task<CreateMultiModePlayMapApiResult> MultiPlayApi::CreateMultiModePlayMapAsync(PlayMapPacked playMap,
                                                                                PlayMapCreateSourceInfo source) {
    Protocol::ProtoCreateMultiModePlayMapReq request;
    *request.mutable_playmaprule() = Protocol::ToProto(playMap);
    request.set_playmapsource(Protocol::ToProto(source.Source));
    request.set_playmapsourcedetail(source.SourceDetail);
    return Send(*_sender, Rpcs::CreateMultiModePlayMap, request,
                [](const Protocol::ProtoCreateMultiModePlayMapRes& response, UtcTime requestTime) {
                    CommandList commands;
                    // Reading an unset submessage gives a default instance in protobuf, so without
                    // this test a blank map would be created in the model.
                    if (response.has_newplaymapinfo()) commands.Add<CreatePlayMapCommand>(response.newplaymapinfo());
                    // The item changes are added whether or not the response holds a map.
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::None, requestTime);
                    return Transaction(TransactionType::CreatePlayMap, std::move(commands));
                });
}

// There is no callback, so no transaction is built here and the caller works with the response
// itself.
IMultiPlayApi::Answer<Protocol::ProtoGetMultiModePlayMyMapListRes> MultiPlayApi::GetMultiModePlayMyMapListAsync() {
    return Send(*_sender, Rpcs::GetMultiModePlayMyMapList, {});
}

IMultiPlayApi::Answer<Protocol::ProtoGetMultiModeUserPlayMapInfoRes> MultiPlayApi::GetMultiModeUserPlayMapInfoAsync() {
    return Send(*_sender, Rpcs::GetMultiModeUserPlayMapInfo, {});
}

// The slot command takes nothing from the response. The item changes that come with the purchase
// are read from it by AddItemUpdate, and both travel in one transaction.
Task<BuyMultiModePlayMapSlotApiResult> MultiPlayApi::BuyMultiModePlayMapSlotAsync() {
    return Send(*_sender, Rpcs::BuyMultiModePlayMapSlot, {},
                [](const Protocol::ProtoBuyMultiModePlayMapSlotRes& response, UtcTime requestTime) {
                    CommandList commands;
                    commands.Add<IncreasePlayMapUnlockSlotCountCommand>();
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
                    return Transaction(TransactionType::BuyPlayMapSlot, std::move(commands));
                });
}

IMultiPlayApi::Answer<Protocol::ProtoGetMyMultiModePlayMapDetailInfoRes>
MultiPlayApi::GetMyMultiModePlayMapDetailInfoAsync(PlayMapGuid playMapGuid) {
    return Send(*_sender, Rpcs::GetMyMultiModePlayMapDetailInfo,
                RequestForMap<Protocol::ProtoGetMyMultiModePlayMapDetailInfoReq>(playMapGuid));
}

// The response can arrive and still refuse the texts, so the callback looks at the validation
// results before it touches the model.
Task<TemporarySaveMultiModePlayMapApiResult> MultiPlayApi::TemporarySaveMultiModePlayMapAsync(PlayMapSave save) {
    return Send(*_sender, Rpcs::TemporarySaveMultiModePlayMap, CreateSave(save),
                [](const Protocol::ProtoTemporarySaveMultiModePlayMapRes& response) {
                    // Both texts must pass. A valid name with an invalid description gives false,
                    // and the stored map is left as it was.
                    const bool isAccepted =
                        response.namevalidationresult().isvalid() && response.descriptionvalidationresult().isvalid();
                    // The default Transaction has no commands, so a refused save, or a response
                    // without map info, updates nothing.
                    if (!isAccepted || !response.has_newplaymapinfo()) return Transaction();
                    // The map is updated from the server's answer, not from the save that was
                    // sent.
                    return Transaction::Of<UpdatePlayMapCommand>(TransactionType::TemporarySavePlayMap,
                                                                 response.newplaymapinfo());
                });
}

// The guid is captured by value because the callback needs it once the response is there, when
// this method's parameters may be gone. The response itself is not read.
Task<PublishMultiModePlayMapApiResult> MultiPlayApi::PublishMultiModePlayMapAsync(PlayMapGuid playMapGuid) {
    return Send(*_sender, Rpcs::PublishMultiModePlayMap,
                RequestForMap<Protocol::ProtoPublishMultiModePlayMapReq>(playMapGuid),
                [playMapGuid](const Protocol::ProtoPublishMultiModePlayMapRes&, UtcTime requestTime) {
                    CommandList commands;
                    commands.Add<PublishPlayMapCommand>(playMapGuid);
                    // The published time is the request time handed to the callback, since no time
                    // is taken from the response.
                    commands.Add<UpdatePlayMapPublishedTimeCommand>(playMapGuid, requestTime);
                    return Transaction(TransactionType::PublishPlayMap, std::move(commands));
                });
}

// The callback takes no arguments, as the captured guid is all that the delete command needs.
Task<DeleteMultiModePlayMapApiResult> MultiPlayApi::DeleteMultiModePlayMapAsync(PlayMapGuid playMapGuid) {
    return Send(
        *_sender, Rpcs::DeleteMultiModePlayMap, RequestForMap<Protocol::ProtoDeleteMultiModePlayMapReq>(playMapGuid),
        [playMapGuid] { return Transaction::Of<DeletePlayMapCommand>(TransactionType::DeletePlayMap, playMapGuid); });
}

// The transaction has a type but an empty command list: it marks that a favorite was added without
// changing model data through a command.
Task<AddMultiModePlayMapFavoriteApiResult> MultiPlayApi::AddMultiModePlayMapFavoriteAsync(PlayMapGuid playMapGuid) {
    return TrySend<AddMultiModePlayMapFavoriteError>(
        *_sender, Rpcs::AddMultiModePlayMapFavorite,
        RequestForMap<Protocol::ProtoAddMultiModePlayMapFavoriteReq>(playMapGuid),
        [] { return Transaction(TransactionType::AddFavoritePlayMap, {}); });
}

// Mirrors AddMultiModePlayMapFavoriteAsync, with a type and no commands. Mind the request type,
// whose name lacks the "Mode" that the rpc and the error type have.
Task<DeleteMultiModePlayMapFavoriteApiResult> MultiPlayApi::DeleteMultiModePlayMapFavoriteAsync(
    PlayMapGuid playMapGuid) {
    return TrySend<DeleteMultiModePlayMapFavoriteError>(
        *_sender, Rpcs::DeleteMultiModePlayMapFavorite,
        RequestForMap<Protocol::ProtoDeleteMultiPlayMapFavoriteReq>(playMapGuid),
        [] { return Transaction(TransactionType::DeleteFavoritePlayMap, {}); });
}

IMultiPlayApi::Answer<Protocol::ProtoGetMultiPlayMapFavoriteInfosRes>
MultiPlayApi::GetMultiModePlayMapFavoriteInfosAsync() {
    return Send(*_sender, Rpcs::GetMultiModePlayMapFavoriteInfos, {});
}

// The guids are sent in the given order and duplicates are kept. An empty vector still sends a
// request, with an empty list.
IMultiPlayApi::Answer<Protocol::ProtoGetMultiModePlayMapInfoListByGuidRes>
MultiPlayApi::GetMultiModePlayMapInfoListByGuidAsync(std::vector<PlayMapGuid> mapGuids) {
    Protocol::ProtoGetMultiModePlayMapInfoListByGuidReq request;
    for (const PlayMapGuid& guid : mapGuids) request.add_mapguidlist(guid.ToString());
    return Send(*_sender, Rpcs::GetMultiModePlayMapInfoListByGuid, request);
}

// Serves both directions: isLike goes into the request and into the command, so the server and the
// model are given the same value. With false the transaction type is still LikePlayMap, so only
// the command's argument tells the two apart.
Task<ReviewMultiModePlayMapApiResult> MultiPlayApi::ReviewMultiModePlayMapAsync(PlayMapGuid playMapGuid, bool isLike) {
    auto request = RequestForMap<Protocol::ProtoReviewMultiModePlayMapReq>(playMapGuid);
    request.set_islike(isLike);
    return TrySend<ReviewMultiModePlayMapError>(*_sender, Rpcs::ReviewMultiModePlayMap, request, [playMapGuid, isLike] {
        return Transaction::Of<LikePlayMapCommand>(TransactionType::LikePlayMap, playMapGuid, isLike);
    });
}

IMultiPlayApi::Answer<Protocol::ProtoGetMultiModeRecommendPlayMapListRes>
MultiPlayApi::GetMultiModeRecommendPlayMapListAsync() {
    return Send(*_sender, Rpcs::GetMultiModeRecommendPlayMapList, {});
}

// The keyword is passed on as it is, with no trimming and no test for an empty one.
IMultiPlayApi::Answer<Protocol::ProtoSearchMultiModePlayMapRes> MultiPlayApi::SearchMultiModePlayMapAsync(
    std::string searchKeyword) {
    Protocol::ProtoSearchMultiModePlayMapReq request;
    request.set_keyword(searchKeyword);
    return Send(*_sender, Rpcs::SearchMultiModePlayMap, request);
}

}
