/*
 * Finds the texture parts and meshes for roads and sidewalks. RoadCatalogRepo leads from the key
 * of a style to its row, and the row's RoadTileCatalog leads from connections and variation to a
 * part of the texture. An unknown key throws, whereas an unknown tile is logged and replaced by
 * DefaultVariant. The lookup tables and render meshes are not recorded but built after reading, so
 * they show the lists as they were at that time.
 */
#include "World/Catalogs/RoadCatalogs.h"

#include <algorithm>

#include "Base/Collections/Sequences.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "World/Catalogs/ModelProperty.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger roadTileCatalogLogger{"RoadTileCatalog"};
// 5 is 1 + 4, two opposite sides in the numbering that SegmentSkinUtils::GetSkinIndex() uses.
constexpr ConnectionDigitArray straight{5};

const RegisterSettings<RoadTileCatalog> registeredRoadTileCatalog;
const RegisterSettings<SidewalkCatalog> registeredSidewalkCatalog;
const RegisterSettings<RoadCatalogRepo> registeredRoadCatalogRepo;
const RegisterSettings<RoadCatalog> registeredRoadCatalog;

// Connections take values from 0 to 15, so steps of 16 keep the variations apart: connections 5 in
// variation 2 get 5 + 32 = 37.
int RoadTileKeyOf(ConnectionDigitArray connections, int variation) { return connections.GetValue() + 16 * variation; }

}

void RoadTileVariation::Describe(Record<RoadTileVariation>& record) {
    using Self = RoadTileVariation;
    record.Fields<&Self::Connections, &Self::Variation, &Self::Variant>();
}

void RoadTileCatalog::IndexVariations() {
    _variationDic = {};
    // Both lists share one dictionary. Numbers from 1 on in Variations keep clear of the plain
    // shapes as long as these have 0, the default.
    for (const auto* variations : {&DefaultVariations, &Variations}) {
        for (const RoadTileVariation& tile : *variations) {
            _variationDic.Add(RoadTileKeyOf(tile.Connections, tile.Variation), tile.Variant);
        }
    }
}

const TextureAtlasVariant& RoadTileCatalog::GetTile(ConnectionDigitArray connections, int variation) const {
    if (const TextureAtlasVariant* found = _variationDic.Find(RoadTileKeyOf(connections, variation))) return *found;
    roadTileCatalogLogger.Error("잘못된 도로 타일을 얻으려고 시도했습니다. (" + connections.ToBinaryString() + "-" +
                                std::to_string(variation) + ")");
    return DefaultVariant;
}

void RoadTileCatalog::NormalizeVariations() {
    // 0 is the number that a newly made entry has. The first such entry becomes a straight tile
    // with the default look, numbered by the length of the list: 1, 2, 0 become 1, 2, 3. Gaps are
    // left for a call that finds no 0.
    const auto unnumbered = std::ranges::find(Variations, 0, &RoadTileVariation::Variation);
    if (unnumbered != Variations.end()) {
        *unnumbered = {straight, static_cast<std::uint8_t>(Variations.size()), DefaultVariant};
    } else {
        // Measures each number against the one before, so the list has to be in order already. Of
        // 1, 4, 5 the 4 drops to 2, and the 5 then drops to 3. Equal neighbours stay equal, so
        // several shapes can share a number.
        for (std::size_t i = 1; i < Variations.size(); ++i) {
            const int next = Variations[i - 1].Variation + 1;
            if (Variations[i].Variation > next) Variations[i].Variation = static_cast<std::uint8_t>(next);
        }
    }
    // Stable, so that shapes with the same number keep their order.
    std::ranges::stable_sort(Variations, {}, &RoadTileVariation::Variation);
}

void RoadTileCatalog::Describe(Record<RoadTileCatalog>& record) {
    using Self = RoadTileCatalog;
    record.Fields<&Self::DefaultVariant, &Self::DefaultVariations, &Self::Variations>();
    record.AfterReading<&Self::IndexVariations>();
}

const TextureAtlasVariant& SidewalkCatalog::GetVariant() const { return PickRandom(TextureVariations); }

void SidewalkCatalog::BakeRenderMeshes() {
    // Must keep the order of SidewalkType, which is the index into RenderMeshes. Each bridge form
    // comes three places after its plain one, as WithBridge() reckons: InnerCorner is 1 and
    // InnerCornerBridge is 4.
    const Handle<SceneObject>* const templates[] = {&StraightTemplate,          &InnerCornerTemplate,
                                                    &OuterCornerTemplate,       &StraightBridgeTemplate,
                                                    &InnerCornerBridgeTemplate, &OuterCornerBridgeTemplate};
    std::ranges::transform(templates, RenderMeshes.begin(), [](const Handle<SceneObject>* original) {
        return ModelPropertyUtils::GetRenderMesh(original->Get(), ShadowCastingMode::Off, true);
    });
}

void SidewalkCatalog::Describe(Record<SidewalkCatalog>& record) {
    using Self = SidewalkCatalog;
    record.Fields<&Self::StraightTemplate, &Self::InnerCornerTemplate, &Self::OuterCornerTemplate,
                  &Self::StraightBridgeTemplate, &Self::InnerCornerBridgeTemplate, &Self::OuterCornerBridgeTemplate,
                  &Self::TextureVariations>();
    record.AfterReading<&Self::BakeRenderMeshes>();
}

void RoadTileCatalogRow::Describe(Record<RoadTileCatalogRow>& record) {
    using Self = RoadTileCatalogRow;
    record.Fields<&Self::Key, &Self::TileCatalog, &Self::SidewalkCatalog, &Self::AddAudioEvent>();
}

void RoadCatalogRepo::IndexRows() {
    // Both are emptied first, so that rows from an earlier reading don't linger.
    _catalogs = {};
    _sidewalks = {};
    for (const RoadTileCatalogRow& row : _rows) {
        _catalogs.Add(row.Key, row);
        _sidewalks.Add(row.Key, row.SidewalkCatalog);
    }
}

const TextureAtlasVariant& RoadCatalogRepo::GetTile(const RoadTileCatalogKey& key, ConnectionDigitArray connections,
                                                    int variation) const {
    return _catalogs.At(key).TileCatalog->GetTile(connections, variation);
}

int RoadCatalogRepo::GetVariationCount(const RoadTileCatalogKey& key) const {
    return Count(_catalogs.At(key).TileCatalog->Variations);
}

std::vector<RoadTileCatalogKey> RoadCatalogRepo::TileSetNumbers() const {
    std::vector<RoadTileCatalogKey> keys;
    for (const auto& [key, row] : _catalogs) keys.push_back(key);
    return keys;
}

void RoadCatalogRepo::Describe(Record<RoadCatalogRepo>& record) {
    using Self = RoadCatalogRepo;
    record.Fields<&Self::TileTemplate, &Self::ErrorMaterial, &Self::DeleteAudioEvent>();
    // The name in the record belongs to _rows. The member _catalogs is not recorded itself;
    // IndexRows() fills it from these rows.
    record.Field("Catalogs", &Self::_rows);
    record.AfterReading<&Self::IndexRows>();
}

void RoadCatalog::Describe(Record<RoadCatalog>& record) {
    using Self = RoadCatalog;
    record.Fields<&Self::Mesh, &Self::Material>();
}

}
