/*
 * Cuts the rows of quest steps into groups and finds steps, also across the borders of groups. The
 * table keeps one span per group name, and the arrays it hands out are views of its rows, so they
 * must not outlive it. The helper gets names and the order of groups from the group table and the
 * steps from the member table.
 */
#include "Data/Tables/Quests/QuestMemberTable.h"

#include "Data/Tables/Quests/QuestGroupTable.h"

namespace Nimb::Data {

void QuestMemberInfo::CompleteAction::Describe(Record<CompleteAction>& record) {
    using Self = CompleteAction;
    record.Fields<&Self::RewardKey>();
    record.Field<&Self::QuestDialogue>().With(TV::PatchDataDialogue());
}

void QuestMemberInfo::Describe(Record<QuestMemberInfo>& record) {
    using Self = QuestMemberInfo;
    record.Field<&Self::GroupName>().With(TV::TableFieldRef<QuestGroupTable>("Name"), TV::Required());
    // The column has another name than the member, so it is given here. Steps are found by
    // position, so those of a group have to stand in the order 1, 2, 3 without gaps.
    record.Field("MemberKey", &Self::MemberIndex).With(TV::Required(), TV::Range(1, 7));
    record.Fields<&Self::TextKey, &Self::Title, &Self::Desc, &Self::Npc>();
    record.Field<&Self::IsAutoComplete>().With(TV::Required());
    record.Fields<&Self::SkipCondition, &Self::CompleteCondition>();
    record.Field("StartDialogue", &Self::_startDialogue).With(TV::PatchDataDialogue());
    record.Field("RemindDialogue", &Self::_remindDialogue).With(TV::PatchDataDialogue());
    record.Field("CompleteAction", &Self::_completeAction);
    record.Field<&Self::UnlockingManagedFeatureKeyList>().With(TV::TableKeyRef<ManagedFeatureTable>());
}

QuestMemberInfo QuestMemberInfo::CreateErrorInfo(const QuestGroupName& groupName, QuestMemberIndex index) {
    QuestMemberInfo info;
    info.GroupName = groupName;
    info.MemberIndex = index;
    info.Npc.Texts = {"Cosmo", "Normal01"};
    return info;
}

const QuestMemberInfo& QuestMemberInfoArray::operator[](QuestMemberIndex index) const {
    // Contains tests only the upper bound, hence the separate test for a negative index.
    if (index.ToIndex() >= 0 && Contains(index)) return _members[static_cast<std::size_t>(index.ToIndex())];
    throw IndexOutOfRangeException("There is no quest " + QuestNameKey(LastMember().GroupName, index).ToString() + ".");
}

QuestMemberTable::QuestMemberTable(std::vector<QuestMemberInfo> rows) : _rows(std::move(rows)) {
    std::size_t first = 0;
    // Runs one past the last row so that the last group is closed too: for A, A, B, row 2 closes
    // rows 0 and 1, and row 3 closes row 2. Without rows there are no groups.
    for (std::size_t row = 1; row <= _rows.size(); ++row) {
        if (row < _rows.size() && _rows[row].GroupName == _rows[first].GroupName) continue;
        AddGroup(first, row);
        first = row;
    }
}

void QuestMemberTable::AddGroup(std::size_t first, std::size_t end) {
    const QuestGroupName& name = _rows[first].GroupName;
    // Fails when the rows of a group are split, as in A, B, A. The message then names row 2, where
    // the second run starts.
    if (_groups.try_emplace(name, std::span(_rows).subspan(first, end - first)).second) return;
    throw ArgumentException("Quest_Member[" + std::to_string(first) + "].GroupName: " + name.ToString() +
                            " is there already");
}

QuestMemberInfoArray QuestMemberTable::GetMembers(const QuestGroupName& groupName) const {
    const auto found = _groups.find(groupName);
    if (found != _groups.end()) return QuestMemberInfoArray(found->second);
    DebugLogger("QuestMemberTable").KeyNotFound(groupName);
    // A deque does not move its elements as it grows, so spans over earlier error rows stay valid.
    // Storing the span under the name lets the next call find it without logging again.
    const auto& error = _errorRows.emplace_back(QuestMemberInfo::CreateErrorInfo(groupName, QuestMemberIndex::First));
    return QuestMemberInfoArray(_groups[groupName] = std::span(&error, 1));
}

const QuestMemberInfo& QuestMemberTable::GetMember(const QuestGroupName& groupName, QuestMemberIndex index) const {
    return GetMembers(groupName)[index];
}

const QuestMemberInfo& QuestMemberTableHelper::operator[](const QuestKey& key) const {
    return (*this)[key.Group][key.Member];
}

QuestMemberInfoArray QuestMemberTableHelper::operator[](QuestGroupKey key) const {
    return _members.GetMembers(_groups[key].Name);
}

std::optional<QuestNameKey> QuestMemberTableHelper::TryGetPrevQuest(const QuestNameKey& key) const {
    const QuestGroupKey group = _groups[key.GroupName].Key;
    if (!key.Member.IsFirst()) return QuestNameKey(key.GroupName, key.Member.Prev());
    // The first step of the third group leads back to the last step of the second, and that of the
    // first group to nothing.
    if (group.IsFirst()) return std::nullopt;
    const QuestGroupName& previous = _groups[group.Prev()].Name;
    return QuestNameKey(previous, _members.GetMembers(previous).GetLastMemberIndex());
}

const QuestMemberInfo* QuestMemberTableHelper::TryGetNextQuestMemberInfo(const QuestNameKey& key) const {
    const QuestGroupKey group = _groups[key.GroupName].Key;
    const QuestMemberInfoArray members = _members.GetMembers(key.GroupName);
    // The pointer outlives the local array because it refers to a row of the table. In a group of
    // three, step 2 leads to step 3, and step 3 to the first step of the next group.
    if (!members.IsLastMember(key.Member)) return &members[key.Member.Next()];
    if (_groups.IsLast(group)) return nullptr;
    return &(*this)[group.Next()][QuestMemberIndex::First];
}

const RegisterTable<QuestMemberTable> registeredQuestMemberTable("Quest_Member");

}
