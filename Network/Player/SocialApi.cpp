/*
 * Carries the social calls between players: following, visiting, liking, logs, gifts and
 * invitations. Calls that change something, or whose answer belongs in the model, pass a callback
 * that builds a transaction. Plain checks and the list of follows just return the answer. Some
 * logs can be fetched in a direct and an indirect way, and both ways share one callback.
 */
#include "Network/Player/SocialApi.h"

#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/Commands/SocialCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

// Fits requests that name the player in a targetmid field. Requests with a field called mid, such
// as the one for VisitHome, do not compile with it and are filled by hand.
template <class TRequest>
TRequest RequestAbout(Mid mid) {
    TRequest request;
    request.set_targetmid(mid.ToString());
    return request;
}

// Used by the direct and the indirect fetch, so a change here affects both.
Transaction CreateSocialLog(const Protocol::ProtoGetSocialLog2ListRes& response) {
    return Transaction::Of<GetSocialLogListCommand>(TransactionType::GetSocialLogList, response.socialloglist());
}

// Plays the same part for the gift log as CreateSocialLog does for the social log.
Transaction CreateGiftLog(const Protocol::ProtoGetGiftLogListRes& response) {
    return Transaction::Of<GetGiftLogListCommand>(TransactionType::GetGiftLogList, response.giftloglist());
}

}

Task<FollowApiResult> SocialApi::FollowAsync(Mid mid) {
    // The command needs just the captured id, so the callback ignores the answer. Refusals are
    // typed as FollowError, whereas UnfollowAsync has no error type of its own.
    return TrySend<FollowError>(*_sender, Rpcs::Follow, RequestAbout<Protocol::ProtoFollowReq>(mid),
                                [mid] { return Transaction::Of<FollowUserCommand>(TransactionType::Follow, mid); });
}

Task<UnfollowApiResult> SocialApi::UnfollowAsync(Mid mid) {
    return Send(*_sender, Rpcs::Unfollow, RequestAbout<Protocol::ProtoUnfollowReq>(mid),
                [mid] { return Transaction::Of<UnfollowUserCommand>(TransactionType::Unfollow, mid); });
}

Task<std::shared_ptr<const Protocol::ProtoGetFollowUserListRes>> SocialApi::GetFollowUserListAsync(
    Protocol::ProtoFollowKind kind, Mid mid, int rowCount, std::string orderId) {
    // The helper sets the target, and the fields that are special to this request follow. The row
    // count and the order id go out as given, and the rows are left to the caller, as no
    // transaction is built.
    auto request = RequestAbout<Protocol::ProtoGetFollowUserListReq>(mid);
    request.set_followkind(kind);
    request.set_rowcount(rowCount);
    request.set_orderid(std::move(orderId));
    return Send(*_sender, Rpcs::GetFollowUserList, std::move(request));
}

Task<VisitHomeApiResult> SocialApi::VisitHomeAsync(Mid mid) {
    Protocol::ProtoVisitHomeReq request;
    request.set_mid(mid.ToString());
    // A visit is booked as one transaction of three commands: the visit itself, the collecting
    // counter and the event counter. Keeping them together means that the counters do not move
    // without the visit.
    return TrySend<VisitHomeError>(*_sender, Rpcs::VisitHome, request, [mid] {
        CommandList commands;
        commands.Add<VisitHomeCommand>(mid);
        commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::CityRatingVisitStampCount);
        commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_CityRatingVisitStampCount);
        return Transaction(TransactionType::VisitHome, std::move(commands));
    });
}

Task<LikeVillageApiResult> SocialApi::LikeVillageAsync(Mid mid) {
    return TrySend<LikeVillageError>(
        *_sender, Rpcs::LikeVillage, RequestAbout<Protocol::ProtoLikeVillageReq>(mid), [mid] {
            // A like touches three counters besides the like itself, each with its own event type.
            // The types are not interchangeable: collecting uses LikeVillage, while the
            // accumulated count uses SendVillageLikeCount.
            CommandList commands;
            commands.Add<LikeVillageCommand>(mid);
            commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::LikeVillage);
            commands.Add<IncreaseAccumulatedCountCommand>(PlayEventType::SendVillageLikeCount);
            commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_SendVillageLikeCount);
            return Transaction(TransactionType::LikeVillage, std::move(commands));
        });
}

Task<std::shared_ptr<const Protocol::ProtoCheckSendFollowRes>> SocialApi::CheckSendFollowAsync(Mid mid) {
    Protocol::ProtoCheckSendFollowReq request;
    request.set_mid(mid.ToString());
    // Answers the caller without a transaction, so what the model holds about follows stays as it
    // is.
    return Send(*_sender, Rpcs::CheckSendFollow, request);
}

Task<std::shared_ptr<const Protocol::ProtoCheckLikedVillageRes>> SocialApi::CheckLikedVillageAsync(Mid mid) {
    // Just asks. LikeVillageAsync is the call that records a like in the model.
    return Send(*_sender, Rpcs::CheckLikedVillage, RequestAbout<Protocol::ProtoCheckLikedVillageReq>(mid));
}

