/*
 * Gives the land tests a base fixture with an entity world, a mesh and a material under the names
 * that settings refer to, and a builder of square village layouts. A test creates its systems in
 * the world, runs them on the fixture's cell and reads the result back with Count and Places.
 * LayoutOfSquares fills a layout record step by step and bakes it last, so sites, groups and
 * adjacency maps have to agree by then.
 */
#pragma once

#include "Base/Records/VillageLayout.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Entities/World.h"
#include "World/Catalogs/SiteCatalogs.h"
#include "World/Catalogs/Tests/CatalogsTest.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Land/CellEntities.h"

namespace Nimb::Game {

// With an entity world, in which a village stands on a cell away from the origin.
class LandTest : public CatalogsTest {
protected:
    LandTest() {
        for (const char* name : {"edge", "inner", "outer"}) Template(name);
        // These names come before the settings below, which look up "material". Derived fixtures
        // use them in their member initialisers, which run after this constructor.
        objects["mesh"] = &mesh;
        objects["material"] = &paint;
        objects["atlas"] = &Settings<TextureAtlasCatalog>(R"({"Rects": [[0, 0, 1, 1], [1, 0, 1, 1]]})");
        objects["siteMaterials"] = &Settings<SiteMaterialCatalog>(R"({"SitePropNormal": "material"})");
        objects["groupMaterials"] = &Settings<SiteGroupMaterialCatalog>("{}");
    }

    template <class Tag>
    int Count() {
        // Counts in the whole world, not just in the cell.
        return EntityQuery(world.Entities(), With<const Tag>()).Count();
    }
    // Relative to the cell.
    template <class Tag>
    std::vector<Matrix4x4> Places() {
        std::vector<Matrix4x4> places;
        EntityQuery(world.Entities(), With<const Tag, const LocalToWorld>()).ForEach([&](const LocalToWorld& place) {
            places.push_back(Matrix4x4::Translate(-cell.Min().ToUnit3F()) * place.Value);
        });
        return places;
    }

    World world{"Land"};
    // Off the origin, so a place computed without the cell's offset does not match.
    const FCell2 cell{3, 2};
    Mesh mesh;
};

// Squares of sites, numbered row by row from the corner of the cell, in groups that are squares as well.
struct LayoutOfSquares {
    // SitesPerSide has to be a multiple of SitesPerGroupSide: with 5 and 2, a site in column 4
    // would fall in group column 2, past the two groups per side.
    int SitesPerSide = 4;
    int ChunksPerSite = 2;
    int SitesPerGroupSide = 2;
    bool GroupsMeetAtCorners = false;

    VillageLayout Make() const {
        VillageLayoutSerde file{.Sites = std::vector<SiteLayout>(), .SiteGroups = std::vector<SiteGroupLayout>()};
        const int groupsPerSide = SitesPerSide / SitesPerGroupSide;
        for (int i = 0; i < SitesPerSide * SitesPerSide; ++i) {
            const int x = i % SitesPerSide, z = i / SitesPerSide;
            // The integer divisions come before the multiplication. With the defaults, site 6 has
            // x = 2, z = 1 and gets group 1 / 2 * 2 + 2 / 2 = 1.
            const int group = z / SitesPerGroupSide * groupsPerSide + x / SitesPerGroupSide;
            file.Sites->push_back({VillageSiteIndex(i),
                                   {x * ChunksPerSite, z * ChunksPerSite},
                                   ResourcePropKey(1),
                                   UChunk2::Uniform(ChunksPerSite),
                                   SiteGroupIndex(group)});
        }
        const int chunksPerGroup = ChunksPerSite * SitesPerGroupSide;
        for (int i = 0; i < groupsPerSide * groupsPerSide; ++i) {
            const CChunk2 min(i % groupsPerSide * chunksPerGroup, i / groupsPerSide * chunksPerGroup);
            file.SiteGroups->push_back({SiteGroupIndex(i), {min, UChunk2::Uniform(chunksPerGroup)}});
        }
        file.AdjacentSiteIndexMap = Neighbours(SitesPerSide);
        file.AdjacentSiteGroupIndexMap = Neighbours(groupsPerSide);
        // Neighbours lists groups that share a side, so groups 0 and 3 would miss each other. The
        // table below fits two groups per side and no other number.
        if (GroupsMeetAtCorners) {
            // Of two rows, where each group meets all others.
            file.AdjacentSiteGroupIndexMap = {{0, 3, 1, 2}, {1, 2, 0, 3}, {2, 1, 0, 3}, {3, 0, 1, 2}};
        }
        // Each row opens with the group's own index, followed by its sites: {1, 2, 3, 6, 7} for
        // group 1 of the defaults.
        file.SiteGroupIncludeSiteIndexMap.emplace(file.SiteGroups->size());
        for (std::size_t i = 0; i < file.SiteGroups->size(); ++i) {
            (*file.SiteGroupIncludeSiteIndexMap)[i] = {static_cast<int>(i)};
        }
        for (const SiteLayout& site : *file.Sites) {
            const auto group = static_cast<std::size_t>(site.GroupIndex.GetValue());
            (*file.SiteGroupIncludeSiteIndexMap)[group].push_back(site.Index.GetValue());
        }
        file.AdjacentSiteBySiteGroupIndexMap.emplace();
        return file.Bake();
    }

    // Each row holds the index itself and then those that share a side with it, stopping at the
    // edges of the square: for 4 per side, 5 gives {5, 4, 6, 1, 9} and 0 gives {0, 1, 4}.
    static VillageLayoutSerde::IndexMap Neighbours(int perSide) {
        VillageLayoutSerde::IndexMap map;
        for (int i = 0; i < perSide * perSide; ++i) {
            map.push_back({i});
            if (i % perSide > 0) map.back().push_back(i - 1);
            if (i % perSide < perSide - 1) map.back().push_back(i + 1);
            if (i >= perSide) map.back().push_back(i - perSide);
            if (i < perSide * (perSide - 1)) map.back().push_back(i + perSide);
        }
        return map;
    }
};

}
