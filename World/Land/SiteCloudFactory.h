#pragma once

#include <span>

#include "Base/Geometry/Adjacent8SiteGroup.h"
#include "Base/Geometry/Site.h"
#include "Engine/Entities/ComponentSystem.h"
#include "Framework/Assets/TextureAtlasCatalog.h"
#include "World/Core/Components/Land.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

class SiteCloudCatalog : public Asset {
public:
    Handle<Engine::Mesh> Mesh;
    Handle<Engine::Material> Material;
    Handle<TextureAtlasCatalog> TextureAtlas;
    // Clouds are this much larger than the distance between them.
    float ScaleFactor = 1;

    static void Describe(Record<SiteCloudCatalog>& record);
};

// Covers locked site groups with clouds: each has one in its middle, and more towards its locked neighbours.
class SiteCloudFactory : public ComponentSystem {
public:
    SiteCloudFactory(const SiteCloudCatalog& catalog, const Adjacent8SiteGroup& villageGrid);

    // The entities are the render groups of the site groups, in the layout's order.
    void Create(const FCell2& cell, const VillageLayout& layout, std::span<const Entity> siteGroupEntities,
                SiteGroupBitField unlocked);
    // For a group that was just unlocked. The remaining locked groups stay covered.
    void RemoveAndFadeOut(const FCell2& cell, SiteGroupIndex group);

private:
    void OnCreate() override;
    std::vector<SiteCloudTagComponent> ChooseClouds(int groupCount, SiteGroupBitField unlocked) const;
    std::optional<SiteGroupIndex> FindNeighbour(SiteGroupIndex group, Vector2Int direction) const;
    void FadeOut(const Matrix4x4& localToWorld, Vector4 uv) const;

    const SiteCloudCatalog& _catalog;
    Adjacent8SiteGroupForJob _neighbours;
    NativeArray<Vector4> _pictures;
    const Archetype* _archetype = nullptr;
};

}
