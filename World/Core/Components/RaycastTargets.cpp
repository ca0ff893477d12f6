/*
 * Builds the targets that a tap can hit, each with its type and what tells it from others of that
 * type. Buildings fill the GUID and leave the number 0, while sites, site groups and interaction
 * objects do the reverse.
 */
#include "World/Core/Components/RaycastTargets.h"

namespace Nimb::Game {

RaycastTargetComponent RaycastTargetComponent::CreateSegment3D(SegmentGuid segment) {
    return {RaycastTargetType::Segment3D, segment.GetValue()};
}

RaycastTargetComponent RaycastTargetComponent::CreateSegment2D(SegmentGuid segment) {
    return {RaycastTargetType::Segment2D, segment.GetValue()};
}

// Site 3 and site group 3 hold the same number, so the type must be read along with it.
RaycastTargetComponent RaycastTargetComponent::CreateSite2D(VillageSiteIndex site) {
    return {RaycastTargetType::Site2D, {}, site.GetValue()};
}

RaycastTargetComponent RaycastTargetComponent::CreateSiteGroup2D(SiteGroupIndex siteGroup) {
    return {RaycastTargetType::SiteGroup2D, {}, siteGroup.GetValue()};
}

RaycastTargetComponent RaycastTargetComponent::CreateVillageInteractionObject(VillageInteractionObjectKey key) {
    return {RaycastTargetType::VillageInteractionObject, {}, key.GetValue()};
}

// Carries no identifier, so all targets of this type compare equal.
RaycastTargetComponent RaycastTargetComponent::CreateStreetPipo() { return {RaycastTargetType::StreetPipo}; }

RaycastTargetComponent RaycastTargetComponent::CreateVillager() { return {RaycastTargetType::Villager}; }

}
