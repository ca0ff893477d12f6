/*
 * Turns stored colour bytes into engine colours and lists the columns that fill the two row types.
 */
#include "Data/Tables/ColorRows.h"

#include "Data/Tables/TableRules.h"

namespace Nimb::Data {

// Rows have no alpha column, so the colour comes out opaque.
ColorRow::operator Color32() const { return {R, G, B, 255}; }

// Goes through the Color32 conversion above, so alpha is 255 here too.
ColorRow::operator Color() const { return Color32(*this); }

void ColorRow::Describe(Record<ColorRow>& record) {
    using Self = ColorRow;
    record.Fields<&Self::R, &Self::G, &Self::B>();
}

void DiffuseAmbientPair::Describe(Record<DiffuseAmbientPair>& record) {
    using Self = DiffuseAmbientPair;
    record.Field<&Self::DiffuseR>().With(TV::Required());
    record.Field<&Self::DiffuseG>().With(TV::Required());
    record.Field<&Self::DiffuseB>().With(TV::Required());
    record.Field<&Self::AmbientR>().With(TV::Required());
    record.Field<&Self::AmbientG>().With(TV::Required());
    record.Field<&Self::AmbientB>().With(TV::Required());
}

}
