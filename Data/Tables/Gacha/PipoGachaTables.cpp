/*
 * Binds the groups, prices and weights that gates refer to, and registers a table for each. A
 * group leads on to a collection by key, while prices are nested: a price row holds a list of
 * entries, and each entry holds its items.
 */
#include "Data/Tables/Gacha/PipoGachaTables.h"

namespace Nimb::Data {

void PipoGachaPipoGroupInfo::Describe(Record<PipoGachaPipoGroupInfo>& record) {
    using Self = PipoGachaPipoGroupInfo;
    record.Field<&Self::Key>().With(TV::Key());
    record.Field<&Self::BackgroundAsset>().With(TV::CataloguedSprite());
    // PipoGachaChances looks the collection up without asking whether it exists, so it relies on
    // this reference.
    record.Field<&Self::CollectionKey>().With(TV::TableKeyRef<PipoCollectionTable>());
}

void PipoGachaPriceItem::Describe(Record<PipoGachaPriceItem>& record) {
    record.Fields<&PipoGachaPriceItem::PriceItems>();
}

void PipoGachaPriceInfo::Describe(Record<PipoGachaPriceInfo>& record) {
    using Self = PipoGachaPriceInfo;
    record.Field<&Self::Key>().With(TV::Key());
    record.Fields<&Self::GachaPrice>();
}

void PipoGachaWeightInfo::Describe(Record<PipoGachaWeightInfo>& record) {
    using Self = PipoGachaWeightInfo;
    record.Field<&Self::Key>().With(TV::Key());
    // Zero is allowed and gives every Pipo of the grade a weight of 0, as the weights are
    // multiplied. A negative one could make the product negative.
    record.Field<&Self::MasterWeight>().With(TV::NonNegativeNum());
    record.Field<&Self::ExpertWeight>().With(TV::NonNegativeNum());
    record.Field<&Self::CitizenWeight>().With(TV::NonNegativeNum());
}

const RegisterTable<PipoGachaPipoGroupTable> registeredPipoGachaPipoGroupTable("PipoGacha_PipoGroup");
const RegisterTable<PipoGachaPriceTable> registeredPipoGachaPriceTable("PipoGacha_Price");
const RegisterTable<PipoGachaWeightTable> registeredPipoGachaWeightTable("PipoGacha_Weight");

}
