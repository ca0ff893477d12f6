/*
 * Lists the requests by which a developer sets player state directly on the server, from
 * currencies and items to events, memberships and multiplayer dummies. The aliases at the top fix
 * what each request brings back. Most wrap a protocol message in TrySendIndirectResult or
 * TrySendIndirectResponse, and where that message is Empty the reply carries no new state. A few
 * operations return the common FailableApiResult instead. No alias here names an error enum, so
 * callers have no listed server errors to tell apart.
 */
#pragma once

#include <optional>

#include "Base/Geometry/SegmentPlacement.h"
#include "Base/Records/BuildingBlueprint.h"
#include "Base/Records/ItemTypes.h"
#include "Base/Records/QuestKeys.h"
#include "Base/Records/StructureModel.h"
#include "Base/Types/BuildingType.h"
#include "Base/Types/LevelKeys.h"
#include "Model/Records/Mails/MailContent.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/ResultTypes.h"

namespace Protocol::Protobuf {

// Declares the enum without its values, which spares this header the generated protocol code. That
// works because the underlying type is fixed as int, and it has to stay the same as in the full
// definition or the two declarations conflict. Code that names one of the modes needs the full
// definition.
enum ProtoUnlockBlockReq_ProtoUnlockBlockCheatMode : int;

}

