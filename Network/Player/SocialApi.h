/*
 * Declares the requests by which a player follows, visits, likes, looks up and invites others.
 * Callers work with ISocialApi, and SocialApi carries the calls out through the sender it inherits
 * from Api. Each method returns a Task, and the type inside tells what to handle: a shared pointer
 * to a const response is the bare answer, while the Try types can also carry a failure as a value,
 * some with an enum of the refusals that callers can tell apart.
 */
#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

// The first two are limits on different sides: one on what the sender may send, the other on the
// followers that the target may have.
enum class FollowError {
    SVR_ERROR_53301_REACHED_FOLLOW_SEND_MAX,
    SVR_ERROR_53302_TARGET_USER_HAS_MAX_FOLLOWER,
    SVR_ERROR_53305_CANNOT_FOLLOW_UNREGISTERED_USER,
};
using FollowApiResult = TrySendResult<Protocol::ProtoFollowRes, FollowError>;
using UnfollowApiResult = SendResult<Protocol::ProtoUnfollowRes>;

enum class VisitHomeError { SVR_ERROR_53303_ALREADY_VISITED_HOME };
using VisitHomeApiResult = TrySendResult<Protocol::ProtoVisitHomeRes, VisitHomeError>;

// These concern whose village it is and whether it has been liked before, so a caller can answer
// each in its own way.
enum class LikeVillageError {
    SVR_ERROR_51405_CANNOT_LIKE_OWN_VILLAGE,
    SVR_ERROR_51406_ALREADY_LIKED_VILLAGE,
    SVR_ERROR_51407_CANNOT_LIKE_UNREGISTERED_USER_VILLAGE,
};
using LikeVillageApiResult = TrySendResult<Protocol::ProtoLikeVillageRes, LikeVillageError>;

// Goes with TrySendResponse, not TrySendResult. The next enum has an enumerator of the same name;
// both enums are scoped, so the two values have different types and a handler for one does not
// accept the other.
enum class IsVisitableVillageError { SVR_ERROR_50003_NOT_EXIST_USER };
using IsVisitableVillageApiResult = TrySendResponse<Protocol::ProtoIsVisitableVillageRes, IsVisitableVillageError>;

// On success the answer is Protocol::Empty, so what a caller can tell the player about a refused
// code has to come from these values.
enum class EnterFriendInviteEventByCodeError {
    SVR_ERROR_50003_NOT_EXIST_USER,
    SVR_ERROR_57000_NOT_NEW_USER_SINCE_FRIEND_INVITATION,
    SVR_ERROR_57001_ALREADY_ENTER_FRIEND_INVITATION_CODE,
    SVR_ERROR_57002_FRIEND_INVITATION_CODE_LIKE_MID,
};
using EnterFriendInviteEventByCodeApiResult = TrySendResult<Protocol::Empty, EnterFriendInviteEventByCodeError>;
using GetFriendInviteEventInfoApiResult = TrySendIndirectResult<Protocol::ProtoGetFriendInviteEventInfoRes>;

using GetSocialLog2ListApiResult = SendResult<Protocol::ProtoGetSocialLog2ListRes>;
using GetSocialLog2ListIndirectApiResult = TrySendIndirectResult<Protocol::ProtoGetSocialLog2ListRes>;
using GetSocialLogSummaryApiResult = SendResult<Protocol::ProtoGetSocialLogSummaryRes>;
using GetGiftLogListApiResult = SendResult<Protocol::ProtoGetGiftLogListRes>;
using GetGiftLogListIndirectApiResult = TrySendIndirectResult<Protocol::ProtoGetGiftLogListRes>;
using GetFollowCountInfoApiResult = SendResult<Protocol::ProtoGetFollowCountInfoRes>;
using GetProfileInfoListByTypeIndirectApiResult = TrySendIndirectResponse<Protocol::ProtoGetProfileInfoListByTypeRes>;
using SocialBotLikeVillageIndirectApiResult = TrySendIndirectResponse<Protocol::ProtoSocialBotLikeVillageRes>;
using SocialBotVoteCityRatingIndirectApiResult = TrySendIndirectResponse<Protocol::ProtoSocialBotVoteCityRatingRes>;
using SocialBotLikeBlueprintIndirectApiResult = TrySendIndirectResponse<Protocol::ProtoSocialBotLikeBlueprintRes>;

