#pragma once

#include <map>
#include <optional>
#include <vector>

#include "Base/Types/VillageKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Entities/RenderMesh.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Rendering/Fwd.h"
#include "Framework/Assets/TextureAtlasCatalog.h"
#include "Framework/Sound/EventReference.h"
#include "World/Catalogs/TileVertexFlag.h"

// The grounds that players paint on their land. They are drawn around the corners where four tiles meet.
namespace Nimb::Game {

// What to draw at one corner.
struct RenderProperty {
    Handle<Engine::Mesh> Mesh;
    Handle<Engine::Material> Material;
    // The part of the texture: its lower left corner and size.
    Vector4 Uv4;
    bool RenderStencil = false;
};

struct SiteTileSlice {
    TileVertexFlag Connections{};
    Handle<Engine::Mesh> Mesh;

    std::string GetTitle() const { return TileVertexFlagExtension::ToBinaryString(Connections); }
    RenderProperty GetRenderProperty(const Handle<Material>& material, const TextureAtlasVariant& variant) const;
    static void Describe(Record<SiteTileSlice>& record);
};

// One variant of a ground.
class SiteTileCatalog : public Asset {
public:
    // One mesh for the whole tile in place of corners.
    bool IsSingle = false;
    SiteTileSlice Single;
    // One for each of the five shapes.
    std::vector<SiteTileSlice> Slices;
    Handle<Engine::Material> Material;
    TextureAtlasVariant Variant;
    bool RenderStencil = false;

    // False when nothing is drawn at such a corner. The turn is clockwise.
    bool TryGet(TileVertexFlag corners, RenderProperty& property, RotationCW4& rotation) const;
    static void Describe(Record<SiteTileCatalog>& record);

private:
    RenderProperty PropertyOf(const SiteTileSlice& slice) const;
};

// How steps sound on it.
enum class SiteTileFootstepType { Dirt, Hard };

struct SiteTileSet {
    SiteTileCatalogKey Key;
    // Roads cross it on bridges.
    bool RequireBridge = false;
    std::vector<Handle<SiteTileCatalog>> TileCatalogs;
    EventReference AddAudioEvent;
    SiteTileFootstepType FootstepType{};

    static void Describe(Record<SiteTileSet>& record);
};

// What takes only a key throws a KeyNotFoundException for one that is not registered.
class SiteTileCatalogRepo : public Asset {
public:
    EventReference DeleteAudioEvent;

    // Null for an unknown ground or variant.
    const SiteTileCatalog* TryGet(const SiteTileCatalogKey& key, std::uint8_t variant) const;
    bool TryGet(const SiteTileCatalogKey& key, std::uint8_t variant, TileVertexFlag corners, RenderProperty& property,
                RotationCW4& rotation) const;
    std::vector<SiteTileCatalogKey> GetTileSets() const;
    int GetVariantCount(const SiteTileCatalogKey& key) const;
    bool CheckRequireBridge(const SiteTileCatalogKey& key) const { return _catalogDic.At(key).RequireBridge; }
    SiteTileFootstepType GetFootstepType(const SiteTileCatalogKey& key) const {
        return _catalogDic.At(key).FootstepType;
    }
    Guid GetAddAudioEvent(const SiteTileCatalogKey& key) const { return _catalogDic.At(key).AddAudioEvent.Id(); }
    Guid GetDeleteAudioEvent() const { return DeleteAudioEvent.Id(); }
    // Marks where water shows through what lies above it.
    RenderMesh GetStencilRenderMesh() const { return {.Mesh = _stencilMesh, .Material = _stencilMaterial}; }
    static void Describe(Record<SiteTileCatalogRepo>& record);

private:
    void IndexCatalogs();

    std::vector<SiteTileSet> _catalogs;
    Dictionary<SiteTileCatalogKey, SiteTileSet> _catalogDic;
    Handle<Mesh> _stencilMesh;
    Handle<Material> _stencilMaterial;
};

}
