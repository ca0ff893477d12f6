/*
 * Turns the number of sales into a grade, and that grade into the sales that the next one takes.
 * The second step looks for the index one higher, so indices have to run without gaps.
 */
#include "Data/Tables/Blueprints/BlueprintGradeTable.h"

namespace Nimb::Data {

void BlueprintGradeInfo::BlueprintGradeUpReward::Describe(Record<BlueprintGradeUpReward>& record) {
    record.Field<&BlueprintGradeUpReward::CreatorExp>().With(TV::GreaterThanOrEqual(0), TV::Required());
}

void BlueprintGradeInfo::Describe(Record<BlueprintGradeInfo>& record) {
    using Info = BlueprintGradeInfo;
    record.Field<&Info::Index>().With(TV::GreaterThanOrEqual(0), TV::Required(), TV::Key());
    record.Field<&Info::BlueprintGrade>().With(TV::Unique(), TV::Required());
    record.Field<&Info::RequiredSellingCount>().With(TV::GreaterThanOrEqual(0), TV::Required());
    record.Field<&Info::GradeUpReward>().With(TV::Required());
}

int BlueprintGradeTable::CalculateGrade(int buyCount) const {
    int grade = 0;
    for (const BlueprintGradeInfo& row : *this) {
        // The last row that fits wins, so requirements must rise with the rows. With 0, 10 and 50
        // for grades 0 to 2, 12 sales give grade 1 and a next requirement of 50.
        if (row.RequiredSellingCount <= buyCount) grade = row.Index;
    }
    return grade;
}

int BlueprintGradeTable::CalculateNextGradeRequirement(int buyCount) const {
    const int grade = CalculateGrade(buyCount);
    const BlueprintGradeInfo* next = TryGetValue(grade + 1);
    return next ? next->RequiredSellingCount : (*this)[grade].RequiredSellingCount;
}

const RegisterTable<BlueprintGradeTable> registeredBlueprintGradeTable("Blueprint_Grade");

}
