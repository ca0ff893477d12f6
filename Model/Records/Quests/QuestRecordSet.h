#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "Model/Records/Quests/QuestRecord.h"

namespace Nimb::Model {

// Groups of quests are begun, played member by member, and completed. One quest is played at a time; between two
// members of a group, the next one is pending.
class QuestRecordSet {
public:
    QuestRecordSet() = default;
    QuestRecordSet(std::optional<QuestRecord> initialQuest, std::vector<QuestGroupKey> completedQuestGroups);
    // One character for each group, and what is known of the first group that is under way.
    explicit QuestRecordSet(const Protocol::ProtoQuestInfo& info);

    // Null when no quest is played.
    const QuestRecord* TryGetQuestOnProgress() const { return _questOnProgress ? &*_questOnProgress : nullptr; }
    const std::vector<QuestGroupKey>& CompletedQuestGroups() const { return _completedQuestGroups; }
    // The quest that the server has begun and the game has yet to show. Null when there is none.
    const QuestRecord* InitialQuestNeedsToBeActivated() const { return _initialQuest ? &*_initialQuest : nullptr; }

    bool IsOnProgress() const { return _questOnProgress.has_value(); }
    bool IsOnProgress(QuestGroupKey group) const { return IsOf(_questOnProgress, group); }
    bool IsOnProgress(QuestKey key) const { return _questOnProgress && _questOnProgress->Key() == key; }
    bool IsPending(QuestGroupKey group) const { return _pendingQuestKey && _pendingQuestKey->Group == group; }
    bool IsCompleted(QuestGroupKey group) const;
    bool IsCompleted(QuestKey key) const;
    bool IsNotCompleted(QuestKey key) const { return !IsCompleted(key); }
    bool IsNotStarted(QuestGroupKey group) const;

    void StartQuest(QuestRecord quest);
    void CompleteQuest(QuestKey key, bool isGroupCompleted);
    // Of the quest that is played, if there is one.
    void AddAmount(PlayEventType eventType, int amount);
    void AddAmount(PlayEventType eventType, std::string_view key, int amount);

    // These set the state whatever it was.
    void ForceSetQuestOnProgress(QuestRecord quest);
    void ForceClearQuestOnProgress();
    void ForceAddCompletedQuestGroup(QuestGroupKey group);
    void ForceEraseQuestGroup(QuestGroupKey group);

private:
    static bool IsOf(const std::optional<QuestRecord>& quest, QuestGroupKey group) {
        return quest && quest->GroupKey() == group;
    }
    void SetUnderWay(QuestKey key, const Protocol::ProtoQuestDetailInfo* detail);

    std::optional<QuestRecord> _questOnProgress;
    // In the order in which they were completed.
    std::vector<QuestGroupKey> _completedQuestGroups;
    std::optional<QuestRecord> _initialQuest;
    std::optional<QuestKey> _pendingQuestKey;
};

}
