#pragma once

#include <array>
#include <optional>
#include <vector>

#include "Base/Geometry/TileModel.h"
#include "Base/Records/CompositeKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Material.h"
#include "Framework/Assets/TextureAtlasCatalog.h"
#include "World/Catalogs/Fwd.h"

// The ground under buildings, one tile for each chunk.
namespace Nimb::Game {

struct SegmentSkinVariation {
    // The sides on which the ground goes on.
    ConnectionDigitArray Connection;
    TextureAtlasVariant Variant;

    static void Describe(Record<SegmentSkinVariation>& record);
};

class SegmentSkinCatalog : public Asset {
public:
    // Its first mesh draws the tiles.
    Handle<SceneObject> Template;
    TextureAtlasVariant Default;
    std::vector<SegmentSkinVariation> Variations;

    // Null when there is no such tile.
    const TextureAtlasVariant* GetSkinVariant(ConnectionDigitArray connections, RotationCW4& rotation) const;
    static void Describe(Record<SegmentSkinCatalog>& record);

private:
    void IndexVariations();

    std::array<std::optional<TextureAtlasVariant>, 16> _variationDic;
};

struct SegmentSkinRow {
    std::string Key;
    Handle<SegmentSkinCatalog> Catalog;
    static void Describe(Record<SegmentSkinRow>& record);
};

class SegmentSkinCatalogRepo : public Asset {
public:
    // What is missing is logged once, and looks like the first.
    const SegmentSkinCatalog& operator[](const SegmentSkinKey& key) const;
    bool CheckResourceExists(const SegmentSkinKey& key) const;
    void RebuildDictionary();
    static void Describe(Record<SegmentSkinCatalogRepo>& record);

private:
    std::vector<SegmentSkinRow> _catalogs;
    mutable Dictionary<SegmentSkinKey, Handle<SegmentSkinCatalog>> _catalogDict;
};

// Draws the ground under one building, for as long as it is enabled.
class SegmentSkinRenderer : public Component {
public:
    Handle<Engine::Mesh> Mesh;
    Handle<Engine::Material> Material;
    // Of each tile, relative to this object.
    std::vector<Matrix4x4> OriginalMatrices;
    // Of each tile, its part of the texture.
    std::vector<Vector4> UVs;

    void OnLateUpdate() override { RenderExplicitly(); }
    // In this frame, for all cameras or for one.
    void RenderExplicitly(const Camera* camera = nullptr);
    static void Describe(ComponentRecord<SegmentSkinRenderer>& record);

private:
    std::vector<Matrix4x4> _matrixBuffer;
    std::optional<MaterialPropertyBlock> _materialPropertyBlock;
};

namespace SegmentSkinUtils {

// From a chunk's smallest corner to its middle, in metres.
inline constexpr Vector3 Offset{6, 0, 6};

// The sides on which the ground goes on: -X, -Z, +X and +Z.
ConnectionDigitArray GetSkinIndex(Vector2Int tile, const UChunk2& size);
SegmentSkinRenderer& Instantiate(const SegmentSkinCatalog& catalog, const UChunk2& size, Transform* parent);

}

}
