#include "Data/Tables/Pipos/RandomPipoTables.h"

namespace Nimb::Data {

void VariousRandomPipoPartsPoolInfo::Describe(Record<VariousRandomPipoPartsPoolInfo>& record) {
    record.Field("Key", &VariousRandomPipoPartsPoolInfo::Key).With(TV::Required(), TV::Key());
    record.Field("Parts", &VariousRandomPipoPartsPoolInfo::Parts);
    record.Field("FashionKeys", &VariousRandomPipoPartsPoolInfo::FashionKeys)
        .With(TV::MultiTableKeyRef<PipoFashionPartTable, PipoHairColorTable, PipoSkinColorTable>());
}

void VariousRandomPipoPoolInfo::Describe(Record<VariousRandomPipoPoolInfo>& record) {
    using Info = VariousRandomPipoPoolInfo;
    const auto isPool = TV::TableKeyRef<VariousRandomPipoPartsPoolTable>();
    record.Field("Key", &Info::Key).With(TV::Key(), TV::Required());
    record.Field("SkinColor", &Info::SkinColor).With(isPool);
    record.Field("HairColor", &Info::HairColor).With(isPool);
    record.Field("Hair", &Info::Hair).With(isPool);
    record.Field("Eye", &Info::Eye).With(isPool);
    record.Field("Eyebrow", &Info::Eyebrow).With(isPool);
    record.Field("Mouth", &Info::Mouth).With(isPool);
    record.Field("Coat", &Info::Coat).With(isPool);
    record.Field("Top", &Info::Top).With(isPool);
    record.Field("Bottom", &Info::Bottom).With(isPool);
    record.Field("AccFace", &Info::AccFace).With(isPool);
    record.Field("AccBreast", &Info::AccBreast).With(isPool);
    record.Field("AccWaist", &Info::AccWaist).With(isPool);
    record.Field("AccRate0", &Info::AccRate0).With(TV::Required());
    record.Field("AccRate1", &Info::AccRate1).With(TV::Required());
    record.Field("AccRate2", &Info::AccRate2).With(TV::Required());
    record.Field("AccRate3", &Info::AccRate3).With(TV::Required());
    record.Field("FixedRate", &Info::FixedRate);
    record.Field("Fixed", &Info::Fixed);
}

VariousRandomPipoPoolInfo VariousRandomPipoPoolTable::CreateErrorInfo(VariousRandomPipoAppearancePoolKey key) {
    VariousRandomPipoPoolInfo info;
    info.Key = key;
    return info;
}

const RegisterTable<VariousRandomPipoPartsPoolTable> registeredVariousRandomPipoPartsPoolTable(
    75, "VariousRandomPipoPartsPool");
const RegisterTable<VariousRandomPipoPoolTable> registeredVariousRandomPipoPoolTable(76, "VariousRandomPipoPool");

}
