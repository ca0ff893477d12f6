#pragma once

#include <span>

#include "Engine/Entities/ComponentSystem.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Makes the rectangles on the ground that taps hit.
class ColliderFactory : public ComponentSystem {
public:
    void CreateSite2D(const FCell2& cell, std::span<const SiteLayout> sites);
    // One for each site, which stands for its group.
    void CreateSiteGroup2D(const FCell2& cell, std::span<const SiteLayout> sites);
    void DestroySite2D(const FCell2& cell, VillageSiteIndex site);
    void DestroySiteGroup2D(const FCell2& cell, SiteGroupIndex group);
    Entity CreateSegment2D(const SegmentGuid& segment, const FChunkRect& rect, const FCell2& cell, Entity group);

private:
    void OnCreate() override;

    const Archetype* _siteArchetype = nullptr;
    const Archetype* _siteGroupArchetype = nullptr;
    const Archetype* _segmentArchetype = nullptr;
};

}
