#include "Data/Tables/Village/RestrictAreaTables.h"

#include "Engine/Records/ValueForms.h"

std::size_t std::hash<Nimb::Data::RestrictDialogueKey>::operator()(
    const Nimb::Data::RestrictDialogueKey& key) const noexcept {
    return std::hash<Nimb::Base::RestrictAreaType>()(key.Type) * 397 ^ static_cast<std::size_t>(key.Order);
}

namespace Nimb::Data {

void RestrictAreaInfo::Describe(Record<RestrictAreaInfo>& record) {
    record.Field("Key", &RestrictAreaInfo::Key).With(TV::Required(), TV::Key());
    record.Field("RelativeCoord", &RestrictAreaInfo::RelativeCoord).With(TV::RangeVector2(-10, 10));
}

void CoreResourcePropInfo::Describe(Record<CoreResourcePropInfo>& record) {
    record.Field("Key", &CoreResourcePropInfo::Key).With(TV::Required(), TV::TableKeyRef<ResourcePropGroupTable>());
    record.Field("SiteIndex", &CoreResourcePropInfo::SiteIndex).With(TV::VillageLayoutSiteIndex(), TV::Required());
}

void RestrictPositionInfo::Describe(Record<RestrictPositionInfo>& record) {
    record.Field("Key", &RestrictPositionInfo::Key).With(TV::Key(), TV::Required());
    record.Field("CoreResourceProp", &RestrictPositionInfo::CoreResourceProp);
    record.Field("AreaType", &RestrictPositionInfo::AreaType)
        .With(TV::TableKeyRef<RestrictAreaTable>(), TV::Required());
    record.Field("RotationCW", &RestrictPositionInfo::RotationCW).With(TV::Range(0, 3), TV::Required());
}

void RestrictDialogueInfo::Describe(Record<RestrictDialogueInfo>& record) {
    record.Field("RestrictAreaType", &RestrictDialogueInfo::RestrictAreaType)
        .With(TV::TableKeyRef<RestrictAreaTable>(), TV::Required());
    record.Field("PlayOrder", &RestrictDialogueInfo::PlayOrder).With(TV::Required());
    record.Field("DiscoverDialogue", &RestrictDialogueInfo::DiscoverDialogue).With(TV::PatchDataDialogue());
    record.Field("RewardDialogue", &RestrictDialogueInfo::RewardDialogue).With(TV::PatchDataDialogue());
}

const RegisterTable<RestrictAreaTable> registeredRestrictAreaTable(14, "RestrictArea_AreaInfo");
const RegisterTable<RestrictPositionTable> registeredRestrictPositionTable(15, "RestrictArea_PositionInfo");
const RegisterTable<RestrictDialogueTable> registeredRestrictDialogueTable(16, "RestrictArea_Dialogue");

}
