/*
 * Offers three occasions for unlocking earned features: a look at the quests completed so far, the
 * start of a quest, and a level. Each returns a task that the caller has to await to learn of a
 * failure.
 */
#pragma once

#include <vector>

#include "Base/Records/QuestKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Tasks/Task.h"
#include "Game/Quests/Fwd.h"

namespace Nimb::Game {

// Asks the server to unlock what the player has earned. A request that fails ends the task.
class ManagedFeatureUnlockService : public Object {
public:
    ManagedFeatureUnlockService(Network::IUserApi& userApi, Transactor& transactor,
                                const ManagedFeatureRecord& features, const QuestRecordSet& quests,
                                const QuestGroupTable& groups, const QuestMemberTable& members,
                                const ContentsUnlockFlagTable& contents)
        : _userApi(userApi),
          _transactor(transactor),
          _features(features),
          _quests(quests),
          _groups(groups),
          _members(members),
          _contents(contents) {}

    Task<> UnlockFeaturesForCompletedQuestsAsync();
    // Those of all quests before this one.
    Task<> UnlockFeaturesForStartedQuestAsync(QuestKey questKey);
    // Covers the given level and all below it, so features missed at an earlier level are made up
    // for.
    Task<> UnlockFeaturesForLevel(Level level);

private:
    using Keys = std::vector<ManagedFeatureKey>;

    // The current quest's own features are not included.
    Keys CollectFeaturesToUnlock(QuestKey currentQuestKey) const;
    Keys CollectFeaturesOfCompletedGroups() const;
    void AddLocked(const Keys& keys, Keys& locked) const;
    // Takes the keys by value, so that the coroutine owns them while it runs.
    Task<> UnlockAsync(Keys keys);

    // None of these are owned; they must outlive the service and its running tasks.
    Network::IUserApi& _userApi;
    Transactor& _transactor;
    const ManagedFeatureRecord& _features;
    const QuestRecordSet& _quests;
    const QuestGroupTable& _groups;
    const QuestMemberTable& _members;
    const ContentsUnlockFlagTable& _contents;
};

}
