#include "Data/Tables/Village/VillageInteractionObjectTable.h"

namespace Nimb::Data {

void VillageInteractionObjectInfo::Describe(Record<VillageInteractionObjectInfo>& record) {
    using Info = VillageInteractionObjectInfo;
    record.Field("Key", &Info::Key).With(TV::Required(), TV::Key());
    record.Field("Name", &Info::Name);
    record.Field("PipoPresetKey", &Info::PipoPresetKey)
        .With(TV::TableKeyRefIf<PipoPresetTable>(Where("PipoPresetKey", "!=", -1)));
    record.Field("ArtAsset", &Info::ArtAsset).With(TV::CataloguedTemplate());
    record.Field("IdleAnimation", &Info::IdleAnimation).With(TV::PipoAnimationState());
    record.Field("ActionScript", &Info::ActionScript).With(TV::PatchDataActionScript());
    record.Field("SingleInteraction", &Info::SingleInteraction).With(TV::Required());
}

VillageInteractionObjectInfo VillageInteractionObjectTable::CreateErrorInfo(VillageInteractionObjectKey key) {
    VillageInteractionObjectInfo info;
    info.Key = key;
    info.ArtAsset = ErrorFieldBuilder::ErrorField("ArtAsset", key);
    return info;
}

const RegisterTable<VillageInteractionObjectTable> registeredVillageInteractionObjectTable(
    13, "VillageInteractionObject_Data");

}
