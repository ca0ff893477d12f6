/*
 * Turns the block table into three maps by block key: geometry, custom colliders and whether a
 * block is part of a building. The first getter called builds them together, and later calls
 * return the same maps. The references point into the provider, so they must not be used after
 * Dispose.
 */
#include "World/Core/BlockInfoMapProvider.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"

namespace Nimb::Game {
namespace {

constexpr float blockSize = 4;
// Stands for a box that only has to be scaled.
constexpr std::string_view boxCollider = "BoxCollider";

// The offset of the template goes to one of two places. For a building part it moves the block
// itself, and the collision box takes the full size with no offset of its own. For other blocks it
// moves only the collision box.
BlockGeometryComponent GeometryOf(const BlockTemplateInfo& shape, bool showTemplateArea) {
    const UMeter3 offset = shape.Offset.To3();
    BlockGeometryComponent geometry{.Size = shape.Size,
                                    .CollisionSize = shape.CollisionSize,
                                    .CollisionOffset = offset,
                                    .IsBuildingPart = shape.IsBuildingPart,
                                    .ShowTemplateArea = showTemplateArea};
    if (shape.IsBuildingPart) {
        geometry.Offset = offset;
        geometry.CollisionSize = shape.Size;
        geometry.CollisionOffset = {};
    }
    return geometry;
}

std::optional<CustomColliderInfo> ColliderOf(const BlockRichInfo& block) {
    const std::optional<std::string>& key = block.Detail.CustomColliderKey;
    // Both the key and its collider data are needed; otherwise the block gets no entry in the
    // collider map.
    if (!key || !block.CustomColliderInfo) return std::nullopt;
    const BlockCustomColliderInfo& collider = *block.CustomColliderInfo;
    // The first value is false for the plain box. The scale is counted in blocks, so 1.5 becomes
    // 6.
    return CustomColliderInfo{*key != boxCollider, collider.Scale * blockSize, XZ(collider.Offset), collider.Rotation};
}

}

const NativeHashMap<BlockKey, BlockGeometryComponent>& BlockInfoMapProvider::GetGeometryMap() {
    Build();
    return _geometry;
}

const NativeHashMap<BlockKey, CustomColliderInfo>& BlockInfoMapProvider::GetCustomColliderMap() {
    Build();
    return _customColliders;
}

const NativeHashMap<BlockKey, bool>& BlockInfoMapProvider::GetIsBuildingPartMap() {
    Build();
    return _isBuildingPart;
}

void BlockInfoMapProvider::Dispose() {
    _geometry.Dispose();
    _customColliders.Dispose();
    _isBuildingPart.Dispose();
}

void BlockInfoMapProvider::Build() {
    // The geometry map stands for all three, so they must be created and disposed together.
    if (_geometry.IsCreated()) return;
    _geometry = NativeHashMap<BlockKey, BlockGeometryComponent>(_blocks.Count());
    _customColliders = NativeHashMap<BlockKey, CustomColliderInfo>(_blocks.Count());
    _isBuildingPart = NativeHashMap<BlockKey, bool>(_blocks.Count());
    for (const BlockRichInfo& block : _blocks) {
        // A block missing here has no custom collider, while the other two maps take in each
        // block.
        if (const auto collider = ColliderOf(block)) _customColliders.TryAdd(block.Key(), *collider);
        _geometry.TryAdd(block.Key(), GeometryOf(block.Template, block.Detail.ShowTemplateArea));
        _isBuildingPart.TryAdd(block.Key(), block.Template.IsBuildingPart);
    }
}

}
