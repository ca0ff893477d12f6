/*
 * Describes the two levels from which random looks are drawn, and registers their tables. The row
 * of a look names a parts pool for each part, and a parts pool lists fashion keys. The references
 * declared here tie looks to pools, and pools to the tables of clothes and colours.
 */
#include "Data/Tables/Pipos/RandomPipoTables.h"

namespace Nimb::Data {

void VariousRandomPipoPartsPoolInfo::Describe(Record<VariousRandomPipoPartsPoolInfo>& record) {
    using Self = VariousRandomPipoPartsPoolInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    record.Fields<&Self::Parts>();
    // The same kind of pool serves clothes, hair colours and skin colours, so its keys refer to
    // three tables.
    record.Field<&Self::FashionKeys>().With(
        TV::MultiTableKeyRef<PipoFashionPartTable, PipoHairColorTable, PipoSkinColorTable>());
}

void VariousRandomPipoPoolInfo::Describe(Record<VariousRandomPipoPoolInfo>& record) {
    using Info = VariousRandomPipoPoolInfo;
    // One rule serves all twelve part columns, as each of them names a row of the same pool table.
    const auto isPool = TV::TableKeyRef<VariousRandomPipoPartsPoolTable>();
    record.Field<&Info::Key>().With(TV::Key(), TV::Required());
    record.Field<&Info::SkinColor>().With(isPool);
    record.Field<&Info::HairColor>().With(isPool);
    record.Field<&Info::Hair>().With(isPool);
    record.Field<&Info::Eye>().With(isPool);
    record.Field<&Info::Eyebrow>().With(isPool);
    record.Field<&Info::Mouth>().With(isPool);
    record.Field<&Info::Coat>().With(isPool);
    record.Field<&Info::Top>().With(isPool);
    record.Field<&Info::Bottom>().With(isPool);
    record.Field<&Info::AccFace>().With(isPool);
    record.Field<&Info::AccBreast>().With(isPool);
    record.Field<&Info::AccWaist>().With(isPool);
    record.Field<&Info::AccRate0>().With(TV::Required());
    record.Field<&Info::AccRate1>().With(TV::Required());
    record.Field<&Info::AccRate2>().With(TV::Required());
    record.Field<&Info::AccRate3>().With(TV::Required());
    record.Fields<&Info::FixedRate, &Info::Fixed>();
}

VariousRandomPipoPoolInfo VariousRandomPipoPoolTable::CreateErrorInfo(VariousRandomPipoAppearancePoolKey key) {
    // Apart from the key the defaults stay: all rates are 0, Fixed is empty, and Coat, Top and
    // Bottom are unset.
    VariousRandomPipoPoolInfo info;
    info.Key = key;
    return info;
}

const RegisterTable<VariousRandomPipoPartsPoolTable> registeredVariousRandomPipoPartsPoolTable(
    "VariousRandomPipoPartsPool");
const RegisterTable<VariousRandomPipoPoolTable> registeredVariousRandomPipoPoolTable("VariousRandomPipoPool");

}
