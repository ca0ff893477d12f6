/*
 * Lays out the ground under a building as one tile for each chunk and draws the tiles as instances
 * of a single mesh. For each chunk, Instantiate() asks GetSkinIndex() on which sides the ground
 * continues and GetSkinVariant() for the matching texture part and rotation, and stores the
 * outcome in a new SegmentSkinRenderer. From then on the renderer draws without the catalog.
 * SegmentSkinCatalogRepo finds the catalog that belongs to a key.
 */
#include "World/Catalogs/SegmentSkins.h"

#include <algorithm>

#include "Base/Geometry/RotationCW4.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Mesh.h"
#include "World/Catalogs/ModelProperty.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger segmentSkinLogger{"SegmentSkinCatalogRepo"};

const RegisterSettings<SegmentSkinCatalog> registeredSegmentSkinCatalog;
const RegisterSettings<SegmentSkinCatalogRepo> registeredSegmentSkinCatalogRepo;
const RegisterComponent<SegmentSkinRenderer> registeredSegmentSkinRenderer;

}

void SegmentSkinVariation::Describe(Record<SegmentSkinVariation>& record) {
    using Self = SegmentSkinVariation;
    record.Fields<&Self::Connection, &Self::Variant>();
}

void SegmentSkinCatalog::IndexVariations() {
    // Emptied first, so that shapes no longer listed give null again. Of two entries for the same
    // shape the later one wins, and at() throws for a value above 15.
    _variationDic = {};
    for (const SegmentSkinVariation& variation : Variations) {
        _variationDic.at(static_cast<std::size_t>(variation.Connection.GetValue())) = variation.Variant;
    }
}

const TextureAtlasVariant* SegmentSkinCatalog::GetSkinVariant(ConnectionDigitArray connections,
                                                              RotationCW4& rotation) const {
    // GetUnrotated() also sets rotation, by which the caller has to turn the tile. So the list
    // needs a shape just in its unrotated form, not once for each direction.
    const auto& variant = _variationDic[connections.GetUnrotated(rotation)];
    return variant ? &*variant : nullptr;
}

void SegmentSkinCatalog::Describe(Record<SegmentSkinCatalog>& record) {
    using Self = SegmentSkinCatalog;
    record.Fields<&Self::Template, &Self::Default, &Self::Variations>();
    record.AfterReading<&Self::IndexVariations>();
}

void SegmentSkinRow::Describe(Record<SegmentSkinRow>& record) {
    using Self = SegmentSkinRow;
    record.Fields<&Self::Key, &Self::Catalog>();
}

const SegmentSkinCatalog& SegmentSkinCatalogRepo::operator[](const SegmentSkinKey& key) const {
    if (const Handle<SegmentSkinCatalog>* found = _catalogDict.Find(key)) return **found;
    segmentSkinLogger.ResourceNotExists(key.ToString());
    if (_catalogs.empty()) throw KeyNotFoundException("There is no skin for buildings.");
    // Keeps the substitute under the missing key, so the next call finds it above and logs
    // nothing. This is why the dictionary is mutable; RebuildDictionary() forgets the substitutes.
    return *_catalogDict.Add(key, _catalogs.front().Catalog);
}

bool SegmentSkinCatalogRepo::CheckResourceExists(const SegmentSkinKey& key) const {
    // Asks the rows and not the dictionary, since operator[] may have added keys there that have
    // just a substitute.
    return std::ranges::any_of(_catalogs, [&](const SegmentSkinRow& row) { return SegmentSkinKey(row.Key) == key; });
}

void SegmentSkinCatalogRepo::RebuildDictionary() {
    _catalogDict = {};
    for (const SegmentSkinRow& row : _catalogs) _catalogDict.Add(SegmentSkinKey(row.Key), row.Catalog);
}

