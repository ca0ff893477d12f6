/*
 * Works out which features the player has earned through quests or level, and asks the server for
 * those that are still locked. The public methods differ in how they collect the keys; AddLocked
 * filters out what is unlocked already, and UnlockAsync sends the rest in one request and commits
 * the answer.
 */
#include "Game/Quests/Features/ManagedFeatureUnlockService.h"

#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Model/Records/Players/UnlockRecords.h"
#include "Model/Records/Quests/QuestRecordSet.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/UserApi.h"

namespace Nimb::Game {

Task<> ManagedFeatureUnlockService::UnlockFeaturesForCompletedQuestsAsync() {
    // A quest in progress also earns the features of earlier members in its own unfinished group.
    // Without one, completed groups are all there is to go by.
    const QuestRecord* current = _quests.TryGetQuestOnProgress();
    return UnlockAsync(current ? CollectFeaturesToUnlock(current->Key()) : CollectFeaturesOfCompletedGroups());
}

Task<> ManagedFeatureUnlockService::UnlockFeaturesForStartedQuestAsync(QuestKey questKey) {
    return UnlockAsync(CollectFeaturesToUnlock(questKey));
}

Task<> ManagedFeatureUnlockService::UnlockFeaturesForLevel(Level level) {
    Keys earned;
    for (const ContentsUnlockFlagInfo& info : _contents) {
        // Rows that unlock no feature are sorted out before the optional key is read.
        if (info.Level <= level && info.UnlockingManagedFeatureKey)
            AddLocked({*info.UnlockingManagedFeatureKey}, earned);
    }
    return UnlockAsync(std::move(earned));
}

void ManagedFeatureUnlockService::AddLocked(const Keys& keys, Keys& locked) const {
    // Appends without looking for duplicates, so a key named by two quests is in the list twice.
    std::ranges::copy_if(keys, std::back_inserter(locked),
                         [this](const ManagedFeatureKey& key) { return !_features.IsUnlocked(key); });
}

ManagedFeatureUnlockService::Keys ManagedFeatureUnlockService::CollectFeaturesToUnlock(QuestKey currentQuestKey) const {
    Keys earned;
    for (const QuestGroupInfo& group : _groups) {
        // Members of a completed group are taken whatever their key. In an unfinished group the
        // walk ends for good at the current quest: with members 1, 2 and 3 and the current one at
        // 2, member 1 is taken and no later group is looked at. The groups must therefore come in
        // the order of play.
        const bool isCompleted = _quests.IsCompleted(group.Key);
        for (const QuestMemberInfo& member : _members.GetMembers(group.Name)) {
            // From the current quest on, nothing is earned yet.
            if (!isCompleted && currentQuestKey <= QuestKey{group.Key, member.MemberIndex}) return earned;
            AddLocked(member.UnlockingManagedFeatureKeyList, earned);
        }
    }
    return earned;
}

ManagedFeatureUnlockService::Keys ManagedFeatureUnlockService::CollectFeaturesOfCompletedGroups() const {
    Keys earned;
    for (const QuestGroupKey group : _quests.CompletedQuestGroups()) {
        for (const QuestMemberInfo& member : _members.GetMembers(_groups[group].Name)) {
            AddLocked(member.UnlockingManagedFeatureKeyList, earned);
        }
    }
    return earned;
}

Task<> ManagedFeatureUnlockService::UnlockAsync(Keys keys) {
    // With nothing to unlock, the task ends without a request.
    if (!keys.empty()) co_await CommitAsync(_transactor, _userApi.UnlockManagedFeatureAsync(std::move(keys)));
}

}
