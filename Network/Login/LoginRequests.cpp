/*
 * Builds the list of calls that make up a login. The constructor adds those that need no player
 * id, AddThoseOfPlayer the three that do, and both go through Add, which puts the request into All
 * and returns a typed pointer for reading its answer later. Nothing is sent here; the order of the
 * Add calls is the order of All.
 */
#include "Network/Login/LoginRequests.h"

#include "Base/Records/CompositeKeys.h"
#include "Base/Types/EnumHelper.h"
#include "Protocol/Rpcs.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

namespace Rpcs = Protocol::Rpcs;

// Find in LoginRecords.cpp gives an empty inventory for a kind that the answer lacks, so a kind
// missing here could go unnoticed there.
Protocol::ProtoGetInventoryReq2 AllInventories() {
    using namespace Protocol;
    ProtoGetInventoryReq2 request;
    for (const auto kind :
         {NORMAL, FUNCTIONAL, SPECIAL_BLOCK, MANNEQUIN_BLOCK, COSTUME, MYPO_PROFILE_BACKGROUND, ACHIEVEMENT_BADGE}) {
        request.add_inventorykinds(kind);
    }
    return request;
}

Protocol::ProtoGetVeskPassInfoReq EvenBetweenSeasons() {
    Protocol::ProtoGetVeskPassInfoReq request;
    request.set_ignorenotveskpassseason(true);
    return request;
}

}

// All owns the request and the caller gets a bare pointer. It survives the growth of All, as the
// request itself stays where it is on the heap, but not the removal of the request from there.
template <class TRequest, class TResponse>
LoginRequests::Request<TResponse> LoginRequests::Add(const Protocol::Rpc<TRequest, TResponse>& rpc,
                                                     std::type_identity_t<TRequest> request,
                                                     std::vector<std::string> expectedErrors) {
    auto added = MakeOwned<RetryableRequest<TResponse>>(rpc, std::move(request), std::move(expectedErrors));
    const auto* kept = added.get();
    All.push_back(std::move(added));
    return kept;
}

LoginRequests::LoginRequests() {
    EnterWorld = Add(Rpcs::EnterWorld2);
    Inventories = Add(Rpcs::GetInventory2, AllInventories());
    BlueprintItems = Add(Rpcs::GetTotalBlueprintItemList);
    BuildTutorials = Add(Rpcs::GetBlockEditTutorialInfoList);
    BlueprintBuilds = Add(Rpcs::GetBlueprintBuildModeInfoList);
    Abilities = Add(Rpcs::GetUserAbilityLevels);
    AccumulatedCounts = Add(Rpcs::GetAccumulatedCountList);
    ShopProductions = Add(Rpcs::GetShopPipoSlotAndProductionInfoList);
    BlockUnlocks = Add(Rpcs::GetBlockUnlockInfo);
    PerkPipos = Add(Rpcs::GetPerkPipoList);
    CashShopPurchases = Add(Rpcs::GetCashShopPurchaseInfo);
    TutorialFlags = Add(Rpcs::GetTutorialGuideFlags);
    CollectingBookRewards = Add(Rpcs::GetReceivedBlockCollectingBookRewardGroupInfo);
    VeskMasterReward = Add(Rpcs::GetVeskMasterLevelRewardAchieveIndex);
    BlockGacha = Add(Rpcs::GetGachaPickUpInfo);
    PipoCollections = Add(Rpcs::GetRewardReceivedPipoCollectionBookInfo);
    PipoFirstRewards = Add(Rpcs::GetReceivablePipoFirstCollectReward);
    TutorialBlockGacha = Add(Rpcs::GetTutorialGachaPickUpInfo);
    VeskPass = Add(Rpcs::GetVeskPassInfo, EvenBetweenSeasons());
    DailyMissions = Add(Rpcs::GetDailyMission3Info);
    Memberships = Add(Rpcs::GetGameSubscriptionInfo);
    Mypo = Add(Rpcs::GetMyMypo);
    HomeMissions = Add(Rpcs::GetHomeMissionCollectingInfo);
    ManagedFeatures = Add(Rpcs::GetManagedFeatureList);
    Events = Add(Rpcs::GetInGameEventInfos);
    SeasonCurrencies = Add(Rpcs::GetSeasonBlockMileage);
    LiteMemberships = Add(Rpcs::GetMembershipLiteInfo);
    AccountAchievements = Add(Rpcs::GetAccountAchievementRewardReceipts);
    FriendInvitation = Add(Rpcs::GetFriendInviteEventInfo);
    Misc = Add(Rpcs::GetMiscInfos);
    // With either of these errors the request counts as done and its Result() stays null, so the
    // login goes on without a shop script. The texts must equal the server's error detail exactly.
    CashShopScript =
        Add(Rpcs::GetCashShopScript, {},
            {"SVR_ERROR_53820_COULD_NOT_FIND_CASH_SHOP_SCRIPT_IMAGE", "SVR_ERROR_53800_NOT_EXIST_CASH_SHOP_SCRIPT"});
    CityRating = Add(Rpcs::GetCityRatingInfos2, {}, {"SVR_ERROR_53602_NOT_ENOUGH_CITY_RATING_CANDIDATE"});
    // No field keeps the pointer, since the answer is not read; the request still sits in All like
    // the others.
    Add(Rpcs::ClearMultiModeUserDisconnectedRoomInfo);
}

// Each call adds three new requests with no answers yet and points the fields at them; earlier
// ones stay in All unless the caller takes them out.
void LoginRequests::AddThoseOfPlayer(const std::string& mid) {
    Protocol::ProtoGetSaleBlueprintListReq blueprints;
    blueprints.set_targetmid(mid);
    PublishedBlueprints = Add(Rpcs::GetSaleBlueprintList2, blueprints);

    Protocol::ProtoGetRepresentativeImageUrlReq images;
    images.set_mid(mid);
    for (const auto slot : EnumHelper::GetValues<RepresentativeImageSlotType>())
        images.add_slotids(static_cast<int>(slot));
    RepresentativeImages = Add(Rpcs::GetRepresentativeImageUrl, images);

    Protocol::ProtoGetSocialLogSummaryReq summary;
    summary.set_mid(mid);
    SocialLogSummary = Add(Rpcs::GetSocialLogSummary, summary);
}

}
