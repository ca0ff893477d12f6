#pragma once

#include "Base/Records/VillageLayout.h"

namespace Nimb::Server {

// Site groups side by side, each with its sites in rows.
struct LayoutGrid {
    static constexpr int GroupColumns = 6, GroupRows = 8;
    static constexpr int SitesInRow = 4, SiteSize = 2;
    static constexpr int GroupSize = SitesInRow * SiteSize;
    static constexpr int FirstChunkX = 24, FirstChunkZ = 4;

    // The site at a chunk of the cell; null outside of the layout.
    static std::optional<Base::VillageSiteIndex> SiteAt(int chunkX, int chunkZ);
    static Base::SiteGroupIndex GroupOf(Base::VillageSiteIndex site);
};

Base::VillageLayoutSerde MakeVillageLayout();

}
