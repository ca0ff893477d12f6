/*
 * Groups Pipos into categories and finds a category by its key, its position or a Pipo in it. The
 * index by Pipo is made once, from the finished rows. A validator checks lists of category keys
 * against the table.
 */
#include "Data/Tables/Pipos/PerkCategoryTable.h"

#include <algorithm>

namespace Nimb::Data {

bool PerkCategoryInfo::Has(PerkKey perkKey) const { return std::ranges::find(PerkEntry, perkKey) != PerkEntry.end(); }

void PerkCategoryInfo::Describe(Record<PerkCategoryInfo>& record) {
    using Self = PerkCategoryInfo;
    record.Field("PerkCategory", &Self::Key).With(TV::Required(), TV::Key());
    record.Fields<&Self::PerkCategoryName, &Self::PerkCategoryDesc, &Self::Icon>();
    record.Field<&Self::PerkEntry>().With(TV::TableKeyRef<PerkPipoDetailTable>());
}

PerkCategoryTable::PerkCategoryTable(std::vector<PerkCategoryInfo> rows)
    : SimpleKeyValueTable(std::move(rows), DuplicateKeys::Refuse),
      _byPerk(IndexRowsByElements<PerkCategoryTable>(Rows(), &PerkCategoryInfo::PerkEntry)) {}

const PerkCategoryInfo& PerkCategoryTable::operator[](int index) const {
    // A negative index also goes this way, and throws. Past the end, the number becomes a key:
    // with 4 rows, index 6 looks up the key "6", which gives an error row unless a category has
    // that key.
    if (index < Count()) return SimpleKeyValueTable::operator[](index);
    return (*this)[PerkCategoryKey(std::to_string(index))];
}

const PerkCategoryInfo& PerkCategoryTable::operator[](PerkKey perkKey) const {
    if (const PerkCategoryInfo* row = _byPerk.Find(perkKey)) return *row;
    DebugLogger("PerkCategoryTable").KeyNotFound(perkKey);
    // One error row serves all Pipos without a category, so only the log tells which one was asked
    // for.
    static const PerkCategoryInfo none = CreateErrorInfo(PerkCategoryKey("Error"));
    return none;
}

PerkCategoryInfo PerkCategoryTable::CreateErrorInfo(const PerkCategoryKey& key) {
    PerkCategoryInfo info;
    info.Key = key;
    return info;
}

void PerkCategoryKeyListTypeValidator::ValidateTyped(const std::vector<PerkCategoryKey>& value,
                                                     ICachedLoader& cachedLoader, std::string_view) const {
    for (const PerkCategoryKey& key : value) {
        // All passes before the table is asked for. An empty list passes too.
        if (key == PerkCategoryKey::All || cachedLoader.LoadTable<PerkCategoryTable>().ContainsKey(key)) continue;
        throw TableValidationException("PipoSlotPerkCategory에 유효하지 않은 값이 포함되어 있습니다: " +
                                       key.ToString());
    }
}

const RegisterTable<PerkCategoryTable> registeredPerkCategoryTable("PerkPipo_PerkCategory");

}
