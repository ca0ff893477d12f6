/*
 * Answers, for each type of site edge or cleanable piece, which picture and which template or mesh
 * to draw, and groups the materials of sites in further assets. Each class lists its stored fields
 * in Describe. Only the edge catalog derives something from them: once its fields are read, it
 * gathers the pictures of straight edges into one list, and GetTextureVariant draws from that
 * list. Lookups by type switch over the enum and throw for a value outside it.
 */
#include "World/Catalogs/SiteCatalogs.h"

#include "Base/Collections/Sequences.h"
#include "Base/Types/Value.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Material.h"
#include "World/Catalogs/ModelProperty.h"

namespace Nimb::Game {

namespace {

// These constants are not read here; their only effect comes from being constructed.
const RegisterSettings<SiteEdgeCatalog> registeredSiteEdgeCatalog;
const RegisterSettings<CleanableSiteCatalog> registeredCleanableSiteCatalog;
const RegisterSettings<SiteMaterialCatalog> registeredSiteMaterialCatalog;
const RegisterSettings<SiteGroupMaterialCatalog> registeredSiteGroupMaterialCatalog;
const RegisterSettings<RoamingWorldMaterialCatalog> registeredRoamingWorldMaterialCatalog;

}

// Merges the single picture and the further ones, in that order. With StraightVariation A and
// StraightVariations B and C, the list becomes A, B, C.
void SiteEdgeCatalog::CollectStraightVariations() {
    // Comes before the check, so that reading the catalog again without a template leaves no old
    // pictures behind.
    _straightVariations.clear();
    if (!StraightTemplate) return;
    _straightVariations = {StraightVariation};
    _straightVariations.insert(_straightVariations.end(), StraightVariations.begin(), StraightVariations.end());
}

// The pointer leads into this catalog, so it must not outlive it or be kept across another
// reading, which refills the list.
const TextureAtlasVariant* SiteEdgeCatalog::GetTextureVariant(SiteEdgeType type) const {
    switch (type) {
        // Draws anew on each call, so a caller that wants an edge to keep its look must hold on to
        // the result. With a template the list has at least StraightVariation in it, so there is
        // something to pick.
        case SiteEdgeType::Straight: return StraightTemplate ? &PickRandom(_straightVariations) : nullptr;
        case SiteEdgeType::InnerCorner: return InnerCornerTemplate ? &InnerCornerVariant : nullptr;
        case SiteEdgeType::OuterCorner: return OuterCornerTemplate ? &OuterCornerVariant : nullptr;
    }
    // Each case returns, so only a number cast from outside the enumerators gets here.
    ThrowOutOfRange("type", static_cast<int>(type));
}

RenderMesh SiteEdgeCatalog::GetRenderMesh(SiteEdgeType type, ShadowCastingMode shadows, bool receiveShadows) const {
    const auto make = [&](const Handle<SceneObject>& original) {
        return ModelPropertyUtils::GetRenderMesh(original.Get(), shadows, receiveShadows);
    };
    switch (type) {
        case SiteEdgeType::Straight: return make(StraightTemplate);
        case SiteEdgeType::InnerCorner: return make(InnerCornerTemplate);
        case SiteEdgeType::OuterCorner: return make(OuterCornerTemplate);
    }
    ThrowOutOfRange("type", static_cast<int>(type));
}

std::array<RenderMesh, 3> SiteEdgeCatalog::GetRenderMeshes(ShadowCastingMode shadows, bool receiveShadows) const {
    // The order must follow the values of SiteEdgeType, since callers index the array by them:
    // InnerCorner is 1 and finds its mesh second.
    return {GetRenderMesh(SiteEdgeType::Straight, shadows, receiveShadows),
            GetRenderMesh(SiteEdgeType::InnerCorner, shadows, receiveShadows),
            GetRenderMesh(SiteEdgeType::OuterCorner, shadows, receiveShadows)};
}

void SiteEdgeCatalog::Describe(Record<SiteEdgeCatalog>& record) {
    using Self = SiteEdgeCatalog;
    record.Fields<&Self::StraightTemplate, &Self::InnerCornerTemplate, &Self::OuterCornerTemplate,
                  &Self::StraightVariation, &Self::InnerCornerVariant, &Self::OuterCornerVariant,
                  &Self::StraightVariations>();
    // The merged list is not among the fields above, so it has to be rebuilt whenever they are
    // read.
    record.AfterReading<&Self::CollectStraightVariations>();
}

SceneObject* CleanableSiteCatalog::GetTemplate(CleanableSiteType type) const {
    switch (type) {
        case CleanableSiteType::Straight: return StraightTemplate.Get();
        case CleanableSiteType::Corner: return CornerTemplate.Get();
        case CleanableSiteType::_3Way: return _3WayTemplate.Get();
        case CleanableSiteType::_4Way: return _4WayTemplate.Get();
    }
    ThrowOutOfRange("type", static_cast<int>(type));
}

const TextureAtlasVariant* CleanableSiteCatalog::GetTextureVariant(CleanableSiteType type) const {
    // Does two jobs: it gives null for a piece without a template, and it throws for an unknown
    // type before that type can index the array below.
    if (!GetTemplate(type)) return nullptr;
    // Must stay in the order of CleanableSiteType: _3Way has the value 2 and takes the third
    // entry.
    const TextureAtlasVariant* const variants[] = {&StraightVariation, &CornerVariant, &_3WayVariant, &_4WayVariation};
    return variants[static_cast<int>(type)];
}

void CleanableSiteCatalog::Describe(Record<CleanableSiteCatalog>& record) {
    using Self = CleanableSiteCatalog;
    record.Fields<&Self::StraightTemplate, &Self::CornerTemplate, &Self::_3WayTemplate, &Self::_4WayTemplate,
                  &Self::StraightVariation, &Self::CornerVariant, &Self::_3WayVariant, &Self::_4WayVariation>();
}

void SiteMaterialCatalog::Describe(Record<SiteMaterialCatalog>& record) {
    using Self = SiteMaterialCatalog;
    record.Fields<&Self::SiteSkin, &Self::SitePropNormal, &Self::SitePropDimmed, &Self::Restrict>();
}

void SiteGroupMaterialCatalog::Describe(Record<SiteGroupMaterialCatalog>& record) {
    using Self = SiteGroupMaterialCatalog;
    record.Fields<&Self::Adjacent, &Self::Owned, &Self::PressUnlockable, &Self::PressLocked,
                  &Self::SiteGroupUnlockMaterial>();
}

void RoamingWorldMaterialCatalog::Describe(Record<RoamingWorldMaterialCatalog>& record) {
    using Self = RoamingWorldMaterialCatalog;
    // Inside the class the last two names mean the handles, not the catalog classes they are
    // called after.
    record.Fields<&Self::StreetLight, &Self::SiteMaterialCatalog, &Self::SiteGroupMaterialCatalog>();
}

}
