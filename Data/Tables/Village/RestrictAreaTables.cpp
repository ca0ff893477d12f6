/*
 * Sets the rules for the columns of restricted-area rows and registers their three tables by name.
 * A position row refers to an area type, whose own row gives the shape, and carries the prop at
 * its core. Dialogue rows refer to the same area types. The registrations are constants at
 * namespace scope, so they run with static initialization.
 */
#include "Data/Tables/Village/RestrictAreaTables.h"

#include "Engine/Records/ValueForms.h"

std::size_t std::hash<Nimb::Data::RestrictDialogueKey>::operator()(
    const Nimb::Data::RestrictDialogueKey& key) const noexcept {
    // Multiplication binds before the xor, so a type hash of 2 with order 1 gives 794 ^ 1 = 795.
    // Both members that equality compares go in, so equal keys hash alike.
    return std::hash<Nimb::Base::RestrictAreaType>()(key.Type) * 397 ^ static_cast<std::size_t>(key.Order);
}

namespace Nimb::Data {

void RestrictAreaInfo::Describe(Record<RestrictAreaInfo>& record) {
    using Self = RestrictAreaInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    record.Field<&Self::RelativeCoord>().With(TV::RangeVector2(-10, 10));
}

void CoreResourcePropInfo::Describe(Record<CoreResourcePropInfo>& record) {
    using Self = CoreResourcePropInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::TableKeyRef<ResourcePropGroupTable>());
    record.Field<&Self::SiteIndex>().With(TV::VillageLayoutSiteIndex(), TV::Required());
}

void RestrictPositionInfo::Describe(Record<RestrictPositionInfo>& record) {
    using Self = RestrictPositionInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Fields<&Self::CoreResourceProp>();
    record.Field<&Self::AreaType>().With(TV::TableKeyRef<RestrictAreaTable>(), TV::Required());
    // One of four values, 0 to 3, which RestrictAreas uses to turn the offsets of the area.
    record.Field<&Self::RotationCW>().With(TV::Range(0, 3), TV::Required());
}

void RestrictDialogueInfo::Describe(Record<RestrictDialogueInfo>& record) {
    using Self = RestrictDialogueInfo;
    record.Field<&Self::RestrictAreaType>().With(TV::TableKeyRef<RestrictAreaTable>(), TV::Required());
    // Not marked as a key, since the same order may come again under another type; only the pair
    // built by Key() identifies a row.
    record.Field<&Self::PlayOrder>().With(TV::Required());
    record.Field<&Self::DiscoverDialogue>().With(TV::PatchDataDialogue());
    record.Field<&Self::RewardDialogue>().With(TV::PatchDataDialogue());
}

const RegisterTable<RestrictAreaTable> registeredRestrictAreaTable("RestrictArea_AreaInfo");
const RegisterTable<RestrictPositionTable> registeredRestrictPositionTable("RestrictArea_PositionInfo");
const RegisterTable<RestrictDialogueTable> registeredRestrictDialogueTable("RestrictArea_Dialogue");

}
