#include "Data/Tables/ColorRows.h"

#include "Data/Tables/TableRules.h"

namespace Nimb::Data {

ColorRow::operator Color32() const { return {R, G, B, 255}; }

ColorRow::operator Color() const { return Color32(*this); }

void ColorRow::Describe(Record<ColorRow>& record) {
    record.Field("R", &ColorRow::R);
    record.Field("G", &ColorRow::G);
    record.Field("B", &ColorRow::B);
}

void DiffuseAmbientPair::Describe(Record<DiffuseAmbientPair>& record) {
    record.Field("DiffuseR", &DiffuseAmbientPair::DiffuseR).With(TV::Required());
    record.Field("DiffuseG", &DiffuseAmbientPair::DiffuseG).With(TV::Required());
    record.Field("DiffuseB", &DiffuseAmbientPair::DiffuseB).With(TV::Required());
    record.Field("AmbientR", &DiffuseAmbientPair::AmbientR).With(TV::Required());
    record.Field("AmbientG", &DiffuseAmbientPair::AmbientG).With(TV::Required());
    record.Field("AmbientB", &DiffuseAmbientPair::AmbientB).With(TV::Required());
}

}
