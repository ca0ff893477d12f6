#pragma once

#include <optional>
#include <vector>

#include "Base/Records/PlayConditionProgress.h"
#include "Base/Records/QuestKeys.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Game/Quests/Fwd.h"
#include "Model/Records/Quests/QuestRecord.h"

namespace Nimb::Game {

// The quest that is played, and how far the player has come with it.
class QuestProgressModel {
public:
    QuestProgressModel(const Model::QuestRecord& record, const Data::QuestMemberInfo& info,
                       const IQuestPlayConditionChecker& checker);

    Base::QuestNameKey QuestNameKey() const { return QuestMemberInfo.NameKey(); }
    bool IsFulfilled() const;
    bool IsSkippable() const { return SkipProgress && SkipProgress->IsFulfilled(); }
    // Whether it belongs to the tutorial and completes itself. While the app is in review, there is no tutorial.
    bool IsAutoComplete() const;
    // From 0 to 1, over all conditions.
    float GetProgressRate() const;
    // The record of the quest goes on counting.
    void UpdateProgress(const Model::QuestRecord& record, const IQuestPlayConditionChecker& checker);

    const Base::QuestKey QuestKey;
    const Data::QuestMemberInfo& QuestMemberInfo;
    // In the order of the conditions.
    std::vector<PlayConditionProgress> ConditionProgressList;
    // Only for a quest that can be skipped.
    std::optional<PlayConditionProgress> SkipProgress;
    // Whether all conditions count what the player does.
    const bool IsAllCollecting;
};

}
