/*
 * Finds the mesh, material, texture part and turn for a painted ground at a corner where tiles
 * meet. The repo goes from key and variant to a catalog, which turns the corner's flags into one
 * of its stored shapes and fills in the property. Lookups by key use a dictionary that is built
 * from the list of sets after reading, so they find nothing before that.
 */
#include "World/Catalogs/SiteTileCatalogs.h"

#include "Base/Collections/Lists.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<SiteTileCatalog> registeredSiteTileCatalog;
const RegisterSettings<SiteTileCatalogRepo> registeredSiteTileCatalogRepo;
}

RenderProperty SiteTileSlice::GetRenderProperty(const Handle<Material>& material,
                                                const TextureAtlasVariant& variant) const {
    return {Mesh, material, variant.GetUv4()};
}

void SiteTileSlice::Describe(Record<SiteTileSlice>& record) {
    using Self = SiteTileSlice;
    record.Fields<&Self::Connections, &Self::Mesh>();
}

RenderProperty SiteTileCatalog::PropertyOf(const SiteTileSlice& slice) const {
    // The slice knows only its mesh; material, texture part and stencil flag are the same for the
    // whole catalog.
    RenderProperty property = slice.GetRenderProperty(Material, Variant);
    property.RenderStencil = RenderStencil;
    return property;
}

bool SiteTileCatalog::TryGet(TileVertexFlag corners, RenderProperty& property, RotationCW4& rotation) const {
    // Both results are reset first, so a caller never sees values left from an earlier corner.
    property = {};
    rotation = RotationCW4::_0;
    if (IsSingle) {
        // Drawn once, at the corner where the tile lies to the upper right.
        if (!Overlaps(corners, TileVertexFlag::RightTop)) return false;
        property = PropertyOf(Single);
        return true;
    }
    // Brings the corners to the stored form of their shape and sets the turn that leads back, so
    // one slice serves all turns of a shape.
    const TileVertexFlag shape = TileVertexFlagExtension::GetUnrotated(corners, rotation);
    const auto slice = std::ranges::find(Slices, shape, &SiteTileSlice::Connections);
    // The property is still empty here, but the rotation may already be set; only the return value
    // tells whether to draw.
    if (slice == Slices.end()) return false;
    property = PropertyOf(*slice);
    return true;
}

void SiteTileCatalog::Describe(Record<SiteTileCatalog>& record) {
    using Self = SiteTileCatalog;
    record
        .Fields<&Self::IsSingle, &Self::Single, &Self::Slices, &Self::Material, &Self::Variant, &Self::RenderStencil>();
}

void SiteTileSet::Describe(Record<SiteTileSet>& record) {
    using Self = SiteTileSet;
    record.Fields<&Self::Key, &Self::RequireBridge, &Self::TileCatalogs, &Self::AddAudioEvent, &Self::FootstepType>();
}

void SiteTileCatalogRepo::IndexCatalogs() {
    // Starts from nothing, so a repeated reading does not keep sets that are gone from the list.
    _catalogDic = {};
    for (const SiteTileSet& set : _catalogs) _catalogDic.Add(set.Key, set);
}

const SiteTileCatalog* SiteTileCatalogRepo::TryGet(const SiteTileCatalogKey& key, std::uint8_t variant) const {
    const SiteTileSet* set = _catalogDic.Find(key);
    // Variants count from 0: with three catalogs, 2 is the last valid one and 3 gives null.
    return set && variant < set->TileCatalogs.size() ? set->TileCatalogs[variant].Get() : nullptr;
}

bool SiteTileCatalogRepo::TryGet(const SiteTileCatalogKey& key, std::uint8_t variant, TileVertexFlag corners,
                                 RenderProperty& property, RotationCW4& rotation) const {
    if (const SiteTileCatalog* catalog = TryGet(key, variant)) return catalog->TryGet(corners, property, rotation);
    // The catalog resets these itself when there is one; this keeps the same promise when there is
    // none.
    property = {};
    rotation = RotationCW4::_0;
    return false;
}

std::vector<SiteTileCatalogKey> SiteTileCatalogRepo::GetTileSets() const {
    std::vector<SiteTileCatalogKey> keys;
    // Walks the list and not the dictionary, so the keys come in the order in which the sets are
    // stored.
    for (const SiteTileSet& set : _catalogs) keys.push_back(set.Key);
    return keys;
}

int SiteTileCatalogRepo::GetVariantCount(const SiteTileCatalogKey& key) const {
    return Count(_catalogDic.At(key).TileCatalogs);
}

void SiteTileCatalogRepo::Describe(Record<SiteTileCatalogRepo>& record) {
    using Self = SiteTileCatalogRepo;
    // The stored names are spelled out here, without the underscore of the members. Changing one
    // changes what is read.
    record.Field("Catalogs", &Self::_catalogs);
    record.Field("StencilMesh", &Self::_stencilMesh);
    record.Field("StencilMaterial", &Self::_stencilMaterial);
    record.Fields<&Self::DeleteAudioEvent>();
    record.AfterReading<&Self::IndexCatalogs>();
}

}
