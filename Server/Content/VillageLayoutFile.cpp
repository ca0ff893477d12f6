/*
 * Computes the layout of the land: 6 by 8 groups of 4 by 4 sites, each site 2 by 2 chunks, counted
 * from chunk 24, 4. MakeVillageLayout creates empty lists, which AddSites and AddGroups fill row
 * by row. SiteIndexAt numbers the sites, GroupOf reads the group back out of such a number, and
 * SiteAt uses the same numbering for a single chunk, so lookups agree with the lists.
 */
#include "Server/Content/VillageLayoutFile.h"

#include <functional>

namespace Nimb::Server {

using namespace Base;

namespace {

constexpr int sitesInGroup = LayoutGrid::SitesInRow * LayoutGrid::SitesInRow;
constexpr int siteColumns = LayoutGrid::GroupColumns * LayoutGrid::SitesInRow;
constexpr int siteRows = LayoutGrid::GroupRows * LayoutGrid::SitesInRow;
// Must stay above the last place within a group, 15 here, or the indices of two groups would
// overlap.
constexpr int indexStepOfGroups = 1'000'000;
constexpr int propKinds = 10;

// Columns and rows of sites count through the whole layout.
int SiteIndexAt(int column, int row) {
    // Each division must drop its remainder before the multiplication. Column 5 in row 2 lies in
    // group 0 * 6 + 1 = 1, at place 2 * 4 + 1 = 9, which gives 1000009.
    const int group = row / LayoutGrid::SitesInRow * LayoutGrid::GroupColumns + column / LayoutGrid::SitesInRow;
    const int site = row % LayoutGrid::SitesInRow * LayoutGrid::SitesInRow + column % LayoutGrid::SitesInRow;
    return group * indexStepOfGroups + site;
}

// Those beside a place and at its corners.
std::vector<int> Around(int column, int row, int columns, int rows, const std::function<int(int, int)>& indexAt) {
    // The place itself stands first. The bounds below cut off what lies outside, so a corner gets
    // 3 neighbours and a place in the middle 8.
    std::vector<int> related{indexAt(column, row)};
    for (int z = std::max(row - 1, 0); z <= std::min(row + 1, rows - 1); ++z) {
        for (int x = std::max(column - 1, 0); x <= std::min(column + 1, columns - 1); ++x) {
            if (x != column || z != row) related.push_back(indexAt(x, z));
        }
    }
    return related;
}

// Column 5 in row 3 gets prop (2 * 3 + 1 * 7 + 1) % 10 + 1 = 5, and column 4 beside it gets 4.
SiteLayout MakeSite(int column, int row) {
    const VillageSiteIndex index(SiteIndexAt(column, row));
    const SiteGroupIndex group = LayoutGrid::GroupOf(index);
    const CChunk2 min(LayoutGrid::FirstChunkX + column * LayoutGrid::SiteSize,
                      LayoutGrid::FirstChunkZ + row * LayoutGrid::SiteSize);
    // Neighbours mostly carry the same, so that groves grow over several sites.
    const int prop = (column / 2 * 3 + row / 2 * 7 + column % 2 * (row % 3 == 0)) % propKinds + 1;
    return {index, min, ResourcePropKey(prop), UChunk2(LayoutGrid::SiteSize, LayoutGrid::SiteSize), group};
}

std::vector<int> SitesOfGroup(int group) {
    std::vector<int> related{group};
    for (int site = 0; site < sitesInGroup; ++site) related.push_back(group * indexStepOfGroups + site);
    return related;
}

// The ring of sites around a group.
std::vector<int> SitesBesideGroup(int groupColumn, int groupRow) {
    const int left = groupColumn * LayoutGrid::SitesInRow, back = groupRow * LayoutGrid::SitesInRow;
    std::vector<int> related{groupRow * LayoutGrid::GroupColumns + groupColumn};
    // Reaches one site beyond the group on each side, within the layout. Group 0 in the corner
    // keeps 25 - 16 = 9 sites, one in the middle 36 - 16 = 20.
    for (int row = std::max(back - 1, 0); row <= std::min(back + LayoutGrid::SitesInRow, siteRows - 1); ++row) {
        for (int column = std::max(left - 1, 0); column <= std::min(left + LayoutGrid::SitesInRow, siteColumns - 1);
             ++column) {
            const bool isInside =
                row / LayoutGrid::SitesInRow == groupRow && column / LayoutGrid::SitesInRow == groupColumn;
            if (!isInside) related.push_back(SiteIndexAt(column, row));
        }
    }
    return related;
}

// New players own the land around their home.
bool IsOwnedFromTheStart(const SiteLayout& site) {
    const Vector2Int place = site.ChunkMin.Untype();
    // The limits fall on borders of sites, so testing the first chunk is enough. Columns 11 to 16
    // in rows 0 to 4 pass, 30 sites.
    return place.x >= 46 && place.x < 58 && place.y >= 4 && place.y < 14;
}

// Entry n of Sites and of the neighbour map is the same site, but not in the order of indices:
// entry 4 is site 1000000.
void AddSites(VillageLayoutSerde& layout) {
    for (int row = 0; row < siteRows; ++row) {
        for (int column = 0; column < siteColumns; ++column) {
            const SiteLayout site = MakeSite(column, row);
            layout.Sites->push_back(site);
            if (IsOwnedFromTheStart(site)) layout.OwnedSites.push_back(site.Index);
            layout.AdjacentSiteIndexMap->push_back(Around(column, row, siteColumns, siteRows, SiteIndexAt));
        }
    }
}

void AddGroups(VillageLayoutSerde& layout) {
    // Must match the group part of SiteIndexAt.
    const auto indexAt = [](int column, int row) { return row * LayoutGrid::GroupColumns + column; };
    for (int row = 0; row < LayoutGrid::GroupRows; ++row) {
        for (int column = 0; column < LayoutGrid::GroupColumns; ++column) {
            const CChunk2 min(LayoutGrid::FirstChunkX + column * LayoutGrid::GroupSize,
                              LayoutGrid::FirstChunkZ + row * LayoutGrid::GroupSize);
            const UChunk2 size(LayoutGrid::GroupSize, LayoutGrid::GroupSize);
            layout.SiteGroups->push_back({SiteGroupIndex(indexAt(column, row)), CChunkRect(min, size)});
            layout.AdjacentSiteGroupIndexMap->push_back(
                Around(column, row, LayoutGrid::GroupColumns, LayoutGrid::GroupRows, indexAt));
            layout.SiteGroupIncludeSiteIndexMap->push_back(SitesOfGroup(indexAt(column, row)));
            layout.AdjacentSiteBySiteGroupIndexMap->push_back(SitesBesideGroup(column, row));
        }
    }
}

}

std::optional<VillageSiteIndex> LayoutGrid::SiteAt(int chunkX, int chunkZ) {
    const int x = chunkX - FirstChunkX, z = chunkZ - FirstChunkZ;
    // Negative distances must go before the division, which rounds toward zero and would put a
    // chunk just left of the layout into column 0.
    if (x < 0 || z < 0 || x >= siteColumns * SiteSize || z >= siteRows * SiteSize) return std::nullopt;
    return VillageSiteIndex(SiteIndexAt(x / SiteSize, z / SiteSize));
}

SiteGroupIndex LayoutGrid::GroupOf(VillageSiteIndex site) {
    return SiteGroupIndex(site.GetValue() / indexStepOfGroups);
}

VillageLayoutSerde MakeVillageLayout() {
    VillageLayoutSerde layout;
    // AddSites and AddGroups push into these lists, so they have to exist first.
    layout.Sites.emplace();
    layout.SiteGroups.emplace();
    layout.AdjacentSiteIndexMap.emplace();
    layout.AdjacentSiteGroupIndexMap.emplace();
    layout.SiteGroupIncludeSiteIndexMap.emplace();
    layout.AdjacentSiteBySiteGroupIndexMap.emplace();
    AddSites(layout);
    AddGroups(layout);
    return layout;
}

}
