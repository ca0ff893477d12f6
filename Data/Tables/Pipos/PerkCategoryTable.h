#pragma once

#include "Base/Types/PipoKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"
#include "Data/Tables/TableValidators.h"

namespace Nimb::Data {

struct PerkCategoryInfo {
    PerkCategoryKey Key;
    TextKey PerkCategoryName, PerkCategoryDesc;
    std::string Icon;
    // In the order of display.
    std::vector<PerkKey> PerkEntry;

    bool Has(PerkKey perkKey) const;
    static void Describe(Record<PerkCategoryInfo>& record);
};

// Each Pipo is in one category at most.
class PerkCategoryTable : public SimpleKeyValueTable<PerkCategoryTable, PerkCategoryInfo> {
public:
    // Throws an ArgumentException for a category or Pipo that is there twice.
    explicit PerkCategoryTable(std::vector<PerkCategoryInfo> rows);

    const PerkCategoryInfo& operator[](const PerkCategoryKey& key) const {
        return SimpleKeyValueTable::operator[](key);
    }
    // Behind the last row comes an error row. Throws an IndexOutOfRangeException below 0.
    const PerkCategoryInfo& operator[](int index) const;
    const PerkCategoryInfo& operator[](PerkKey perkKey) const;
    static PerkCategoryInfo CreateErrorInfo(const PerkCategoryKey& key);

private:
    RowIndex<PerkKey, PerkCategoryInfo> _byPerk;
};

class PerkCategoryKeyListTypeValidator : public TableTypeValidator<std::vector<PerkCategoryKey>> {
public:
    std::string PassDesc() const override { return "All 또는 유효한 PerkCategoryKey가 사용되었습니다."; }
    void ValidateTyped(const std::vector<PerkCategoryKey>& value, ICachedLoader& cachedLoader,
                       std::string_view json) const override;
};

}
