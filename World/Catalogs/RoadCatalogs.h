#pragma once

#include <array>
#include <vector>

#include "Base/Geometry/TileModel.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Entities/RenderMesh.h"
#include "Engine/Objects/EngineObject.h"
#include "Framework/Assets/TextureAtlasCatalog.h"
#include "Framework/Sound/EventReference.h"
#include "World/Catalogs/Fwd.h"

// How roads look, for each of the styles that players choose from.
namespace Nimb::Game {

struct RoadTileVariation {
    // One of the six shapes.
    ConnectionDigitArray Connections;
    std::uint8_t Variation = 0;
    TextureAtlasVariant Variant;

    static void Describe(Record<RoadTileVariation>& record);
};

class RoadTileCatalog : public Asset {
public:
    // In place of a shape that is missing.
    TextureAtlasVariant DefaultVariant;
    // The six shapes.
    std::vector<RoadTileVariation> DefaultVariations;
    // More forms of some, mostly of the straight one.
    std::vector<RoadTileVariation> Variations;

    // What is missing is logged.
    const TextureAtlasVariant& GetTile(ConnectionDigitArray connections, int variation) const;
    // Numbers the variations without gaps, from 1 on.
    void NormalizeVariations();
    static void Describe(Record<RoadTileCatalog>& record);

private:
    void IndexVariations();

    // By connections and variation.
    Dictionary<int, TextureAtlasVariant> _variationDic;
};

enum class SidewalkType { Straight, InnerCorner, OuterCorner, StraightBridge, InnerCornerBridge, OuterCornerBridge };

constexpr SidewalkType WithBridge(SidewalkType type) { return static_cast<SidewalkType>(static_cast<int>(type) + 3); }

class SidewalkCatalog : public Asset {
public:
    Handle<SceneObject> StraightTemplate, InnerCornerTemplate, OuterCornerTemplate;
    Handle<SceneObject> StraightBridgeTemplate, InnerCornerBridgeTemplate, OuterCornerBridgeTemplate;
    std::vector<TextureAtlasVariant> TextureVariations;
    // By SidewalkType; empty where there is no template.
    std::array<RenderMesh, 6> RenderMeshes;

    // One by chance. Throws an ArgumentOutOfRangeException when there is none.
    const TextureAtlasVariant& GetVariant() const;
    void BakeRenderMeshes();
    static void Describe(Record<SidewalkCatalog>& record);
};

struct RoadTileCatalogRow {
    RoadTileCatalogKey Key;
    Handle<RoadTileCatalog> TileCatalog;
    Handle<Game::SidewalkCatalog> SidewalkCatalog;
    // Heard when such a tile is laid.
    EventReference AddAudioEvent;

    static void Describe(Record<RoadTileCatalogRow>& record);
};

// What takes a key throws a KeyNotFoundException for one that is not registered.
class RoadCatalogRepo : public Asset {
public:
    // Draws all road tiles, each with its own part of the texture.
    Handle<SceneObject> TileTemplate;
    Handle<Material> ErrorMaterial;
    EventReference DeleteAudioEvent;

    const TextureAtlasVariant& GetTile(const RoadTileCatalogKey& key, ConnectionDigitArray connections,
                                       int variation) const;
    bool ExistsTileSet(const RoadTileCatalogKey& key) const { return _catalogs.ContainsKey(key); }
    // How many there are beside the plain ones.
    int GetVariationCount(const RoadTileCatalogKey& key) const;
    std::vector<RoadTileCatalogKey> TileSetNumbers() const;
    const Dictionary<RoadTileCatalogKey, Handle<SidewalkCatalog>>& SidewalkCatalogs() const { return _sidewalks; }
    Guid GetDeleteAudioEvent() const { return DeleteAudioEvent.Id(); }
    Guid GetAddAudioEvent(const RoadTileCatalogKey& key) const { return _catalogs.At(key).AddAudioEvent.Id(); }
    static void Describe(Record<RoadCatalogRepo>& record);

private:
    void IndexRows();

    std::vector<RoadTileCatalogRow> _rows;
    Dictionary<RoadTileCatalogKey, RoadTileCatalogRow> _catalogs;
    Dictionary<RoadTileCatalogKey, Handle<SidewalkCatalog>> _sidewalks;
};

// A plain road without tiles.
class RoadCatalog : public Asset {
public:
    Handle<Engine::Mesh> Mesh;
    Handle<Engine::Material> Material;

    static void Describe(Record<RoadCatalog>& record);
};

}