// What players do for each other, and what they see of each other.
struct ISocialApi {
    virtual ~ISocialApi() = default;
    // A refusal named in FollowError comes back inside the result, so the caller has to look at it
    // before treating the player as followed.
    virtual Task<FollowApiResult> FollowAsync(Mid mid) = 0;
    // Has no error enum, unlike FollowAsync: no refusal is told apart here.
    virtual Task<UnfollowApiResult> UnfollowAsync(Mid mid) = 0;
    // The page behind the order id; empty for the first one.
    virtual Task<std::shared_ptr<const Protocol::ProtoGetFollowUserListRes>> GetFollowUserListAsync(
        Protocol::ProtoFollowKind kind, Mid mid, int rowCount, std::string orderId) = 0;
    virtual Task<VisitHomeApiResult> VisitHomeAsync(Mid mid) = 0;
    virtual Task<LikeVillageApiResult> LikeVillageAsync(Mid mid) = 0;
    // The response is shared and const, so a caller that wants to change it has to copy it.
    virtual Task<std::shared_ptr<const Protocol::ProtoCheckSendFollowRes>> CheckSendFollowAsync(Mid mid) = 0;
    virtual Task<std::shared_ptr<const Protocol::ProtoCheckLikedVillageRes>> CheckLikedVillageAsync(Mid mid) = 0;
    virtual Task<GetSocialLog2ListApiResult> GetSocialLog2ListAsync() = 0;
    // Gives the same response type as GetSocialLog2ListAsync, in a result that can also hold a
    // failure. Callers must check for one before they read the response.
    virtual Task<GetSocialLog2ListIndirectApiResult> GetSocialLog2ListIndirectAsync() = 0;
    virtual Task<GetSocialLogSummaryApiResult> GetSocialLogSummaryAsync(Mid mid) = 0;
    virtual Task<std::shared_ptr<const Protocol::ProtoCheckVisitedHomeRes>> CheckVisitedHomeAsync(Mid mid) = 0;
    virtual Task<GetGiftLogListApiResult> GetGiftLogListAsync() = 0;
    virtual Task<GetGiftLogListIndirectApiResult> GetGiftLogListIndirectAsync() = 0;
    // Has no type parameter, because the implementation asks for type A. The list methods below
    // take B, C or D and refuse A, so this is the way to get a profile of type A.
    virtual Task<std::shared_ptr<const Protocol::ProtoGetProfileInfoByTypeRes>> GetProfileInfoByTypeAsync(Mid mid) = 0;
    // One profile for each player, in their order. Types differ in how much they tell; both throw an
    // ArgumentOutOfRangeException for one that lists do not have.
    virtual Task<std::shared_ptr<const Protocol::ProtoGetProfileInfoListByTypeRes>> GetProfileInfoListByTypeAsync(
        std::vector<Mid> mids, Protocol::ProtoProfileType type) = 0;
    // Players are asked for in batches, and the first batch that fails ends the call: its failure
    // is returned and the profiles gathered so far are dropped.
    virtual Task<GetProfileInfoListByTypeIndirectApiResult> GetProfileInfoListByTypeIndirectAsync(
        std::vector<Mid> mids, Protocol::ProtoProfileType type) = 0;
    virtual Task<GetFollowCountInfoApiResult> GetFollowCountInfoAsync(Mid mid) = 0;
    // By a text such as "Name#012345". Finds nobody for any other text.
    virtual Task<std::shared_ptr<const Protocol::ProtoSearchUserInSocialPanelRes>> SearchUserInSocialPanelAsync(
        std::string userNameWithSerialTag) = 0;
    // The three sharing methods report to the server first and then return a transaction with two
    // counts to raise. Each has its own sharing kind and its own pair of events.
    virtual Task<ApiResult> IncEnterAttractionSharingCountAsync() = 0;
    virtual Task<ApiResult> IncEnterMyProfileSharingCountAsync() = 0;
    virtual Task<ApiResult> IncEnterBlueprintSharingCountAsync() = 0;
    // Lets the robots that play along do something for the player.
    virtual Task<SocialBotLikeVillageIndirectApiResult> SocialBotLikeVillageIndirectAsync() = 0;
    virtual Task<SocialBotVoteCityRatingIndirectApiResult> SocialBotVoteCityRatingIndirectAsync() = 0;
    virtual Task<SocialBotLikeBlueprintIndirectApiResult> SocialBotLikeBlueprintIndirectAsync() = 0;
    virtual Task<IsVisitableVillageApiResult> IsVisitableVillageAsync(Mid mid) = 0;
    virtual Task<GetFriendInviteEventInfoApiResult> GetFriendInviteEventInfoAsync() = 0;
    virtual Task<EnterFriendInviteEventByCodeApiResult> EnterFriendInviteEventByCodeAsync(
        std::string invitationCode) = 0;
};