namespace Nimb::Network {

using ProtoUnlockBlockCheatMode = Protocol::ProtoUnlockBlockReq_ProtoUnlockBlockCheatMode;

using SetCurrencyIndirectApiResult = TrySendIndirectResult<Protocol::ProtoCheatSetCurrencyRes>;
using UpdateQuestGroupFlagIndirectApiResult = TrySendIndirectResult<Protocol::ProtoUpdateQuestFlagRes>;
using AddItemIndirectApiResult = TrySendIndirectResult<Protocol::ProtoItemInventoryInfo>;
using DecItemIndirectApiResult = TrySendIndirectResult<Protocol::ProtoItemInventoryInfo>;
using ClearAndCreateAllItemsInInventoryIndirectApiResult =
    TrySendIndirectResult<Protocol::ProtoClearAndCreateAllItemsToInventoryRes>;
using CleanAllSiteIndirectApiResult = TrySendIndirectResult<Protocol::ProtoCleanAllSiteRes>;
using EditSiteCleanInfoIndirectApiResult = TrySendIndirectResult<Protocol::ProtoEditSiteCleanInfoRes>;
using UpdateSegmentIndirectApiResult = TrySendIndirectResult<Protocol::ProtoUpdateSegmentRes>;
using ForceBuildSegmentIndirectApiResult = TrySendIndirectResult<Protocol::ProtoForceBuildSegmentRes>;
using UpdateSpecificPerkPipoIndirectApiResult = TrySendIndirectResult<Protocol::ProtoGetSpecificPerkPipoRes>;
using ChangeVillageBuffStateIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using CheatSetTutorialFlagIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using ClearAllTutorialFlagsIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using InsertMailIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using SetVeskMasterLevelIndirectApiResult = TrySendIndirectResult<Protocol::ProtoSetVeskMasterLevelRes>;
using SetVeskMasterLevelRewardAchieveIndexIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using SetVeskMasterLevelByExpIndirectApiResult = TrySendIndirectResult<Protocol::ProtoSetVeskMasterLevelByExpRes>;
using RegisterCreatorIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using SetCreatorExpIndirectApiResult = TrySendIndirectResponse<Protocol::ProtoSetCreatorExpRes>;
using AddCreatorExpIndirectApiResult = TrySendIndirectResponse<Protocol::ProtoAddCreatorExpRes>;
using SetCreatorGradeIndirectApiResult = TrySendIndirectResult<Protocol::ProtoSetCreatorGradeRes>;
using SetRewardedCreatorExpIndirectApiResult = TrySendIndirectResponse<Protocol::ProtoSetRewardedCreatorExpKeyRes>;
using SetBlueprintLikeCountIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using SetBlueprintSellCountIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using SetUserBlueprintLikeCountIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using SetUserBlueprintSellCountIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using CreatePresetBlueprintIndirectApiResult = TrySendIndirectResult<Protocol::ProtoCreatePresetBlueprintRes>;
using InsertBlueprintReceivableRewardIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using ClearAllBlueprintRewardIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using CreateBlueprintItemIndirectApiResult = TrySendIndirectResult<Protocol::ProtoCreateBlueprintItemRes>;
using UpdateDailyMissionConditionIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using ResetMypoIndirectApiResult = TrySendIndirectResult<Protocol::ProtoResetMypoRes>;
using SetVeskPassExpIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using SetVeskPassReceivedRewardLevelIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using SetAllManagedFeatureIndirectApiResult = TrySendIndirectResult<Protocol::ProtoSetAllManagedFeatureRes>;
using SetManagedFeatureIndirectApiResult = TrySendIndirectResult<Protocol::ProtoSetManagedFeatureRes>;
using UnsubscribeMembershipIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using DeleteAllSubscriptionIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using CancelLikeVillageIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using UpdateVillageLikeCountIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using CancelHomeVisitIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using UpdateHomeVisitCountIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using InjectRandomSocialLogIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using DeleteAllSocialLogIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using SendRandomFollowIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using ReceiveRandomFollowIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using InjectRandomGiftLogIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using DeleteAllGiftLogIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using SetFollowCountIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using ChangeFirstCityRatingMidIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using SetAttendanceDayCountIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using CompleteEventMissionMemberIndirectApiResult = TrySendIndirectResult<Protocol::ProtoCompleteEventMissionMemberRes>;
using CompleteAllEventMissionMembersInGroupIndirectApiResult =
    TrySendIndirectResult<Protocol::ProtoCompleteAllEventMissionMembersInGroupRes>;
using CompleteAllMissionEventsIndirectApiResult = TrySendIndirectResult<Protocol::ProtoCompleteAllMissionEventsRes>;
using ResetAllMissionEventInfosIndirectApiResult = TrySendIndirectResult<Protocol::ProtoResetAllMissionEventInfosRes>;
using ResetAllAttendanceEventInfosIndirectApiResult =
    TrySendIndirectResult<Protocol::ProtoResetAllAttendanceEventInfosRes>;
using SetMissionEventCompleteCountIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using ForceActivateEventIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using SetSeasonCurrencyIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using SetTimeCurrencyIndirectApiResult = TrySendIndirectResult<Protocol::ProtoSetTimeCurrencyRes>;
using ResetBlueprintBuildModeHelpSkipCountIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using ResetAllMembershipLiteInfosIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using UpdateMembershipLiteDurationIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using ClearMyPlayMapIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using ChangeFriendInvitePointIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;
using SetReviewMultiModePlayMapIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using SetMultiModePlayCountIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using CreateMultiModePlayMapDummyIndirectApiResult =
    TrySendIndirectResponse<Protocol::ProtoCreateMultiModePlayMapDummyRes>;
using CreateMultiModePlayRoomDummyIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using DeleteMultiModePlayMapDummyIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using DeleteMultiModePlayRoomDummyIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using UpdateTypeAccountMissionCountIndirectApiResult = TrySendIndirectResult<Protocol::Empty>;

// What developers can have the server change at once, to try the game out. Nothing implements it yet. Each operation
// belongs to the call of its name, if no other is noted, and to the policy TrySendIndirect.
struct ICheatApi {
    // Lets an implementation be destroyed through a pointer to this interface.
    virtual ~ICheatApi() = default;
    // Both halves of the amount have the same type, so swapping them still compiles. Check the
    // order where the pair is built.
    virtual Task<SetCurrencyIndirectApiResult> SetCurrencyIndirectAsync(
        CurrencyType type, std::pair<std::int64_t, std::int64_t> amount) = 0;
    // The call UpdateQuestFlag.
    virtual Task<UpdateQuestGroupFlagIndirectApiResult> UpdateQuestGroupFlagIndirectAsync(
        QuestGroupKey questGroupKey, QuestGroupProgress questGroupProgress) = 0;
    // The inventory is chosen by a string and the item by a plain int, so the compiler cannot
    // catch a key that belongs to another inventory, nor an itemKey swapped with the amount.
    virtual Task<AddItemIndirectApiResult> AddItemIndirectAsync(std::string invenKind, int itemKey, int amount) = 0;
    // Taking items away is a request of its own, with the same arguments as AddItemIndirectAsync.
    // Both aliases name the same type, so one handler can take either result, but two overloads
    // for them would collide.
    virtual Task<DecItemIndirectApiResult> DecItemIndirectAsync(std::string invenKind, int itemKey, int amount) = 0;
    // Clears the one inventory named by the string. It returns the common FailableApiResult, so
    // its signature promises no inventory info as the two calls above do.
    virtual Task<FailableApiResult> ClearInventoryIndirectAsync(std::string invenKind) = 0;
    // One amount goes with the whole request, so different items cannot be given different amounts
    // in a single call.
    virtual Task<ClearAndCreateAllItemsInInventoryIndirectApiResult> ClearAndCreateAllItemsInInventoryIndirectAsync(
        std::string invenKind, int amount) = 0;
    // The call SetHomeLevel.
    virtual Task<FailableApiResult> SetLevelIndirectAsync(Level level) = 0;
    // Takes no arguments, so it cannot be narrowed to some sites. EditSiteCleanInfoIndirectAsync
    // is the call for chosen ones.
    virtual Task<CleanAllSiteIndirectApiResult> CleanAllSiteIndirectAsync() = 0;
    // Takes protocol messages as they are, where most calls here take the game's own types. The
    // caller therefore needs the full definition of the message to fill the list.
    virtual Task<EditSiteCleanInfoIndirectApiResult> EditSiteCleanInfoIndirectAsync(
        std::vector<Protocol::ProtoSiteCleanInfo> siteCleanInfos) = 0;
    // One mode holds for the whole list of blocks. To unlock blocks under different modes, send a
    // request for each mode.
    virtual Task<FailableApiResult> UnlockBlockIndirectAsync(std::vector<BlockKey> blockKeys,
                                                             ProtoUnlockBlockCheatMode cheatMode) = 0;
    // Takes no keys, so it concerns the unlock info as a whole and not a list of blocks such as
    // UnlockBlockIndirectAsync takes.
    virtual Task<FailableApiResult> ResetAllBlockUnlockInfoIndirectAsync() = 0;
    // Every value is a required argument, so changing the level alone still means passing the
    // structure, the state and both times. The times are bare 64-bit integers whose unit stands
    // only in their names: moving one by 90 seconds means adding 90000.
    virtual Task<UpdateSegmentIndirectApiResult> UpdateSegmentIndirectAsync(
        SegmentGuid segmentGuid, bool blockModified, StructureModel structureModel, SegmentState state, int level,
        std::int64_t buildCompleteTimeMilliSec, std::int64_t lastCollectionTimeMilliSec) = 0;
    // Works from a village, a building and a placement, and takes no SegmentGuid, whereas
    // UpdateSegmentIndirectAsync needs the guid of the segment it changes.
    virtual Task<ForceBuildSegmentIndirectApiResult> ForceBuildSegmentIndirectAsync(
        VillageGuid villageGuid, BuildingKey buildingKey, SegmentPlacement segmentPlacement, std::string attractionName,
        BuildingBlueprint buildingBlueprint) = 0;
    // The call GetSpecificPerkPipo.
    virtual Task<UpdateSpecificPerkPipoIndirectApiResult> UpdateSpecificPerkPipoIndirectAsync(PerkKey perkKey,
                                                                                              Level pipoLevel) = 0;
    // One call serves both directions: active tells whether the buff is to be on or off. The reply
    // is Empty, so it does not repeat the new state.
    virtual Task<ChangeVillageBuffStateIndirectApiResult> ChangeVillageBuffStateIndirectAsync(
        bool active, BuildingVillageBuffKey buildingVillageBuffKey) = 0;
    // Purchase info fetched earlier through ICashShopApi may no longer match the server after
    // this, so fetch it again before relying on it.
    virtual Task<FailableApiResult> ResetAllCashShopPurchaseInfosIndirectAsync() = 0;
    // The call CheatSetTutorialGuideFlag.
    virtual Task<CheatSetTutorialFlagIndirectApiResult> CheatSetTutorialFlagIndirectAsync(int flagIndex,
                                                                                          bool triggered) = 0;
    // The call ClearAllTutorialGuideFlags.
    virtual Task<ClearAllTutorialFlagsIndirectApiResult> ClearAllTutorialFlagsIndirectAsync() = 0;
    // The expiry is a span of time and not a moment, unlike the UtcTime arguments of
    // UpdateMembershipLiteDurationIndirectAsync. A mail that should last one hour takes 3600000
    // milliseconds.
    virtual Task<InsertMailIndirectApiResult> InsertMailIndirectAsync(MailContent::MailType mailType, int presetNumber,
                                                                      Milliseconds expireRemainTime) = 0;
    // Names the level itself. SetVeskMasterLevelByExpIndirectAsync is the other way in and starts
    // from experience.
    virtual Task<SetVeskMasterLevelIndirectApiResult> SetVeskMasterLevelIndirectAsync(int veskMasterLevel) = 0;
    // The reward index travels apart from the level. A request that sets the level carries no
    // index, so a test that needs both has to send both.
    virtual Task<SetVeskMasterLevelRewardAchieveIndexIndirectApiResult>
    SetVeskMasterLevelRewardAchieveIndexIndirectAsync(int rewardAchieveIndex) = 0;
    // Takes the accumulated total and not the experience within one level. The argument is a plain
    // int, just like a level, so passing a level here by mistake compiles.
    virtual Task<SetVeskMasterLevelByExpIndirectApiResult> SetVeskMasterLevelByExpIndirectAsync(int accumulatedExp) = 0;
    virtual Task<RegisterCreatorIndirectApiResult> RegisterCreatorIndirectAsync(int modeFlag) = 0;
    // The value is a total, while AddCreatorExpIndirectAsync takes an increment. With 100 held,
    // passing 30 asks for 30 here and for 130 there.
    virtual Task<SetCreatorExpIndirectApiResult> SetCreatorExpIndirectAsync(CreatorExp creatorExp) = 0;
    virtual Task<AddCreatorExpIndirectApiResult> AddCreatorExpIndirectAsync(CreatorExp creatorExp) = 0;
    // The grade is sent by itself, without any experience. Its result is a TrySendIndirectResult,
    // where both experience calls above use TrySendIndirectResponse, so the handling cannot simply
    // be copied.
    virtual Task<SetCreatorGradeIndirectApiResult> SetCreatorGradeIndirectAsync(CreatorGrade creatorGrade) = 0;
    // The call SetRewardedCreatorExpKey.
    virtual Task<SetRewardedCreatorExpIndirectApiResult> SetRewardedCreatorExpIndirectAsync(CreatorExp creatorExp) = 0;
    // Concerns the one blueprint named by the guid. SetUserBlueprintLikeCountIndirectAsync takes
    // no guid and so cannot be aimed at a blueprint.
    virtual Task<SetBlueprintLikeCountIndirectApiResult> SetBlueprintLikeCountIndirectAsync(BlueprintGuid blueprintGuid,
                                                                                            int likeCount) = 0;
    virtual Task<SetBlueprintSellCountIndirectApiResult> SetBlueprintSellCountIndirectAsync(BlueprintGuid blueprintGuid,
                                                                                            int sellCount) = 0;
    // Has no guid, and returns a TrySendIndirectResponse where the call for a single blueprint
    // returns a TrySendIndirectResult. The sell counts follow the same split.
    virtual Task<SetUserBlueprintLikeCountIndirectApiResult> SetUserBlueprintLikeCountIndirectAsync(int likeCount) = 0;
    virtual Task<SetUserBlueprintSellCountIndirectApiResult> SetUserBlueprintSellCountIndirectAsync(int sellCount) = 0;
    // Two of the arguments are strings: the preset key comes first and the name third. Swapping
    // them compiles.
    virtual Task<CreatePresetBlueprintIndirectApiResult> CreatePresetBlueprintIndirectAsync(
        std::string blueprintPresetKey, int amount, std::string blueprintName, bool isAnimation) = 0;
    // The amount and the grade are neighbouring ints, so keep their order in mind: passing 5, 2
    // means an amount of 5 at grade 2.
    virtual Task<InsertBlueprintReceivableRewardIndirectApiResult> InsertBlueprintReceivableRewardIndirectAsync(
        BlueprintGuid blueprintGuid, BlueprintRewardType blueprintRewardType, int amount, int grade) = 0;
    virtual Task<ClearAllBlueprintRewardIndirectApiResult> ClearAllBlueprintRewardIndirectAsync() = 0;
    // Takes the same kind of preset key as CreatePresetBlueprintIndirectAsync, but no name. The
    // source comes before the amount, and both are ints.
    virtual Task<CreateBlueprintItemIndirectApiResult> CreateBlueprintItemIndirectAsync(std::string blueprintPresetKey,
                                                                                        int blueprintSource,
                                                                                        int amount) = 0;
    // The condition is named by a bare string and not by a key type, so a misspelled one is not
    // caught at compile time.
    virtual Task<UpdateDailyMissionConditionIndirectApiResult> UpdateDailyMissionConditionIndirectAsync(
        std::string conditionKey, int completeCount) = 0;
    virtual Task<ResetMypoIndirectApiResult> ResetMypoIndirectAsync() = 0;
    // Experience and received rewards are separate requests. This one carries no reward level, and
    // the next carries no experience, so preparing a pass in a given state takes both.
    virtual Task<SetVeskPassExpIndirectApiResult> SetVeskPassExpIndirectAsync(VeskPassKey veskPassKey,
                                                                              VeskPassExp veskPassExp) = 0;
    virtual Task<SetVeskPassReceivedRewardLevelIndirectApiResult> SetVeskPassReceivedRewardLevelIndirectAsync(
        VeskPassKey veskPassKey, int rewardLevel) = 0;
    // The same flag applies to all features, so false asks to lock them and true to unlock them.
    // Use SetManagedFeatureIndirectAsync to treat one differently.
    virtual Task<SetAllManagedFeatureIndirectApiResult> SetAllManagedFeatureIndirectAsync(bool unlocked) = 0;
    virtual Task<SetManagedFeatureIndirectApiResult> SetManagedFeatureIndirectAsync(ManagedFeatureKey managedFeatureKey,
                                                                                    bool unlocked) = 0;
    // Ends the one membership named by the key, while DeleteAllSubscriptionIndirectAsync takes no
    // key and cannot be limited to one.
    virtual Task<UnsubscribeMembershipIndirectApiResult> UnsubscribeMembershipIndirectAsync(
        MerchandiseMembershipKey merchandiseMembershipKey) = 0;
    virtual Task<DeleteAllSubscriptionIndirectApiResult> DeleteAllSubscriptionIndirectAsync() = 0;
    // The cancelling of a like and the count of likes are separate requests on the same Mid. The
    // home visit calls below are built the same way.
    virtual Task<CancelLikeVillageIndirectApiResult> CancelLikeVillageIndirectAsync(Mid mid) = 0;
    virtual Task<UpdateVillageLikeCountIndirectApiResult> UpdateVillageLikeCountIndirectAsync(Mid mid, int count) = 0;
    virtual Task<CancelHomeVisitIndirectApiResult> CancelHomeVisitIndirectAsync(Mid mid) = 0;
    virtual Task<UpdateHomeVisitCountIndirectApiResult> UpdateHomeVisitCountIndirectAsync(Mid mid, int count) = 0;
    // The caller chooses how many entries to make but not what is in them, so a test should not
    // expect particular contents.
    virtual Task<InjectRandomSocialLogIndirectApiResult> InjectRandomSocialLogIndirectAsync(int count) = 0;
    virtual Task<DeleteAllSocialLogIndirectApiResult> DeleteAllSocialLogIndirectAsync() = 0;
    // The follows of both directions have their own calls: this one sends them, and
    // ReceiveRandomFollowIndirectAsync has them come in.
    virtual Task<SendRandomFollowIndirectApiResult> SendRandomFollowIndirectAsync(int count) = 0;
    virtual Task<ReceiveRandomFollowIndirectApiResult> ReceiveRandomFollowIndirectAsync(int count) = 0;
    virtual Task<InjectRandomGiftLogIndirectApiResult> InjectRandomGiftLogIndirectAsync(int count) = 0;
    virtual Task<DeleteAllGiftLogIndirectApiResult> DeleteAllGiftLogIndirectAsync() = 0;
    // Both counts are ints and both are required. The order is following, then followers: 3, 10
    // asks for 3 followed players and 10 followers.
    virtual Task<SetFollowCountIndirectApiResult> SetFollowCountIndirectAsync(int followingCount,
                                                                              int followerCount) = 0;
    virtual Task<ChangeFirstCityRatingMidIndirectApiResult> ChangeFirstCityRatingMidIndirectAsync(Mid mid) = 0;
    // The count belongs to one event, so each attendance event needs its own request.
    virtual Task<SetAttendanceDayCountIndirectApiResult> SetAttendanceDayCountIndirectAsync(EventKey eventKey,
                                                                                            int dayCount) = 0;
    // The narrowest of three calls: this one completes the mission of one key, the next those of a
    // group, and the third those of all mission events. Each brings back a different message, so
    // their results are not interchangeable.
    virtual Task<CompleteEventMissionMemberIndirectApiResult> CompleteEventMissionMemberIndirectAsync(
        EventMissionKey eventMissionKey) = 0;
    virtual Task<CompleteAllEventMissionMembersInGroupIndirectApiResult>
    CompleteAllEventMissionMembersInGroupIndirectAsync(EventGroupKey eventGroupKey) = 0;
    virtual Task<CompleteAllMissionEventsIndirectApiResult> CompleteAllMissionEventsIndirectAsync() = 0;
    // Covers mission events alone. Attendance events have their own reset, so starting over with
    // both kinds takes two requests.
    virtual Task<ResetAllMissionEventInfosIndirectApiResult> ResetAllMissionEventInfosIndirectAsync() = 0;
    virtual Task<ResetAllAttendanceEventInfosIndirectApiResult> ResetAllAttendanceEventInfosIndirectAsync() = 0;
    // Sets a count for one mission and brings back Empty, where the completing calls above bring
    // back a message of their own.
    virtual Task<SetMissionEventCompleteCountIndirectApiResult> SetMissionEventCompleteCountIndirectAsync(
        EventMissionKey eventMissionKey, int completeCount) = 0;
    // The call ActivateEventForce.
    virtual Task<ForceActivateEventIndirectApiResult> ForceActivateEventIndirectAsync(EventKey eventKey) = 0;
    // The call SetSeasonBlockMileage.
    virtual Task<SetSeasonCurrencyIndirectApiResult> SetSeasonCurrencyIndirectAsync(SeasonCurrencyKey seasonCurrencyKey,
                                                                                    int amount) = 0;
    // The type chooses which time currency is set. These are not reached through
    // SetCurrencyIndirectAsync, which takes a CurrencyType and a pair of amounts.
    virtual Task<SetTimeCurrencyIndirectApiResult> SetTimeCurrencyIndirectAsync(TimeCurrencyType timeCurrencyType,
                                                                                int amount) = 0;
    virtual Task<ResetBlueprintBuildModeHelpSkipCountIndirectApiResult>
    ResetBlueprintBuildModeHelpSkipCountIndirectAsync() = 0;
    // Takes a key in spite of the All in its name, so each request names one lite membership.
    virtual Task<ResetAllMembershipLiteInfosIndirectApiResult> ResetAllMembershipLiteInfosIndirectAsync(
        MerchandiseLiteMembershipKey key) = 0;
    // Sets two moments and not a length, so the duration is what lies between them: a start at
    // 10:00 and an expiry at 11:30 give 90 minutes. Both have the same type, so swapping them
    // compiles.
    virtual Task<UpdateMembershipLiteDurationIndirectApiResult> UpdateMembershipLiteDurationIndirectAsync(
        MerchandiseLiteMembershipKey key, UtcTime startTime, UtcTime expireTime) = 0;
    virtual Task<ClearMyPlayMapIndirectApiResult> ClearMyPlayMapIndirectAsync() = 0;
    virtual Task<ChangeFriendInvitePointIndirectApiResult> ChangeFriendInvitePointIndirectAsync(
        FriendInvitationScore score) = 0;
    // The count concerns the reviews of one map. How often it was played is set apart, by
    // SetMultiModePlayCountIndirectAsync.
    virtual Task<SetReviewMultiModePlayMapIndirectApiResult> SetReviewMultiModePlayMapIndirectAsync(
        PlayMapGuid playMapGuid, int count) = 0;
    virtual Task<SetMultiModePlayCountIndirectApiResult> SetMultiModePlayCountIndirectAsync(PlayMapGuid playMapGuid,
                                                                                            int count) = 0;
    // Starts from an existing guid and a count, and is the one dummy call whose response is a
    // message of its own instead of Empty.
    virtual Task<CreateMultiModePlayMapDummyIndirectApiResult> CreateMultiModePlayMapDummyIndirectAsync(
        PlayMapGuid playMapGuid, int count) = 0;
    // The flag holds for the whole batch. A mix of full and open rooms takes two requests, such as
    // 3 with true and then 2 with false.
    virtual Task<CreateMultiModePlayRoomDummyIndirectApiResult> CreateMultiModePlayRoomDummyIndirectAsync(
        int count, bool isFullRoom) = 0;
    // Takes no guid or count, so the dummies cannot be removed one by one. The rooms are removed
    // by a separate call.
    virtual Task<DeleteMultiModePlayMapDummyIndirectApiResult> DeleteMultiModePlayMapDummyIndirectAsync() = 0;
    virtual Task<DeleteMultiModePlayRoomDummyIndirectApiResult> DeleteMultiModePlayRoomDummyIndirectAsync() = 0;
    // The sub key is optional, and std::nullopt says that there is none. That differs from passing
    // a default-made sub key, which counts as a value that is present.
    virtual Task<UpdateTypeAccountMissionCountIndirectApiResult> UpdateTypeAccountMissionCountIndirectAsync(
        AccumulatedPropertyKey key, std::optional<AccumulatedPropertySubKey> subKey, int count) = 0;
};

}
