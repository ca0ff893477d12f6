#include "Data/Tables/Gacha/PipoGachaTables.h"

namespace Nimb::Data {

void PipoGachaPipoGroupInfo::Describe(Record<PipoGachaPipoGroupInfo>& record) {
    record.Field("Key", &PipoGachaPipoGroupInfo::Key).With(TV::Key());
    record.Field("BackgroundAsset", &PipoGachaPipoGroupInfo::BackgroundAsset).With(TV::CataloguedSprite());
    record.Field("CollectionKey", &PipoGachaPipoGroupInfo::CollectionKey).With(TV::TableKeyRef<PipoCollectionTable>());
}

void PipoGachaPriceItem::Describe(Record<PipoGachaPriceItem>& record) {
    record.Field("PriceItems", &PipoGachaPriceItem::PriceItems);
}

void PipoGachaPriceInfo::Describe(Record<PipoGachaPriceInfo>& record) {
    record.Field("Key", &PipoGachaPriceInfo::Key).With(TV::Key());
    record.Field("GachaPrice", &PipoGachaPriceInfo::GachaPrice);
}

void PipoGachaWeightInfo::Describe(Record<PipoGachaWeightInfo>& record) {
    record.Field("Key", &PipoGachaWeightInfo::Key).With(TV::Key());
    record.Field("MasterWeight", &PipoGachaWeightInfo::MasterWeight).With(TV::NonNegativeNum());
    record.Field("ExpertWeight", &PipoGachaWeightInfo::ExpertWeight).With(TV::NonNegativeNum());
    record.Field("CitizenWeight", &PipoGachaWeightInfo::CitizenWeight).With(TV::NonNegativeNum());
}

const RegisterTable<PipoGachaPipoGroupTable> registeredPipoGachaPipoGroupTable(80, "PipoGacha_PipoGroup");
const RegisterTable<PipoGachaPriceTable> registeredPipoGachaPriceTable(81, "PipoGacha_Price");
const RegisterTable<PipoGachaWeightTable> registeredPipoGachaWeightTable(82, "PipoGacha_Weight");

}
