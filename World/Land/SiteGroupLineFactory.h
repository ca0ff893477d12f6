#pragma once

#include <vector>

#include "Base/Geometry/Site.h"
#include "Engine/Entities/ComponentSystem.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Draws the outline of the player's unlocked land, and the borders of the site groups that can be unlocked next.
class SiteGroupLineFactory : public ComponentSystem {
public:
    SiteGroupLineFactory(const RoamingWorldMaterialCatalog& materials, const SiteGroupMeshCatalog& meshes,
                         const SiteGroupTable& siteGroups);

    void Create(const FCell2& cell, const VillageLayoutName& layoutName, const VillageLayout& layout,
                const UserRecord& user, const SiteGroupUnlockRecord& unlockRecord);
    void RedrawAll(const FCell2& cell, const VillageLayoutName& layoutName, const VillageLayout& layout,
                   const UserRecord& user, const SiteGroupUnlockRecord& unlockRecord);
    void DestroyAll(const FCell2& cell);

    enum class Borders { All, OutlineOnly };
    // On the near side or on the left side of the rectangle.
    struct Line {
        bool IsHorizontal;
        CChunkRect Rect;
        bool operator==(const Line&) const = default;
    };
    // Each border once. The outline leaves out those between two of the groups.
    static std::vector<Line> CalculateLines(const VillageLayout& layout, SiteGroupBitField groups, Borders borders);

private:
    void OnCreate() override;
    void Draw(const FCell2& cell, const std::vector<Line>& lines, const Archetype* archetype, Material* material);

    const SiteGroupMeshCatalog& _meshes;
    const SiteGroupTable& _siteGroups;
    Handle<Material> _ownedMaterial;
    Handle<Material> _adjacentMaterial;
    const Archetype* _ownedArchetype = nullptr;
    const Archetype* _adjacentArchetype = nullptr;
};

}
