#pragma once

#include <array>
#include <vector>

#include "Engine/Entities/RenderMesh.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Rendering/Graphics.h"
#include "Framework/Assets/TextureAtlasCatalog.h"
#include "World/Catalogs/Fwd.h"

// What sites and their groups are drawn with. A piece without a template has neither a picture nor a mesh.
namespace Nimb::Game {

enum class SiteEdgeType { Straight, InnerCorner, OuterCorner };

class SiteEdgeCatalog : public Asset {
public:
    Handle<SceneObject> StraightTemplate, InnerCornerTemplate, OuterCornerTemplate;
    TextureAtlasVariant StraightVariation, InnerCornerVariant, OuterCornerVariant;
    // Further pictures of straight edges.
    std::vector<TextureAtlasVariant> StraightVariations;

    // Straight edges take one by chance. Both throw an ArgumentOutOfRangeException for an unknown type.
    const TextureAtlasVariant* GetTextureVariant(SiteEdgeType type) const;
    RenderMesh GetRenderMesh(SiteEdgeType type, ShadowCastingMode shadows = ShadowCastingMode::Off,
                             bool receiveShadows = false) const;
    // By SiteEdgeType.
    std::array<RenderMesh, 3> GetRenderMeshes(ShadowCastingMode shadows = ShadowCastingMode::Off,
                                              bool receiveShadows = false) const;
    static void Describe(Record<SiteEdgeCatalog>& record);

private:
    void CollectStraightVariations();

    std::vector<TextureAtlasVariant> _straightVariations;
};

enum class CleanableSiteType { Straight, Corner, _3Way, _4Way };

// The dirt along sites that wait to be cleaned.
class CleanableSiteCatalog : public Asset {
public:
    Handle<SceneObject> StraightTemplate, CornerTemplate, _3WayTemplate, _4WayTemplate;
    TextureAtlasVariant StraightVariation, CornerVariant, _3WayVariant, _4WayVariation;

    // Throw an ArgumentOutOfRangeException for an unknown type.
    const TextureAtlasVariant* GetTextureVariant(CleanableSiteType type) const;
    SceneObject* GetTemplate(CleanableSiteType type) const;
    static void Describe(Record<CleanableSiteCatalog>& record);
};

class SiteMaterialCatalog : public Asset {
public:
    Handle<Material> SiteSkin, SitePropNormal, SitePropDimmed, Restrict;
    static void Describe(Record<SiteMaterialCatalog>& record);
};

class SiteGroupMaterialCatalog : public Asset {
public:
    Handle<Material> Adjacent, Owned, PressUnlockable, PressLocked, SiteGroupUnlockMaterial;
    static void Describe(Record<SiteGroupMaterialCatalog>& record);
};

class RoamingWorldMaterialCatalog : public Asset {
public:
    Handle<Material> StreetLight;
    Handle<Game::SiteMaterialCatalog> SiteMaterialCatalog;
    Handle<Game::SiteGroupMaterialCatalog> SiteGroupMaterialCatalog;
    static void Describe(Record<RoamingWorldMaterialCatalog>& record);
};

}