// Adds no fields: the constructors come from Api, and so does the sender that the methods use.
class SocialApi : public Api, public ISocialApi {
public:
    using Interfaces = Types<ISocialApi>;
    using Api::Api;

    Task<FollowApiResult> FollowAsync(Mid mid) override;
    Task<UnfollowApiResult> UnfollowAsync(Mid mid) override;
    Task<std::shared_ptr<const Protocol::ProtoGetFollowUserListRes>> GetFollowUserListAsync(
        Protocol::ProtoFollowKind kind, Mid mid, int rowCount, std::string orderId) override;
    Task<VisitHomeApiResult> VisitHomeAsync(Mid mid) override;
    Task<LikeVillageApiResult> LikeVillageAsync(Mid mid) override;
    Task<std::shared_ptr<const Protocol::ProtoCheckSendFollowRes>> CheckSendFollowAsync(Mid mid) override;
    Task<std::shared_ptr<const Protocol::ProtoCheckLikedVillageRes>> CheckLikedVillageAsync(Mid mid) override;
    Task<GetSocialLog2ListApiResult> GetSocialLog2ListAsync() override;
    Task<GetSocialLog2ListIndirectApiResult> GetSocialLog2ListIndirectAsync() override;
    Task<GetSocialLogSummaryApiResult> GetSocialLogSummaryAsync(Mid mid) override;
    Task<std::shared_ptr<const Protocol::ProtoCheckVisitedHomeRes>> CheckVisitedHomeAsync(Mid mid) override;
    Task<GetGiftLogListApiResult> GetGiftLogListAsync() override;
    Task<GetGiftLogListIndirectApiResult> GetGiftLogListIndirectAsync() override;
    Task<std::shared_ptr<const Protocol::ProtoGetProfileInfoByTypeRes>> GetProfileInfoByTypeAsync(Mid mid) override;
    // Both list methods are coroutines that wait between batches. They take the players by value,
    // so the list lives in the coroutine and the caller may drop or change its own meanwhile.
    Task<std::shared_ptr<const Protocol::ProtoGetProfileInfoListByTypeRes>> GetProfileInfoListByTypeAsync(
        std::vector<Mid> mids, Protocol::ProtoProfileType type) override;
    Task<GetProfileInfoListByTypeIndirectApiResult> GetProfileInfoListByTypeIndirectAsync(
        std::vector<Mid> mids, Protocol::ProtoProfileType type) override;
    Task<GetFollowCountInfoApiResult> GetFollowCountInfoAsync(Mid mid) override;
    Task<std::shared_ptr<const Protocol::ProtoSearchUserInSocialPanelRes>> SearchUserInSocialPanelAsync(
        std::string userNameWithSerialTag) override;
    // These three hand their work to one shared coroutine and return its task directly.
    Task<ApiResult> IncEnterAttractionSharingCountAsync() override;
    Task<ApiResult> IncEnterMyProfileSharingCountAsync() override;
    Task<ApiResult> IncEnterBlueprintSharingCountAsync() override;
    Task<SocialBotLikeVillageIndirectApiResult> SocialBotLikeVillageIndirectAsync() override;
    Task<SocialBotVoteCityRatingIndirectApiResult> SocialBotVoteCityRatingIndirectAsync() override;
    Task<SocialBotLikeBlueprintIndirectApiResult> SocialBotLikeBlueprintIndirectAsync() override;
    Task<IsVisitableVillageApiResult> IsVisitableVillageAsync(Mid mid) override;
    Task<GetFriendInviteEventInfoApiResult> GetFriendInviteEventInfoAsync() override;
    Task<EnterFriendInviteEventByCodeApiResult> EnterFriendInviteEventByCodeAsync(std::string invitationCode) override;
};

}
