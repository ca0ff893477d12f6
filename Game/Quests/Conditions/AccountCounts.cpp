/*
 * Maps each kind of event to a small function that reads its answer from the account. Two tables,
 * built on first use, hold the questions with a yes or no and the counts; FindQuestion and
 * FindCount look in them and hand back a plain function pointer, or null. Counts that are in no
 * table fall back on the accumulated counters or on those of the village. AccountConditionChecker
 * calls what it gets with the state and the condition, so the functions keep nothing between
 * calls.
 */
#include <unordered_map>

#include "Base/Records/PlayCondition.h"
#include "Base/Records/VillageLayout.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Game/Accounts/LoginManagerBridge.h"
#include "Game/Quests/Conditions/AccountState.h"
#include "Game/Rules/Events/EventConditionChecker.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Game::AccountCounts {

using namespace PlayConditionUtils;

namespace {

using State = const AccountState&;
using Condition = const PlayCondition&;

// Counters of the server bear the names of their events.
std::int64_t CountAccumulated(State state, Condition condition) {
    // The key is made from the event alone, so Value1 has no say here, unlike in
    // CountAccumulatedOf.
    return state.Records.AccumulatedCountRecordSet[AccumulatedPropertyKey(condition.Key)].Count;
}

// Narrows the counter of the event by Value1, such as one building for
// BlockEditCountByBuildingKey.
std::int64_t CountAccumulatedOf(State state, Condition condition) {
    return state.Records.AccumulatedCountRecordSet
        .GetMatchRecords(AccumulatedPropertyKey(condition.Key), AccumulatedPropertySubKey(condition.Value1))
        .Count;
}

std::int64_t CountSpecialBlocksOfGrade(State state, Condition condition) {
    std::int64_t count = 0;
    for (const auto& [block, amount] : state.Records.SpecialBlockInventory) {
        // Adds up the amounts, not the entries: two blocks of the wanted grade, held 3 and 4
        // times, give 7.
        if (static_cast<int>(state.Blocks[block].Grade) == GetValue1AsInt(condition)) count += amount;
    }
    return count;
}

std::int64_t CountPiposOfGrade(State state, Condition condition) {
    const PerkPipoGrade grade = GetValue1AsPerkPipoGrade(condition);
    // The grade is not in the pipo's record but in the detail table, under its perk key. Each
    // record counts as one.
    return std::ranges::count_if(state.Records.PerkPipoRecordSet,
                                 [&](const auto& pipo) { return state.PipoDetails[pipo->PerkKey()].Grade == grade; });
}

// What the player wears mostly stays in his bag, where it counts already.
std::int64_t CountCostumes(State state, Condition) {
    const auto& bag = state.Records.CostumeItemInventory;
    const auto& look = state.Records.MypoRecord.PipoCostumeAppearance;
    const auto worn = look ? look->GetEquippedCostumeItemKeys() : std::vector<CostumeItemKey>();
    // Adds just those worn items that the bag lacks, so nothing counts twice. A bag with a total
    // of 10 and three worn items, one of them not in the bag, gives 11.
    return bag.TotalCount() + std::ranges::count_if(worn, [&](CostumeItemKey item) { return !bag.HasItem(item); });
}

std::int64_t FindPipoLevel(State state, Condition condition) {
    const auto pipo = state.Records.PerkPipoRecordSet.TryGet(GetValue1AsPerkKey(condition));
    // A pipo the player does not have counts as level 0, so a condition on its level can be asked
    // before he gets it.
    return pipo ? pipo->Level.GetValue() : 0;
}

std::int64_t FindCreatorGrade(State state, Condition) {
    const CreatorSimpleRecord& creator = state.Records.User.Creator;
    // Without a grade there is nothing to look up, so this must come before the table is asked.
    if (creator.Grade == CreatorGrade::None) return 0;
    // The number compared is the index of the table's entry for this grade and experience, not the
    // value of the grade itself.
    return state.CreatorGrades.GetInfoByExp(creator.Grade, creator.Exp).Index;
}

bool IsSubscribed(State state, Condition condition) {
    const MembershipPurchaseInfo info = state.Records.MembershipRecord.GetPurchaseInfo(MembershipKey(condition.Value1));
    // Measured against the clock at each call, so the answer can change while the records stay the
    // same.
    return info.IsBenefitAvailable(ClockUtils::Now(state.Clock));
}

// True once the player has cleaned a site that holds the wanted prop and was not his from the
// start. If the prop stands on sites 4 and 9 and the layout already lists 4 as owned, only
// cleaning 9 makes it true.
bool IsEmptyPropCleaned(State state, Condition condition) {
    const ResourcePropKey prop = GetValue1AsResourcePropKey(condition);
    const auto initial = state.Layout.OwnedSites();
    return std::ranges::any_of(state.Records.VillageRecord.SiteCleanRecordSet.GetOwnedSites(), [&](const auto site) {
        const SiteLayout* found = state.Layout.TryGet(site);
        // A site in the record that the layout does not know is passed over rather than followed
        // through a null pointer.
        return found && found->PropKey == prop && std::ranges::count(initial, site) == 0;
    });
}

const std::unordered_map<PlayEventType, IsTrue>& Questions() {
    using enum PlayEventType;
    // Built once, on the first call, and shared by all later ones. The lambdas must capture
    // nothing, or they would not convert to the function pointer IsTrue.
    static const std::unordered_map<PlayEventType, IsTrue> questions{
        {CompleteQuestGroup,
         [](State state, Condition condition) {
             // The condition names the group, while the records go by key, so the table
             // translates. A name it does not have can make the table grow, which whoever walks
             // through it must bear in mind.
             const QuestGroupKey group = state.QuestGroups[GetValue1AsQuestGroupName(condition)].Key;
             return state.Records.QuestRecordSet.IsCompleted(group);
         }},
        {CompleteQuestGroupMember,
         [](State state, Condition condition) {
             const QuestKey quest = state.QuestGroups.ToQuestKey(GetValue1AsQuestNameKey(condition));
             return state.Records.QuestRecordSet.IsCompleted(quest);
         }},
        {UnlockSiteGroup,
         [](State state, Condition condition) {
             return state.Records.VillageRecord.SiteGroupUnlockRecord.IsUnlocked(GetValue1AsSiteGroupIndex(condition));
         }},
        {GetEmptyProp, &IsEmptyPropCleaned},
        {GetCollectingBookReward,
         [](State state, Condition condition) {
             return state.Records.CollectingBookRewardRecord.HasReceived(GetValue1AsBlockGroupKey(condition));
         }},
        {RegisterNickname, [](State state, Condition) { return !state.Records.User.Name.empty(); }},
        {RegisterSignatureBuilding,
         [](State state, Condition) {
             return state.Records.VillageRecord.SegmentRecordSet.IsSignatureSegmentNotHome();
         }},
        {TutorialFlagTriggered,
         [](State state, Condition condition) { return state.Records.TutorialFlagRecord[GetValue1AsInt(condition)]; }},
        {TutorialFlagNotTriggered,
         [](State state, Condition condition) { return !state.Records.TutorialFlagRecord[GetValue1AsInt(condition)]; }},
        {UnlockManagedFeature,
         [](State state, Condition condition) {
             return state.Records.ManagedFeatureRecord.IsUnlocked(GetValue1AsManagedFeatureKey(condition));
         }},
        {SubscribedStatus, &IsSubscribed},
        {CompleteEventKey,
         [](State state, Condition condition) {
             return state.EventConditions.IsClearedEvent(EventKey(condition.Value1));
         }},
        {CompleteEventGroupKey,
         [](State state, Condition condition) {
             // The checker of events gives a state for the whole group, and IsCleared brings it
             // down to the yes or no that a question needs.
             return IsCleared(state.EventConditions.GetEventMissionGroupState(EventGroupKey(condition.Value1)));
         }},
    };
    return questions;
}

const std::unordered_map<PlayEventType, CountOf>& Counts() {
    using enum PlayEventType;
    // A lambda converts to CountOf only if it returns exactly std::int64_t, hence the return types
    // written out where the body yields a bool or another number. Facts such as a linked account
    // stand here as 1 or 0 and are compared with the needed value.
    static const std::unordered_map<PlayEventType, CountOf> counts{
        {PlayEventType::GreenEssence,
         [](State state, Condition) { return state.Records.Wallet.GreenEssence.GetTotalValue(); }},
        {UserLevel, [](State state, Condition) -> std::int64_t { return state.Records.User.Level.GetValue(); }},
        {OwnedPipoCount,
         [](State state, Condition) -> std::int64_t { return state.Records.PerkPipoRecordSet.Count(); }},
        {VeskMasterLevel,
         [](State state, Condition) -> std::int64_t { return state.Records.User.VeskMasterLevel.GetValue(); }},
        {PipoCostumeItemCount, &CountCostumes},
        {RegisterCreator,
         [](State state, Condition) -> std::int64_t { return state.Records.CreatorChallengeRecord.IsCompleted(); }},
        {OwnedSpecialBlockGradeCount, &CountSpecialBlocksOfGrade},
        {OwnedPerkPipoGradeCount, &CountPiposOfGrade},
        {ExistRepImage,
         [](State state, Condition) -> std::int64_t {
             // Gives 1 if the slot holds an image and 0 if it is empty.
             return !state.Records.RepresentativeImageRecord[RepresentativeImageSlotType::Representative].empty();
         }},
        {AccountLinkingComplete, [](State state, Condition) -> std::int64_t { return !state.Login.IsGuest(); }},
        {PipoLevel, &FindPipoLevel},
        {GetResourcePropGroupKey, &CountAccumulatedOf},
        {BlockEditCountByBuildingKey, &CountAccumulatedOf},
        {FollowingUserCount,
         [](State state, Condition) -> std::int64_t { return state.Records.FollowingCountRecord.FollowingCount; }},
        {Interaction_ReceiveVillageLike,
         [](State state, Condition) -> std::int64_t { return state.Records.VillageLikeCountRecord.Count; }},
        {OwnedCreatorGrade, &FindCreatorGrade},
        {OwnedInvitationScore,
         [](State state, Condition) -> std::int64_t { return state.Records.FriendInvitationRecord.Score.GetValue(); }},
        {OwnedVeskPassExpCount, &CountAccumulated},
        {OwnedAchievementPointCount, &CountAccumulated},
    };
    return counts;
}

bool IsAccumulated(PlayEventType type) {
    using enum PlayEventType;
    // The two ranges rest on the order of the enum. An event put between their ends becomes an
    // accumulated one without an entry here, and moving an end changes which events count this
    // way.
    return PlayConditionTypeUtils::IsBetween(type, BlueprintBuyCount, EnterBlueprintSharing) ||
           PlayConditionTypeUtils::IsBetween(type, MultiPlayCount, EnterPlayMapCreateGuide);
}

}

CountOf FindCount(PlayEventType type) {
    // The table comes first, so an entry in it wins over the ranges. UserLevel, for one, is
    // answered here and never gets to the counters.
    if (const auto found = Counts().find(type); found != Counts().end()) return found->second;
    // The village is asked last, and its null, if it knows no such event either, goes on to the
    // caller, who logs it.
    return IsAccumulated(type) ? &CountAccumulated : FindVillageCount(type);
}

IsTrue FindQuestion(PlayEventType type) {
    const auto found = Questions().find(type);
    // Null is no error here but the sign for AccountConditionChecker to go on to the counts.
    return found == Questions().end() ? nullptr : found->second;
}

}
