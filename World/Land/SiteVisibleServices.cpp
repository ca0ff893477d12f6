/*
 * Switches the LOD of render members between Basic and Culled, so hidden entities stay alive and
 * can be shown again.
 */
#include "World/Land/SiteVisibleServices.h"

#include "World/Core/Components/Land.h"
#include "World/Land/CellEntities.h"

namespace Nimb::Game {

// Skins of type CleanSite are filtered out and keep their LOD.
void RestrictAreaVisibleService::SetVisible(bool isVisible) {
    EntityQuery pieces(_entities, With<const SiteSkinTypeShardComponent, RenderMember>());
    pieces.FilterBy(SiteSkinTypeShardComponent{SiteSkinType::RestrictArea}).ForEach([&](RenderMember& member) {
        member.LOD = isVisible ? LOD::Basic : LOD::Culled;
    });
}

void SiteDecoVisibleService::SetVisible(bool isVisible) {
    SetLODOfMembers<SiteDecoTagComponent>(_entities, isVisible ? LOD::Basic : LOD::Culled);
}

}