Task<GetSocialLog2ListApiResult> SocialApi::GetSocialLog2ListAsync() {
    return Send(*_sender, Rpcs::GetSocialLog2List, {}, CreateSocialLog);
}

Task<GetSocialLog2ListIndirectApiResult> SocialApi::GetSocialLog2ListIndirectAsync() {
    // Sends the same request as GetSocialLog2ListAsync and builds the same transaction. The
    // difference lies in the way of sending and in the result type.
    return TrySendIndirect(*_sender, Rpcs::GetSocialLog2List, {}, CreateSocialLog);
}

Task<GetSocialLogSummaryApiResult> SocialApi::GetSocialLogSummaryAsync(Mid mid) {
    Protocol::ProtoGetSocialLogSummaryReq request;
    request.set_mid(mid.ToString());
    // The command gets the captured id along with the answer, so that the summary is filed under
    // the player who was asked about.
    return Send(*_sender, Rpcs::GetSocialLogSummary, request, [mid](const auto& response) {
        return Transaction::Of<SocialLogSummaryCommand>(TransactionType::GetSocialLogSummary, mid, response);
    });
}

Task<std::shared_ptr<const Protocol::ProtoCheckVisitedHomeRes>> SocialApi::CheckVisitedHomeAsync(Mid mid) {
    return Send(*_sender, Rpcs::CheckVisitedHome, RequestAbout<Protocol::ProtoCheckVisitedHomeReq>(mid));
}

Task<GetGiftLogListApiResult> SocialApi::GetGiftLogListAsync() {
    return Send(*_sender, Rpcs::GetGiftLogList, {}, CreateGiftLog);
}

Task<GetGiftLogListIndirectApiResult> SocialApi::GetGiftLogListIndirectAsync() {
    // The indirect twin of GetGiftLogListAsync, with the same request and callback.
    return TrySendIndirect(*_sender, Rpcs::GetGiftLogList, {}, CreateGiftLog);
}

Task<GetFollowCountInfoApiResult> SocialApi::GetFollowCountInfoAsync(Mid mid) {
    return Send(*_sender, Rpcs::GetFollowCountInfo, RequestAbout<Protocol::ProtoGetFollowCountInfoReq>(mid),
                [](const Protocol::ProtoGetFollowCountInfoRes& response) {
                    // Of the answer, just the number of follows sent goes into the transaction.
                    return Transaction::Of<UpdateFollowUserCountCommand>(TransactionType::GetFollowCountInfo,
                                                                         response.sendfollowcount());
                });
}

Task<SocialBotLikeVillageIndirectApiResult> SocialApi::SocialBotLikeVillageIndirectAsync() {
    // This and the next two bot calls send an empty request and pass no callback. The target is
    // therefore not chosen here, and no transaction is built from the answer.
    return TrySendIndirect(*_sender, Rpcs::SocialBotLikeVillage, {});
}

Task<SocialBotVoteCityRatingIndirectApiResult> SocialApi::SocialBotVoteCityRatingIndirectAsync() {
    return TrySendIndirect(*_sender, Rpcs::SocialBotVoteCityRating, {});
}

Task<SocialBotLikeBlueprintIndirectApiResult> SocialApi::SocialBotLikeBlueprintIndirectAsync() {
    return TrySendIndirect(*_sender, Rpcs::SocialBotLikeBlueprint, {});
}

Task<IsVisitableVillageApiResult> SocialApi::IsVisitableVillageAsync(Mid mid) {
    // Has typed refusals but no callback: it asks whether a visit is possible and books none.
    // VisitHomeAsync has its own error type, so the two results must be handled apart.
    return TrySend<IsVisitableVillageError>(*_sender, Rpcs::IsVisitableVillage,
                                            RequestAbout<Protocol::ProtoIsVisitableVillageReq>(mid));
}

Task<GetFriendInviteEventInfoApiResult> SocialApi::GetFriendInviteEventInfoAsync() {
    // Goes out through TrySendIndirect although the name does not say so. Treat its result like
    // that of the methods with Indirect in their names.
    return TrySendIndirect(
        *_sender, Rpcs::GetFriendInviteEventInfo, {}, [](const Protocol::ProtoGetFriendInviteEventInfoRes& response) {
            return Transaction::Of<UpdateFriendInvitationCommand>(TransactionType::GetFriendInviteEventInfo,
                                                                  response.iscanuseinvitecode(),
                                                                  FriendInvitationScore(response.lastinvitepoint()));
        });
}

Task<EnterFriendInviteEventByCodeApiResult> SocialApi::EnterFriendInviteEventByCodeAsync(std::string invitationCode) {
    Protocol::ProtoEnterFriendInviteEventByCodeReq request;
    // The code goes to the server as typed, with no check here, and is moved, so it cannot be read
    // afterwards.
    request.set_friendinvitecode(std::move(invitationCode));
    return TrySend<EnterFriendInviteEventByCodeError>(
        *_sender, Rpcs::EnterFriendInviteEventByCode, std::move(request),
        [] { return Transaction::Of<UseInvitationCodeCommand>(TransactionType::EnterFriendInviteEventByCode); });
}

}
