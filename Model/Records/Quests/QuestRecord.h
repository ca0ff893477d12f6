#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Base/Records/PlayCondition.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

// How far the player has come with conditions.
class PlayConditionRecord {
public:
    struct Progress {
        PlayEventType EventType{};
        // What it is about. Empty for most.
        std::string Key;
        int Value = 0;
    };

    PlayConditionRecord() = default;
    explicit PlayConditionRecord(std::vector<Progress> progressList) : _progressList(std::move(progressList)) {}
    // A list of lists of texts: the event type, the key if there is one, and the value.
    explicit PlayConditionRecord(std::string_view detailJson);

    const std::vector<Progress>& ProgressList() const { return _progressList; }
    // Logs an error and gives 0 when nothing is known of such a condition.
    int GetProgressValueForPlayCondition(const PlayCondition& condition) const;

protected:
    std::vector<Progress> _progressList;
};

class QuestRecord : public PlayConditionRecord {
public:
    explicit QuestRecord(QuestKey key) : _key(key) {}
    QuestRecord(QuestKey key, std::string_view detailJson) : PlayConditionRecord(detailJson), _key(key) {}
    QuestRecord(QuestKey key, std::vector<Progress> progressList)
        : PlayConditionRecord(std::move(progressList)), _key(key) {}

    QuestKey Key() const { return _key; }
    QuestGroupKey GroupKey() const { return _key.Group; }
    QuestMemberIndex MemberIndex() const { return _key.Member; }

    bool IsFulfilled(const PlayCondition& condition) const;
    // Both add to the first progress that matches, if there is one.
    void AddProgressValue(PlayEventType eventType, int amount);
    void AddProgressValue(PlayEventType eventType, std::string_view key, int amount);

private:
    QuestKey _key;
};

}
