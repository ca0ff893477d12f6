#pragma once

#include "Engine/Jobs/NativeHashMap.h"
#include "World/Core/Components/Blocks.h"

namespace Nimb::Game {

// A box or a model to walk against, in place of the block's own.
struct CustomColliderInfo {
    bool UseCustomColliderMesh = false;
    // In metres.
    Vector3 Size;
    XZ Offset;
    // In quarter turns.
    int Rotation = 0;
};

// What the block table says, for jobs. The maps are made when they are first asked for and stay with this.
class BlockInfoMapProvider : public Object {
public:
    explicit BlockInfoMapProvider(const BlockRichTable& blocks) : _blocks(blocks) {}

    const NativeHashMap<BlockKey, BlockGeometryComponent>& GetGeometryMap();
    // Holds only blocks that have one.
    const NativeHashMap<BlockKey, CustomColliderInfo>& GetCustomColliderMap();
    const NativeHashMap<BlockKey, bool>& GetIsBuildingPartMap();

    // They are made anew when they are asked for again.
    void Dispose();

private:
    void Build();

    const BlockRichTable& _blocks;
    NativeHashMap<BlockKey, BlockGeometryComponent> _geometry;
    NativeHashMap<BlockKey, CustomColliderInfo> _customColliders;
    NativeHashMap<BlockKey, bool> _isBuildingPart;
};

}
