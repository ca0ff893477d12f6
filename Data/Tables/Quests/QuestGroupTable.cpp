/*
 * Holds the quest groups in playing order and finds them by key, which stands for a position, or
 * by name, through pointers into the same rows. The subscript operators log a missing group and
 * append error rows for it, so even a const lookup can make the table longer. TryGet and
 * GetQuestGroupNameForKey add nothing: the first answers null, the second throws.
 */
#include "Data/Tables/Quests/QuestGroupTable.h"

#include <iterator>

namespace Nimb::Data {

namespace {

constexpr DebugLogger questGroupTableLogger("QuestGroupTable");

// Keys come from players' records. No table has as many groups, and error rows must not fill the memory.
constexpr int mostGroups = 10'000;

IndexOutOfRangeException OutOfRange(QuestGroupKey key) {
    return IndexOutOfRangeException("There is no quest group " + key.ToString() + ".");
}

}

void QuestGroupInfo::Describe(Record<QuestGroupInfo>& record) {
    using Self = QuestGroupInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    record.Field<&Self::Name>().With(TV::Required(), TV::Unique());
    record.Fields<&Self::AndCondition, &Self::OrCondition>();
}

QuestGroupTable::QuestGroupTable(std::vector<QuestGroupInfo> rows) {
    // Only for its check that no name comes twice.
    IndexRows<QuestGroupTable>(rows, &QuestGroupInfo::Name);
    _rows.assign(std::move_iterator(rows.begin()), std::move_iterator(rows.end()));
    // Has to come after the move, since the pointers refer to the rows in the deque. Rows appended
    // later leave them valid.
    for (const QuestGroupInfo& row : _rows) _byName.emplace(row.Name, &row);
}

const QuestGroupInfo* QuestGroupTable::TryGet(const QuestGroupName& name) const {
    const auto found = _byName.find(name);
    return found == _byName.end() ? nullptr : found->second;
}

const QuestGroupInfo& QuestGroupTable::operator[](QuestGroupKey key) const {
    const int index = key.ToIndex();
    if (index < 0 || index >= std::max(Count(), mostGroups)) throw OutOfRange(key);
    // Rows are then added until the index exists: with 40 rows, index 42 adds three. All three are
    // named after the key asked for.
    if (index >= Count()) questGroupTableLogger.KeyNotFound(key);
    while (index >= Count()) AddErrorInfo(key.ToString());
    return _rows[static_cast<std::size_t>(index)];
}

const QuestGroupInfo& QuestGroupTable::operator[](const QuestGroupName& name) const {
    if (const QuestGroupInfo* row = TryGet(name)) return *row;
    questGroupTableLogger.KeyNotFound(name);
    return AddErrorInfo(name.ToString());
}

const QuestGroupName& QuestGroupTable::GetQuestGroupNameForKey(QuestGroupKey key) const {
    const int index = key.ToIndex();
    if (index < 0 || index >= Count()) throw OutOfRange(key);
    return _rows[static_cast<std::size_t>(index)].Name;
}

const QuestGroupInfo& QuestGroupTable::AddErrorInfo(const std::string& requested) const {
    const QuestGroupName name("ERROR: Name - " + requested);
    const QuestGroupInfo& row = _rows.emplace_back(QuestGroupInfo{QuestGroupKey(Count()), name, true, {}, {}});
    // Several error rows can share a name, and the newest takes it over. After a lookup by key
    // that is the row the caller gets.
    _byName.insert_or_assign(name, &row);
    return row;
}

const RegisterTable<QuestGroupTable> registeredQuestGroupTable("Quest_Group");

}
