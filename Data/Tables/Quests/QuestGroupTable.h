#pragma once

#include "Base/Records/PlayCondition.h"
#include "Base/Records/QuestKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

struct QuestGroupInfo {
    // The row's position, counted from 1.
    QuestGroupKey Key;
    QuestGroupName Name;
    // Made up for a group that is missing.
    bool IsError = false;
    // A group opens when all of the first hold and any of the others.
    std::vector<PlayCondition> AndCondition, OrCondition;

    std::string ToString() const { return Key.ToString(); }
    static void Describe(Record<QuestGroupInfo>& record);
};

// The groups of quests in the order in which they are played. Error rows are added at the end.
class QuestGroupTable {
public:
    using Row = QuestGroupInfo;

    explicit QuestGroupTable(std::vector<QuestGroupInfo> rows);

    int Count() const { return static_cast<int>(_rows.size()); }
    auto begin() const { return _rows.begin(); }
    auto end() const { return _rows.end(); }

    // Null when there is none.
    const QuestGroupInfo* TryGet(const QuestGroupName& name) const;
    // Throws an IndexOutOfRangeException for a key below 1.
    const QuestGroupInfo& operator[](QuestGroupKey key) const;
    const QuestGroupInfo& operator[](const QuestGroupName& name) const;

    bool IsLast(QuestGroupKey key) const { return key.ToIndex() == Count() - 1; }
    // Throws an IndexOutOfRangeException for a key without a group.
    const QuestGroupName& GetQuestGroupNameForKey(QuestGroupKey key) const;
    QuestKey ToQuestKey(const QuestNameKey& key) const { return {(*this)[key.GroupName].Key, key.Member}; }
    QuestNameKey ToQuestNameKey(const QuestKey& key) const { return {(*this)[key.Group].Name, key.Member}; }

private:
    const QuestGroupInfo& AddErrorInfo(const std::string& requested) const;

    // Grows without moving what it holds.
    mutable std::deque<QuestGroupInfo> _rows;
    mutable std::unordered_map<QuestGroupName, const QuestGroupInfo*> _byName;
};

}
