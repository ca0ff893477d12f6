/*
 * Answers the calls that read and advance the lasting progress of a player: tutorial flags,
 * unlocked features, counted deeds, master level rewards and ability levels. All of it is kept in
 * the caller's save, and the plain reads copy it straight into the answer. Deeds that the client
 * reports are parsed from their names and passed on to Deeds or EventCounts. Rewards and ability
 * levels also move items, so these functions check first, then go through Belongings and answer
 * with its changes.
 */
#include <algorithm>

#include "Base/Types/EnumHelper.h"
#include "Data/Tables/Abilities/AbilityTables.h"
#include "Data/Tables/Interface/ManagedFeatureTable.h"
#include "Data/Tables/SeasonPass/VeskMasterLevelTable.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/EventCounts.h"
#include "Services/CommunityService.pb.h"

// How far players have come: what they have seen, unlocked and counted.
namespace Nimb::Server {

using namespace Protocol;

namespace {

// The limit keeps the flags of a player within 4096 / 64 = 64 words, whatever index a client
// sends.
constexpr int flagsInWord = 64, flagLimit = 4096;

void SetTutorialFlag(Saves::Player& player, int flag) {
    if (flag < 0 || flag >= flagLimit) throw Refusal();
    auto& words = *player.mutable_tutorialflags();
    while (words.size() <= flag / flagsInWord) words.Add(0);
    // Flag 70 is bit 6 of word 1, and the loop above has made sure that there are two words. The
    // one has to be 64 bits wide, since an int could not be shifted far enough. Setting a flag
    // twice changes nothing.
    words[flag / flagsInWord] |= std::uint64_t{1} << flag % flagsInWord;
}

// A template because two calls with different answer types share the same list field.
template <class Answer>
void ListFeatures(const Caller& caller, Answer& answer) {
    // Only unlocked features are stored and listed, so a key that is absent counts as still
    // locked.
    for (const std::string& key : caller.Player.unlockedfeatures()) {
        ProtoManagedFeature& feature = *answer.add_managedfeaturelist();
        feature.set_key(key);
        feature.set_state(Unlocked);
    }
}

void UnlockFeatures(Caller& caller, const ProtoUnlockManagedFeatureReq& request) {
    const auto& features = caller.Rules.Get<Data::ManagedFeatureTable>();
    auto& unlocked = *caller.Player.mutable_unlockedfeatures();
    for (const std::string& key : request.managedfeaturekeylist()) {
        if (!features.TryGetValue(ManagedFeatureKey(key))) throw Refusal();
        // A key that is already there is passed over, so unlocking again does no harm and the list
        // has no duplicates.
        if (std::ranges::find(unlocked, key) == unlocked.end()) *unlocked.Add() = key;
    }
}

// What only the client can see happen, such as an opened page.
void CountSeen(Caller& caller, const ProtoTriggerClientSideCheckMissionReq& request) {
    for (const ProtoMissionTargetInfo& target : request.targetlist()) {
        // The client names the deed by text, and a name that is no PlayEventType is refused.
        const auto deed = ParseEnum<PlayEventType>(target.conditionkey());
        if (!deed) throw Refusal();
        // Event missions have counters of their own, and every other target goes to the general
        // ones. An entry counts once, as the client has no say in the amount.
        if (target.target() == EventMission) {
            EventCounts::Add(caller, *deed, 1, target.subkey());
        } else {
            Deeds::Count(caller, *deed, 1, target.subkey());
        }
    }
}

void TakeMasterReward(Caller& caller, int index, ProtoItemUpdateResult& answer) {
    const auto& rewards = caller.Rules.Get<Data::VeskMasterLevelTable>();
    const VeskMasterExp exp(caller.Player.world().veskmasteraccumulatedexp());
    // Games know no refusal here, and start anew when they meet one.
    if (index <= caller.Player.lastmasterreward()) return;
    // One after the other.
    if (index != caller.Player.lastmasterreward() + 1 || index > rewards.GetLastRewardIndex()) throw Refusal();
    if (rewards[index].VeskMasterExp > exp) throw Refusal();
    caller.Player.set_lastmasterreward(index);
    Belongings belongings(caller);
    belongings.Receive(rewards[index].RewardItems);
    // Read after the reward is received, so that the answer contains it.
    answer = belongings.Changes();
}

void RaiseAbility(Caller& caller, const std::string& key, ProtoLevelUpUserAbilityRes& answer) {
    auto& abilities = *caller.Player.mutable_abilities();
    const auto found = std::ranges::find(abilities, key, &ProtoAbility::key);
    // An ability that is not in the save stands at level 1, so the first raise stores it with
    // level 2.
    const int level = found == abilities.end() ? 1 : found->level();
    const auto& levels = caller.Rules.Get<Data::AbilityLevelTable>();
    const AbilityKey ability(key);
    // The highest level has no next step, so this is settled before a price is looked up.
    if (levels.IsMaxLevel({ability, Level(level)})) throw Refusal();
    Belongings belongings(caller);
    // The price stands with the level that the player leaves: going from 1 to 2 costs what level 1
    // lists. Paying comes before the ability is touched, so a refusal there leaves its level
    // alone.
    belongings.Pay(levels[{ability, Level(level)}].PriceItems);
    // The search result points into this list, so nothing may add to or remove from it between the
    // search and this line.
    ProtoAbility& raised = found == abilities.end() ? *abilities.Add() : *found;
    raised.set_key(key);
    raised.set_level(level + 1);
    *answer.mutable_ability() = raised;
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

void AddProgress(CallTable& calls) {
    calls.On(Rpcs::GetTutorialGuideFlags, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_flags() = caller.Player.tutorialflags();
    });
    calls.On(Rpcs::SetTutorialGuideFlag,
             [](Caller& caller, const auto& request, auto&) { SetTutorialFlag(caller.Player, request.flagindex()); });
    calls.On(Rpcs::GetManagedFeatureList,
             [](Caller& caller, const auto&, auto& answer) { ListFeatures(caller, answer); });
    calls.On(Rpcs::UnlockManagedFeature, [](Caller& caller, const auto& request, auto& answer) {
        UnlockFeatures(caller, request);
        // The answer is the whole list after the change, not just the new keys.
        ListFeatures(caller, answer);
    });
    calls.On(Rpcs::GetAccumulatedCountList,
             [](Caller& caller, const auto&, auto& answer) { *answer.mutable_acclist() = caller.Player.counts(); });
    calls.On(Rpcs::GetHomeMissionCollectingInfo, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_progresslist() = caller.Player.homemissions();
    });
    calls.On(Rpcs::TriggerClientSideCheckMission,
             [](Caller& caller, const auto& request, auto&) { CountSeen(caller, request); });
    calls.On(Rpcs::UserQuestActionComplete, [](Caller& caller, const auto& request, auto&) {
        const auto deed = ParseEnum<PlayEventType>(request.questtriggerkey());
        if (!deed) throw Refusal();
        Deeds::Count(caller, *deed);
    });
    calls.On(Rpcs::IncEnterSharingCount, [](Caller& caller, const auto& request, auto&) {
        using enum PlayEventType;
        // The order matters, since the number that the client sends is the index: 0 is an
        // attraction, 1 a profile, 2 a blueprint.
        const PlayEventType deeds[] = {EnterAttractionSharing, EnterMyProfileSharing, EnterBlueprintSharing};
        // Numbers outside the array are pulled to its ends instead of being refused: -1 counts as
        // 0, and 7 as 2.
        Deeds::CountForever(caller, deeds[std::clamp<int>(request.sharingkind(), 0, 2)]);
    });
    calls.On(Rpcs::GetVeskMasterLevelRewardAchieveIndex, [](Caller& caller, const auto&, auto& answer) {
        answer.set_rewardachieveindex(caller.Player.lastmasterreward());
    });
    calls.On(Rpcs::ReceiveVeskMasterLevelReward, [](Caller& caller, const auto& request, auto& answer) {
        TakeMasterReward(caller, request.rewardachieveindex(), *answer.mutable_itemupdateresult());
    });
    calls.On(Rpcs::LevelUpUserAbility, [](Caller& caller, const auto& request, auto& answer) {
        RaiseAbility(caller, request.abilitykey(), answer);
    });
}

const RegisterCalls registeredProgress(&AddProgress);

}

}