void SegmentSkinCatalogRepo::Describe(Record<SegmentSkinCatalogRepo>& record) {
    using Self = SegmentSkinCatalogRepo;
    record.Field("Catalogs", &Self::_catalogs);
    record.AfterReading<&Self::RebuildDictionary>();
}

void SegmentSkinRenderer::RenderExplicitly(const Camera* camera) {
    if (!Mesh || !Material) return;
    // Built once, at the first drawing that has UVs. Later changes to UVs don't reach it, so the
    // list must be complete by then.
    if (!_materialPropertyBlock && !UVs.empty()) {
        _materialPropertyBlock.emplace().SetVectorArray("_Uv", UVs);
    }
    // Read anew at each call, so the tiles follow the object when it moves. An object at x = 24,
    // neither turned nor scaled, brings a tile from x = 6 to x = 30.
    const Matrix4x4& place = GetTransform().LocalToWorldMatrix();
    _matrixBuffer.resize(OriginalMatrices.size());
    std::ranges::transform(OriginalMatrices, _matrixBuffer.begin(),
                           [&](const Matrix4x4& tile) { return place * tile; });
    Graphics::DrawMeshInstanced(*Mesh, *Material, _matrixBuffer,
                                {.Properties = _materialPropertyBlock ? &*_materialPropertyBlock : nullptr,
                                 .ReceiveShadows = true,
                                 .Layer = Owner().Layer,
                                 .Camera = camera});
}

void SegmentSkinRenderer::Describe(ComponentRecord<SegmentSkinRenderer>& record) {
    using Self = SegmentSkinRenderer;
    // OriginalMatrices and UVs are not recorded, so code has to fill them, as Instantiate() does.
    record.Fields<&Self::Mesh, &Self::Material>();
}

// Here tile.y counts along Z. On a ground of 3 by 2 chunks, tile (0, 0) goes on towards +X and +Z
// and gets 4 + 8 = 12, while tile (1, 0) also has a neighbour at -X and gets 13. A single chunk
// gets 0.
ConnectionDigitArray SegmentSkinUtils::GetSkinIndex(Vector2Int tile, const UChunk2& size) {
    const Vector2Int count = size.Untype();
    return ConnectionDigitArray((tile.x > 0 ? 1 : 0) | (tile.y > 0 ? 2 : 0) | (tile.x < count.x - 1 ? 4 : 0) |
                                (tile.y < count.y - 1 ? 8 : 0));
}

SegmentSkinRenderer& SegmentSkinUtils::Instantiate(const SegmentSkinCatalog& catalog, const UChunk2& size,
                                                   Transform* parent) {
    auto& renderer = SceneObject::Create("SegmentSkin", parent).AddComponent<SegmentSkinRenderer>();
    const ModelProperty model = ModelPropertyUtils::ExtractModelProperty(*catalog.Template);
    renderer.Mesh = model.Mesh;
    renderer.Material = model.Material;
    const Vector2Int count = size.Untype();
    for (int z = 0; z < count.y; ++z) {
        for (int x = 0; x < count.x; ++x) {
            RotationCW4 rotation;
            const TextureAtlasVariant* tile = catalog.GetSkinVariant(GetSkinIndex({x, z}, size), rotation);
            // With Offset added below, the tile's origin lies in the middle of its chunk, so
            // turning it about the up axis doesn't move it to another one. The Matrix of the
            // template's model is not applied.
            const Vector3 corner = Vector3(static_cast<float>(x), 0, static_cast<float>(z)) * MetersPerChunk;
            renderer.OriginalMatrices.push_back(
                Matrix4x4::TRS(corner + Offset, RotationCW4Utils::GetQuaternionAroundUpAxis(rotation), Vector3::One));
            // A missing shape gets an entry too, from an empty variant. Both lists must stay
            // equally long, because a tile's matrix and texture part are matched by index.
            renderer.UVs.push_back(tile ? tile->GetUv4() : TextureAtlasVariant().GetUv4());
        }
    }
    return renderer;
}

}
