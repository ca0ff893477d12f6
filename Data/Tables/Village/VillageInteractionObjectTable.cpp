/*
 * Sets the rules for the columns of the objects that players meet in a village, registers their
 * table and builds the row that stands in for an error.
 */
#include "Data/Tables/Village/VillageInteractionObjectTable.h"

namespace Nimb::Data {

void VillageInteractionObjectInfo::Describe(Record<VillageInteractionObjectInfo>& record) {
    using Info = VillageInteractionObjectInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    record.Fields<&Info::Name>();
    // The reference is checked only where the column is not -1, so objects without a preset pass.
    record.Field<&Info::PipoPresetKey>().With(TV::TableKeyRefIf<PipoPresetTable>(Where("PipoPresetKey", "!=", -1)));
    record.Field<&Info::ArtAsset>().With(TV::CataloguedTemplate());
    record.Field<&Info::IdleAnimation>().With(TV::PipoAnimationState());
    record.Field<&Info::ActionScript>().With(TV::PatchDataActionScript());
    record.Field<&Info::SingleInteraction>().With(TV::Required());
}

// Keeps the requested key and puts an error text in place of the template. ActionScript stays
// empty, so meeting such an object sets nothing off.
VillageInteractionObjectInfo VillageInteractionObjectTable::CreateErrorInfo(VillageInteractionObjectKey key) {
    VillageInteractionObjectInfo info;
    info.Key = key;
    info.ArtAsset = ErrorFieldBuilder::ErrorField("ArtAsset", key);
    return info;
}

const RegisterTable<VillageInteractionObjectTable> registeredVillageInteractionObjectTable(
    "VillageInteractionObject_Data");

}
