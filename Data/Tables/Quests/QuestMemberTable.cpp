#include "Data/Tables/Quests/QuestMemberTable.h"

#include "Data/Tables/Quests/QuestGroupTable.h"

namespace Nimb::Data {

void QuestMemberInfo::CompleteAction::Describe(Record<CompleteAction>& record) {
    record.Field<&CompleteAction::RewardKey>();
    record.Field<&CompleteAction::QuestDialogue>().With(TV::PatchDataDialogue());
}

void QuestMemberInfo::Describe(Record<QuestMemberInfo>& record) {
    record.Field<&QuestMemberInfo::GroupName>().With(TV::TableFieldRef<QuestGroupTable>("Name"), TV::Required());
    record.Field("MemberKey", &QuestMemberInfo::MemberIndex).With(TV::Required(), TV::Range(1, 7));
    record.Field<&QuestMemberInfo::TextKey>();
    record.Field<&QuestMemberInfo::Title>();
    record.Field<&QuestMemberInfo::Desc>();
    record.Field<&QuestMemberInfo::Npc>();
    record.Field<&QuestMemberInfo::IsAutoComplete>().With(TV::Required());
    record.Field<&QuestMemberInfo::SkipCondition>();
    record.Field<&QuestMemberInfo::CompleteCondition>();
    record.Field("StartDialogue", &QuestMemberInfo::_startDialogue).With(TV::PatchDataDialogue());
    record.Field("RemindDialogue", &QuestMemberInfo::_remindDialogue).With(TV::PatchDataDialogue());
    record.Field("CompleteAction", &QuestMemberInfo::_completeAction);
    record.Field<&QuestMemberInfo::UnlockingManagedFeatureKeyList>().With(TV::TableKeyRef<ManagedFeatureTable>());
}

QuestMemberInfo QuestMemberInfo::CreateErrorInfo(const QuestGroupName& groupName, QuestMemberIndex index) {
    QuestMemberInfo info;
    info.GroupName = groupName;
    info.MemberIndex = index;
    info.Npc.Texts = {"Cosmo", "Normal01"};
    return info;
}

const QuestMemberInfo& QuestMemberInfoArray::operator[](QuestMemberIndex index) const {
    if (index.ToIndex() >= 0 && Contains(index)) return _members[static_cast<std::size_t>(index.ToIndex())];
    throw IndexOutOfRangeException("There is no quest " + QuestNameKey(LastMember().GroupName, index).ToString() + ".");
}

QuestMemberTable::QuestMemberTable(std::vector<QuestMemberInfo> rows) : _rows(std::move(rows)) {
    std::size_t first = 0;
    for (std::size_t row = 1; row <= _rows.size(); ++row) {
        if (row < _rows.size() && _rows[row].GroupName == _rows[first].GroupName) continue;
        AddGroup(first, row);
        first = row;
    }
}

void QuestMemberTable::AddGroup(std::size_t first, std::size_t end) {
    const QuestGroupName& name = _rows[first].GroupName;
    if (_groups.try_emplace(name, std::span(_rows).subspan(first, end - first)).second) return;
    throw ArgumentException("Quest_Member[" + std::to_string(first) + "].GroupName: " + name.ToString() +
                            " is there already");
}

QuestMemberInfoArray QuestMemberTable::GetMembers(const QuestGroupName& groupName) const {
    const auto found = _groups.find(groupName);
    if (found != _groups.end()) return QuestMemberInfoArray(found->second);
    DebugLogger("QuestMemberTable").KeyNotFound(groupName);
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
    if (group.IsFirst()) return std::nullopt;
    const QuestGroupName& previous = _groups[group.Prev()].Name;
    return QuestNameKey(previous, _members.GetMembers(previous).GetLastMemberIndex());
}

const QuestMemberInfo* QuestMemberTableHelper::TryGetNextQuestMemberInfo(const QuestNameKey& key) const {
    const QuestGroupKey group = _groups[key.GroupName].Key;
    const QuestMemberInfoArray members = _members.GetMembers(key.GroupName);
    if (!members.IsLastMember(key.Member)) return &members[key.Member.Next()];
    if (_groups.IsLast(group)) return nullptr;
    return &(*this)[group.Next()][QuestMemberIndex::First];
}

const RegisterTable<QuestMemberTable> registeredQuestMemberTable("Quest_Member");

}
