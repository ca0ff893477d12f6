#include "Data/Tables/Village/RestrictAreaTables.h"

#include "Engine/Records/ValueForms.h"

std::size_t std::hash<Nimb::Data::RestrictDialogueKey>::operator()(
    const Nimb::Data::RestrictDialogueKey& key) const noexcept {
    return std::hash<Nimb::Base::RestrictAreaType>()(key.Type) * 397 ^ static_cast<std::size_t>(key.Order);
}

namespace Nimb::Data {

void RestrictAreaInfo::Describe(Record<RestrictAreaInfo>& record) {
    record.Field<&RestrictAreaInfo::Key>().With(TV::Required(), TV::Key());
    record.Field<&RestrictAreaInfo::RelativeCoord>().With(TV::RangeVector2(-10, 10));
}

void CoreResourcePropInfo::Describe(Record<CoreResourcePropInfo>& record) {
    record.Field<&CoreResourcePropInfo::Key>().With(TV::Required(), TV::TableKeyRef<ResourcePropGroupTable>());
    record.Field<&CoreResourcePropInfo::SiteIndex>().With(TV::VillageLayoutSiteIndex(), TV::Required());
}

void RestrictPositionInfo::Describe(Record<RestrictPositionInfo>& record) {
    record.Field<&RestrictPositionInfo::Key>().With(TV::Key(), TV::Required());
    record.Field<&RestrictPositionInfo::CoreResourceProp>();
    record.Field<&RestrictPositionInfo::AreaType>().With(TV::TableKeyRef<RestrictAreaTable>(), TV::Required());
    record.Field<&RestrictPositionInfo::RotationCW>().With(TV::Range(0, 3), TV::Required());
}

void RestrictDialogueInfo::Describe(Record<RestrictDialogueInfo>& record) {
    record.Field<&RestrictDialogueInfo::RestrictAreaType>().With(TV::TableKeyRef<RestrictAreaTable>(), TV::Required());
    record.Field<&RestrictDialogueInfo::PlayOrder>().With(TV::Required());
    record.Field<&RestrictDialogueInfo::DiscoverDialogue>().With(TV::PatchDataDialogue());
    record.Field<&RestrictDialogueInfo::RewardDialogue>().With(TV::PatchDataDialogue());
}

const RegisterTable<RestrictAreaTable> registeredRestrictAreaTable("RestrictArea_AreaInfo");
const RegisterTable<RestrictPositionTable> registeredRestrictPositionTable("RestrictArea_PositionInfo");
const RegisterTable<RestrictDialogueTable> registeredRestrictDialogueTable("RestrictArea_Dialogue");

}
