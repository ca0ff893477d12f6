/*
 * Describes the rows of the hair and skin palettes, keeps each palette sorted by key and turns it
 * into vectors for a material. Lookup by key and the palette index both rest on that sort:
 * GetIndex searches by halves, and CreateColorVec4Arrays walks the rows in the same order, so an
 * index names the same colour in the table and in both arrays. A key without a row is answered
 * from the error rows.
 */
#include "Data/Tables/Pipos/PipoColorTables.h"

#include <algorithm>

namespace Nimb::Data {

namespace {

constexpr Vector4 ToVector(Color color) { return {color.r, color.g, color.b, color.a}; }

// The streets need neither icons nor a word on what can be unlocked.
template <class Table, class Row>
void DescribeUse(Record<Row>& record) {
    // The street tables share these row types, so both rules depend on the table being read and
    // not on the row.
    record.Field("Icon", &Row::Icon).With(TV::CataloguedSpriteIf(InTables<Table>()));
    record.Field("Unlockable", &Row::Unlockable).With(TV::RequiredIf(InTables<Table>()));
}

}

void PipoHairColorRow::Describe(Record<PipoHairColorRow>& record) {
    using Self = PipoHairColorRow;
    record.Field<&Self::Key>().With(TV::Key());
    record.Fields<&Self::Name>();
    record.Extends<DiffuseAmbientPair>();
    DescribeUse<PipoHairColorTable>(record);
}

void PipoSkinColorRow::Describe(Record<PipoSkinColorRow>& record) {
    using Self = PipoSkinColorRow;
    record.Field<&Self::Key>().With(TV::Key());
    record.Fields<&Self::Name, &Self::Skin, &Self::Mouth>();
    DescribeUse<PipoSkinColorTable>(record);
}

// GetIndex works only on rows in key order, so they are sorted before the base takes them over.
template <class Table, class RowType>
PipoColorTable<Table, RowType>::PipoColorTable(std::vector<RowType> rows)
    : RowList<RowType>(SortRows(std::move(rows), &RowType::Key)) {}

template <class Table, class RowType>
const RowType& PipoColorTable<Table, RowType>::operator[](PipoFashionKey key) const {
    // The complement of an index is negative even for index 0, so the sign alone tells a miss from
    // a hit.
    const int index = GetIndex(key);
    return index >= 0 ? (*this)[index] : _errorRows.Get(key);
}

template <class Table, class RowType>
int PipoColorTable<Table, RowType>::GetIndex(PipoFashionKey key) const {
    // With the keys 10, 20 and 30, key 20 gives 1, key 25 would go to place 2 and gives ~2 = -3,
    // and key 40 gives ~3 = -4.
    const auto place = std::ranges::lower_bound(*this, key, {}, &RowType::Key);
    const int index = static_cast<int>(place - this->begin());
    return place != this->end() && place->Key == key ? index : ~index;
}

template <class Table, class RowType>
PipoColorArrays PipoColorTable<Table, RowType>::CreateColorVec4Arrays() const {
    PipoColorArrays colors;
    for (const RowType& row : *this) {
        colors.Luminance.push_back(ToVector(row.Luminance()));
        colors.Diffuse.push_back(ToVector(row.Diffuse()));
    }
    return colors;
}

// The members are defined in this file alone and the header declares these instances extern, so a
// further row type needs a line in both places.
template class PipoColorTable<PipoHairColorTable, PipoHairColorRow>;
template class PipoColorTable<PipoSkinColorTable, PipoSkinColorRow>;

PipoHairColorRow PipoHairColorTable::CreateErrorInfo(PipoFashionKey key) {
    return {{.Key = key}, {255, 0, 255, 255, 0, 255}};
}

PipoSkinColorRow PipoSkinColorTable::CreateErrorInfo(PipoFashionKey key) {
    constexpr DiffuseAmbientPair error{255, 0, 255, 255, 0, 0};
    return {{.Key = key}, error, error};
}

const RegisterTable<PipoHairColorTable> registeredPipoHairColorTable("PipoColorTable_Hair");
const RegisterTable<PipoSkinColorTable> registeredPipoSkinColorTable("PipoColorTable_Skin");
const RegisterTable<PipoStreetHairColorTable> registeredPipoStreetHairColorTable("PipoColorTable_StreetHair");
const RegisterTable<PipoStreetSkinColorTable> registeredPipoStreetSkinColorTable("PipoColorTable_StreetSkin");

}
