#include "Data/Tables/ColorRows.h"

#include "Data/Tables/TableRules.h"

namespace Nimb::Data {

ColorRow::operator Color32() const { return {R, G, B, 255}; }

ColorRow::operator Color() const { return Color32(*this); }

void ColorRow::Describe(Record<ColorRow>& record) {
    record.Field<&ColorRow::R>();
    record.Field<&ColorRow::G>();
    record.Field<&ColorRow::B>();
}

void DiffuseAmbientPair::Describe(Record<DiffuseAmbientPair>& record) {
    record.Field<&DiffuseAmbientPair::DiffuseR>().With(TV::Required());
    record.Field<&DiffuseAmbientPair::DiffuseG>().With(TV::Required());
    record.Field<&DiffuseAmbientPair::DiffuseB>().With(TV::Required());
    record.Field<&DiffuseAmbientPair::AmbientR>().With(TV::Required());
    record.Field<&DiffuseAmbientPair::AmbientG>().With(TV::Required());
    record.Field<&DiffuseAmbientPair::AmbientB>().With(TV::Required());
}

}
