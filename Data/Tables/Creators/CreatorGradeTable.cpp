/*
 * Answers where a creator stands on the ladder of grades and how far the next step is. The
 * constructor groups the rows by grade once, and the lookups within a grade use those groups,
 * while the others search the whole table. Both kinds of search by experience rely on steps whose
 * RequiredExp rises. The range and display methods build on these lookups.
 */
#include "Data/Tables/Creators/CreatorGradeTable.h"

#include <algorithm>

namespace Nimb::Data {

std::strong_ordering CreatorGradeInfo::operator<=>(const CreatorGradeInfo& other) const {
    // The grade decides first and the sublevel breaks ties; experience and Index play no part.
    return std::pair(CreatorGrade, CreatorGradeSubLevel) <=> std::pair(other.CreatorGrade, other.CreatorGradeSubLevel);
}

void CreatorGradeInfo::Describe(Record<CreatorGradeInfo>& record) {
    using Info = CreatorGradeInfo;
    record.Field<&Info::CreatorGrade>().With(TV::Required());
    record.Fields<&Info::Name, &Info::Desc>();
    // Sublevels count from 1, and IsMainGrade relies on that.
    record.Field<&Info::CreatorGradeSubLevel>().With(TV::Required(), TV::Range(1, 3));
    record.Field<&Info::RequiredExp>().With(TV::GreaterThanOrEqual(0), TV::Required());
    record.Field<&Info::GradeUpRequiredSellingCount>().With(TV::GreaterThanOrEqual(0));
    record.Field<&Info::UnlockLicense>().With(TV::TableKeyRef<CreatorUnlockContentsTable>());
    record.Field<&Info::UnlockContentKey>().With(TV::TableKeyRef<CreatorUnlockContentsTable>());
    record.Field<&Info::Index>().With(TV::Unique(), TV::Required());
}

CreatorGradeTable::CreatorGradeTable(std::vector<CreatorGradeInfo> rows) : SimpleKeyValueTable(std::move(rows)) {
    // The groups point at this table's own rows instead of copying them, so the rows must stay
    // where they are once this has run. A grade gets a group only together with its first row, so
    // no group is empty.
    for (const CreatorGradeInfo& row : *this) _byGrade[row.CreatorGrade].push_back(&row);
    // GetLastInfoByGrade takes the back of a group as its highest sublevel, which holds only after
    // this sort.
    for (auto& [grade, steps] : _byGrade) std::ranges::stable_sort(steps, {}, &CreatorGradeInfo::CreatorGradeSubLevel);
}

// Ignores the key and describes the first step of Sprout, with Index 0 and nothing to unlock.
CreatorGradeInfo CreatorGradeTable::CreateErrorInfo(const CreatorGradeKey&) {
    CreatorGradeInfo info;
    info.CreatorGrade = CreatorGrade::Sprout;
    info.Name = "Sprout";
    info.CreatorGradeSubLevel = 1;
    info.RequiredExp = CreatorExp(5);
    return info;
}

const CreatorGradeInfo& CreatorGradeTable::GetInfoByGrade(CreatorGrade grade, int subLevel) const {
    return (*this)[CreatorGradeKey(grade, Level(subLevel))];
}

const CreatorGradeInfo* CreatorGradeTable::GetInfoByIndex(int index) const {
    const auto found = std::ranges::find(*this, index, &CreatorGradeInfo::Index);
    return found == end() ? nullptr : &*found;
}

const CreatorGradeInfo* CreatorGradeTable::TryGetInfoByExp(CreatorExp exp) const {
    const auto found = std::ranges::find(*this, exp, &CreatorGradeInfo::RequiredExp);
    return found == end() ? nullptr : &*found;
}

const CreatorGradeInfo& CreatorGradeTable::GetInfoByExp(CreatorExp exp) const {
    if (Count() == 0) throw InvalidOperationException("There are no grades of creators.");
    const auto isLater = [&](const CreatorGradeInfo& step) { return step.RequiredExp > exp; };
    // Takes the step before the first one that begins later. With steps at 0, 10 and 30, 10 gives
    // the second and 500 gives the last. The search skips the first row, so experience below its
    // start still gives that row and the -1 never leaves the table.
    return *(std::find_if(begin() + 1, end(), isLater) - 1);
}

const CreatorGradeInfo& CreatorGradeTable::GetInfoByExp(CreatorGrade grade, CreatorExp exp) const {
    const auto found = _byGrade.find(grade);
    if (found == _byGrade.end()) throw KeyNotFoundException(LogText(grade));
    const auto& steps = found->second;
    const auto isLater = [&](const CreatorGradeInfo* step) { return step->RequiredExp > exp; };
    // Skipping the first step is fine without a check for emptiness, as a group has at least one.
    // Experience below the grade gives its first step, and experience beyond it gives its last.
    return **(std::find_if(steps.begin() + 1, steps.end(), isLater) - 1);
}

const CreatorGradeInfo* CreatorGradeTable::GetNextInfo(const CreatorGradeKey& key) const {
    // Tries the same grade first. A grade with just two steps works too: the third isn't found, so
    // the search moves on to the next grade.
    const CreatorGradeInfo* next = TryGetValue(key.NextSubLevel());
    return next ? next : TryGetValue(key.NextGrade());
}

const CreatorGradeInfo* CreatorGradeTable::GetLastInfoByGrade(CreatorGrade grade) const {
    const auto found = _byGrade.find(grade);
    return found == _byGrade.end() ? nullptr : found->second.back();
}

CreatorGradeTable::AppropriateInfo CreatorGradeTable::GetAppropriateInfo(CreatorGrade currentGrade,
                                                                         CreatorExp currentExp) const {
    // Searches the whole ladder, since experience alone doesn't raise the grade and can run ahead
    // of it.
    const CreatorGradeInfo& reached = GetInfoByExp(currentExp);
    if (reached.CreatorGrade == currentGrade) return {&reached, false};
    // If a grade has steps at 0, 10 and 20 and the next begins at 30, a creator still in the first
    // with 35 gets the step at 20 and true.
    return {GetLastInfoByGrade(currentGrade), true};
}

CreatorGradeTable::ExpRange CreatorGradeTable::GetExpRange(const CreatorGradeInfo& current) const {
    const CreatorGradeInfo* next = GetNextInfo(current.CreatorGradeKey());
    // The last step gives a range of zero width, so progress must not be divided by it unchecked.
    return {current.RequiredExp, next ? next->RequiredExp : current.RequiredExp};
}

CreatorGradeTable::ExpRange CreatorGradeTable::GetExpRange(CreatorGrade grade) const {
    // Ignores the steps in between: a grade with steps at 0, 10 and 20 before a grade that begins
    // at 30 runs from 0 to 30.
    const CreatorGradeKey key(grade);
    const CreatorExp start = (*this)[key].RequiredExp;
    const CreatorGradeInfo* next = TryGetValue(key.NextGrade());
    return {start, next ? next->RequiredExp : start};
}

const RegisterTable<CreatorGradeTable> registeredCreatorGradeTable("Creator_Grade");

}
