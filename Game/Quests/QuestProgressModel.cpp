/*
 * Measures how far the player has come with one quest by asking a checker about its completion
 * conditions and its optional skip condition. The constructor stores the results, UpdateProgress
 * refreshes them from the record, and the queries work on what is stored.
 */
#include "Game/Quests/QuestProgressModel.h"

#include <algorithm>

#include "Data/Preferences/BootingPrefs.h"
#include "Game/Quests/Conditions/QuestPlayConditionChecker.h"

namespace Nimb::Game {

namespace {

bool AreAllCollecting(const std::vector<PlayCondition>& conditions) {
    return std::ranges::all_of(
        conditions, [](const PlayCondition& condition) { return PlayConditionTypeUtils::IsCollecting(condition.Key); });
}

float RateOf(const PlayConditionProgress& progress) {
    // A fulfilled condition counts in full whatever its rate, and no condition counts for more
    // than 1.
    return progress.IsFulfilled() ? 1 : std::min(1.0F, progress.GetProgressRate());
}

}

QuestProgressModel::QuestProgressModel(const Model::QuestRecord& record, const Data::QuestMemberInfo& info,
                                       const IQuestPlayConditionChecker& checker)
    : QuestKey(record.Key()),
      QuestMemberInfo(info),
      ConditionProgressList(checker.GetProgress(record, info.CompleteCondition)),
      IsAllCollecting(AreAllCollecting(info.CompleteCondition)) {
    if (info.SkipCondition) SkipProgress = checker.GetProgress(record, *info.SkipCondition);
}

bool QuestProgressModel::IsFulfilled() const {
    // A quest without conditions is fulfilled from the start, as all_of is true for an empty list.
    return std::ranges::all_of(ConditionProgressList, &PlayConditionProgress::IsFulfilled);
}

bool QuestProgressModel::IsAutoComplete() const {
    return QuestMemberInfo.IsAutoComplete && BootingPrefs::IsTutorialEnabled();
}

float QuestProgressModel::GetProgressRate() const {
    if (ConditionProgressList.empty()) return 1;
    float sum = 0;
    for (const PlayConditionProgress& progress : ConditionProgressList) sum += RateOf(progress);
    // The plain mean: rates of 1 and 0.5 give 0.75. The empty list has returned above, which
    // avoids a division by zero.
    return sum / static_cast<float>(ConditionProgressList.size());
}

void QuestProgressModel::UpdateProgress(const QuestRecord& record, const IQuestPlayConditionChecker& checker) {
    // Progress and condition are paired by index, so the list must keep the order and length of
    // CompleteCondition.
    for (std::size_t i = 0; i < ConditionProgressList.size(); ++i) {
        // What is needed stays as it was at the start.
        ConditionProgressList[i].Current = checker.GetProgress(record, QuestMemberInfo.CompleteCondition[i]).Current;
    }
    if (SkipProgress) SkipProgress = checker.GetProgress(record, *QuestMemberInfo.SkipCondition);
}

}
