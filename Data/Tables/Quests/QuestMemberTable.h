#pragma once

#include <span>

#include "Base/Records/PlayCondition.h"
#include "Base/Records/QuestKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Npc.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// One step of a group of quests.
class QuestMemberInfo {
public:
    struct CompleteAction {
        std::optional<int> RewardKey;
        std::string QuestDialogue;

        static void Describe(Record<CompleteAction>& record);
    };

    QuestGroupName GroupName;
    QuestMemberIndex MemberIndex;
    std::string TextKey;
    Base::TextKey Title, Desc;
    Data::Npc Npc;
    // Completes by itself as soon as the conditions hold.
    bool IsAutoComplete = false;
    std::optional<PlayCondition> SkipCondition;
    std::vector<PlayCondition> CompleteCondition;
    std::vector<ManagedFeatureKey> UnlockingManagedFeatureKeyList;

    static QuestMemberInfo CreateErrorInfo(const QuestGroupName& groupName, QuestMemberIndex index);

    QuestNameKey NameKey() const { return {GroupName, MemberIndex}; }
    std::optional<int> RewardKey() const { return _completeAction.RewardKey; }
    // Nothing where no dialogue is played.
    std::optional<std::string> TryGetStartDialogue() const { return NonEmpty(_startDialogue); }
    std::optional<std::string> TryGetRemindDialogue() const { return NonEmpty(_remindDialogue); }
    std::optional<std::string> TryGetCompleteDialogue() const { return NonEmpty(_completeAction.QuestDialogue); }

    std::string ToString() const { return MemberIndex.ToString(); }
    static void Describe(Record<QuestMemberInfo>& record);

private:
    static std::optional<std::string> NonEmpty(const std::string& text) {
        return text.empty() ? std::nullopt : std::optional(text);
    }

    std::string _startDialogue, _remindDialogue;
    CompleteAction _completeAction;
};

// The steps of one group, as the table holds them. They are addressed by their position.
class QuestMemberInfoArray {
public:
    explicit QuestMemberInfoArray(std::span<const QuestMemberInfo> members) : _members(members) {}

    auto begin() const { return _members.begin(); }
    auto end() const { return _members.end(); }
    // Throws an IndexOutOfRangeException.
    const QuestMemberInfo& operator[](QuestMemberIndex index) const;

    const QuestMemberInfo& LastMember() const { return _members.back(); }
    QuestMemberIndex GetLastMemberIndex() const { return LastMember().MemberIndex; }
    bool Contains(QuestMemberIndex index) const { return index.ToIndex() < std::ssize(_members); }
    bool IsFirstMember(QuestMemberIndex index) const { return index.IsFirst(); }
    bool IsLastMember(QuestMemberIndex index) const { return index.GetValue() == std::ssize(_members); }

private:
    // Never empty.
    std::span<const QuestMemberInfo> _members;
};

class QuestMemberTable {
public:
    using Row = QuestMemberInfo;

    // Throws an ArgumentException when the rows of a group do not stand together.
    explicit QuestMemberTable(std::vector<QuestMemberInfo> rows);

    // An error member alone for a group that is missing.
    QuestMemberInfoArray GetMembers(const QuestGroupName& groupName) const;
    const QuestMemberInfo& GetMember(const QuestGroupName& groupName, QuestMemberIndex index) const;
    const QuestMemberInfo& GetMember(const QuestNameKey& key) const { return GetMember(key.GroupName, key.Member); }

private:
    void AddGroup(std::size_t first, std::size_t end);

    std::vector<QuestMemberInfo> _rows;
    mutable std::unordered_map<QuestGroupName, std::span<const QuestMemberInfo>> _groups;
    mutable std::deque<QuestMemberInfo> _errorRows;
};

// Finds steps across the groups.
class QuestMemberTableHelper {
public:
    QuestMemberTableHelper(const QuestGroupTable& groups, const QuestMemberTable& members)
        : _groups(groups), _members(members) {}

    const QuestMemberInfo& operator[](const QuestKey& key) const;
    const QuestMemberInfo& operator[](const QuestNameKey& key) const { return _members.GetMember(key); }
    QuestMemberInfoArray operator[](QuestGroupKey key) const;

    // Nothing before the first step and behind the last one.
    std::optional<QuestNameKey> TryGetPrevQuest(const QuestNameKey& key) const;
    std::optional<QuestKey> GetPrevQuest(const QuestKey& key) const;
    const QuestMemberInfo* TryGetNextQuestMemberInfo(const QuestNameKey& key) const;

private:
    const QuestGroupTable& _groups;
    const QuestMemberTable& _members;
};

}
