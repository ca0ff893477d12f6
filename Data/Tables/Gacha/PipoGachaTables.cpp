#include "Data/Tables/Gacha/PipoGachaTables.h"

namespace Nimb::Data {

void PipoGachaPipoGroupInfo::Describe(Record<PipoGachaPipoGroupInfo>& record) {
    record.Field<&PipoGachaPipoGroupInfo::Key>().With(TV::Key());
    record.Field<&PipoGachaPipoGroupInfo::BackgroundAsset>().With(TV::CataloguedSprite());
    record.Field<&PipoGachaPipoGroupInfo::CollectionKey>().With(TV::TableKeyRef<PipoCollectionTable>());
}

void PipoGachaPriceItem::Describe(Record<PipoGachaPriceItem>& record) {
    record.Field<&PipoGachaPriceItem::PriceItems>();
}

void PipoGachaPriceInfo::Describe(Record<PipoGachaPriceInfo>& record) {
    record.Field<&PipoGachaPriceInfo::Key>().With(TV::Key());
    record.Field<&PipoGachaPriceInfo::GachaPrice>();
}

void PipoGachaWeightInfo::Describe(Record<PipoGachaWeightInfo>& record) {
    record.Field<&PipoGachaWeightInfo::Key>().With(TV::Key());
    record.Field<&PipoGachaWeightInfo::MasterWeight>().With(TV::NonNegativeNum());
    record.Field<&PipoGachaWeightInfo::ExpertWeight>().With(TV::NonNegativeNum());
    record.Field<&PipoGachaWeightInfo::CitizenWeight>().With(TV::NonNegativeNum());
}

const RegisterTable<PipoGachaPipoGroupTable> registeredPipoGachaPipoGroupTable("PipoGacha_PipoGroup");
const RegisterTable<PipoGachaPriceTable> registeredPipoGachaPriceTable("PipoGacha_Price");
const RegisterTable<PipoGachaWeightTable> registeredPipoGachaWeightTable("PipoGacha_Weight");

}
