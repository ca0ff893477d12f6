/*
 * Holds the requests of a login twice over: All owns them in the order of sending, without their
 * answer types, and the named fields point at the same objects with the types restored. All serves
 * for treating the requests alike, while LoginRecords.cpp reads the answers through the fields.
 * The pointers own nothing, so they are good for as long as the requests stay in All.
 */
#pragma once

#include "Network/Login/RetryableRequest.h"

namespace Nimb::Network {

// Everything that the login asks for, in the order in which it goes out. Included by the sources of the login alone.
class LoginRequests {
public:
    // Points to const, so a reader can take the Result() but can neither run nor clear the
    // request.
    template <class TResponse>
    using Request = const RetryableRequest<TResponse>*;

    LoginRequests();
    // Also asks for what only a known player has. Called once for each attempt.
    void AddThoseOfPlayer(const std::string& mid);

    // The fields down to CityRating have no initial value here: the constructor sets them all, and
    // a new one has to be set there as well, or it would hold garbage.
    Request<Protocol::ProtoEnterWorld2Res> EnterWorld;
    Request<Protocol::ProtoGetInventoryRes2> Inventories;
    Request<Protocol::ProtoGetTotalBlueprintItemListRes> BlueprintItems;
    Request<Protocol::ProtoGetBlockEditTutorialInfoListRes> BuildTutorials;
    Request<Protocol::ProtoGetBlueprintBuildModeInfoListRes> BlueprintBuilds;
    Request<Protocol::ProtoGetUserAbilityLevelsRes> Abilities;
    Request<Protocol::ProtoGetAccumulatedCountListRes> AccumulatedCounts;
    Request<Protocol::ProtoGetShopPipoSlotAndProductionInfoListRes> ShopProductions;
    Request<Protocol::ProtoGetBlockUnlockInfoRes> BlockUnlocks;
    Request<Protocol::ProtoGetPerkPipoListRes> PerkPipos;
    Request<Protocol::ProtoGetCashShopPurchaseInfoRes> CashShopPurchases;
    Request<Protocol::ProtoGetTutorialGuideFlagsRes> TutorialFlags;
    Request<Protocol::ProtoGetReceivedBlockCollectingBookRewardGroupInfoRes> CollectingBookRewards;
    Request<Protocol::ProtoGetVeskMasterLevelRewardAchieveIndexRes> VeskMasterReward;
    Request<Protocol::ProtoGetGachaPickUpInfoRes> BlockGacha;
    Request<Protocol::ProtoGetRewardReceivedPipoCollectionBookInfoRes> PipoCollections;
    Request<Protocol::ProtoGetReceivablePipoFirstCollectRewardRes> PipoFirstRewards;
    Request<Protocol::ProtoGetTutorialGachaPickUpInfoRes> TutorialBlockGacha;
    Request<Protocol::ProtoGetVeskPassInfoRes> VeskPass;
    Request<Protocol::ProtoGetDailyMission3InfoRes> DailyMissions;
    Request<Protocol::ProtoGetGameSubscriptionInfoRes> Memberships;
    Request<Protocol::ProtoGetMyMypoRes> Mypo;
    Request<Protocol::ProtoGetHomeMissionCollectingInfoRes> HomeMissions;
    Request<Protocol::ProtoGetManagedFeatureListRes> ManagedFeatures;
    Request<Protocol::ProtoGetInGameEventInfosRes> Events;
    Request<Protocol::ProtoGetSeasonBlockMileageRes> SeasonCurrencies;
    Request<Protocol::ProtoGetMembershipLiteInfoRes> LiteMemberships;
    Request<Protocol::ProtoGetAccountAchievementRewardReceiptsRes> AccountAchievements;
    Request<Protocol::ProtoGetFriendInviteEventInfoRes> FriendInvitation;
    Request<Protocol::ProtoGetMiscInfosRes> Misc;
    // This one and CityRating have expected errors, so their Result() can be null even after a
    // login that succeeded.
    Request<Protocol::ProtoGetCashShopScriptRes> CashShopScript;
    Request<Protocol::ProtoGetCityRatingInfos2Res> CityRating;
    // Of the player, from the latest attempt.
    Request<Protocol::ProtoGetSaleBlueprintListRes> PublishedBlueprints = nullptr;
    Request<Protocol::ProtoGetRepresentativeImageUrlRes> RepresentativeImages = nullptr;
    Request<Protocol::ProtoGetSocialLogSummaryRes> SocialLogSummary = nullptr;

    // Also holds ClearMultiModeUserDisconnectedRoomInfo, which has no field; going through the
    // fields would miss it.
    std::vector<Owned<AnyRetryableRequest>> All;

private:
    // TRequest is deduced from the rpc alone, thanks to std::type_identity_t, which is why callers
    // can pass {} for an empty request.
    template <class TRequest, class TResponse>
    Request<TResponse> Add(const Protocol::Rpc<TRequest, TResponse>& rpc, std::type_identity_t<TRequest> request = {},
                           std::vector<std::string> expectedErrors = {});
};

}
