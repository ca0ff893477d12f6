#pragma once

#include <map>

#include "Base/Types/LevelKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// One step of the ladder that creators climb. A grade has up to three steps.
struct CreatorGradeInfo {
    Base::CreatorGrade CreatorGrade{};
    std::string Name;
    TextKey Desc;
    int CreatorGradeSubLevel = 0;
    // Where the step begins.
    CreatorExp RequiredExp;
    // The first step of a grade asks for sales as well.
    int GradeUpRequiredSellingCount = 0;
    Base::UnlockContentKey UnlockLicense, UnlockContentKey;
    int Index = 0;

    Base::CreatorGradeKey CreatorGradeKey() const { return {CreatorGrade, Level(CreatorGradeSubLevel)}; }
    bool IsMainGrade() const { return CreatorGradeSubLevel == 1; }
    std::strong_ordering operator<=>(const CreatorGradeInfo& other) const;
    static void Describe(Record<CreatorGradeInfo>& record);
};

// The lowest step comes first.
class CreatorGradeTable
    : public SimpleKeyValueTable<CreatorGradeTable, CreatorGradeInfo, &CreatorGradeInfo::CreatorGradeKey> {
public:
    using ExpRange = std::pair<CreatorExp, CreatorExp>;
    struct AppropriateInfo {
        // Null for a grade without steps.
        const CreatorGradeInfo* Info;
        // Whether the creator has the experience of another grade already.
        bool IsPastGrade;
    };

    explicit CreatorGradeTable(std::vector<CreatorGradeInfo> rows);
    static CreatorGradeInfo CreateErrorInfo(const CreatorGradeKey& key);

    // Where the last step begins.
    CreatorExp LastCreatorExp() const { return Count() == 0 ? CreatorExp() : (end() - 1)->RequiredExp; }

    const CreatorGradeInfo& GetInfoByGrade(CreatorGrade grade, int subLevel) const;
    // Null when there is none.
    const CreatorGradeInfo* GetInfoByIndex(int index) const;
    // The step that begins right there. Null when there is none.
    const CreatorGradeInfo* TryGetInfoByExp(CreatorExp exp) const;

    // The step of someone with that experience. Throws an InvalidOperationException when there are no steps.
    const CreatorGradeInfo& GetInfoByExp(CreatorExp exp) const;
    // The same among the steps of one grade. Throws a KeyNotFoundException for a grade without steps.
    const CreatorGradeInfo& GetInfoByExp(CreatorGrade grade, CreatorExp exp) const;
    int GetSubLevel(CreatorGrade grade, CreatorExp exp) const { return GetInfoByExp(grade, exp).CreatorGradeSubLevel; }

    // Null behind the last step.
    const CreatorGradeInfo* GetNextInfo(const CreatorGradeKey& key) const;
    // Null for a grade without steps.
    const CreatorGradeInfo* GetLastInfoByGrade(CreatorGrade grade) const;
    // The step to show for a creator.
    AppropriateInfo GetAppropriateInfo(CreatorGrade currentGrade, CreatorExp currentExp) const;

    // From the start of a step to that of the next one, or of a whole grade. The last one ends where it begins.
    ExpRange GetExpRange(const CreatorGradeInfo& current) const;
    ExpRange GetExpRange(const CreatorGradeKey& key) const { return GetExpRange((*this)[key]); }
    ExpRange GetExpRange(CreatorGrade grade, CreatorExp exp) const { return GetExpRange(GetInfoByExp(grade, exp)); }
    ExpRange GetExpRange(CreatorGrade grade) const;

private:
    std::map<CreatorGrade, std::vector<const CreatorGradeInfo*>> _byGrade;
};

}
