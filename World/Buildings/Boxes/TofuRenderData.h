#pragma once

#include <unordered_map>

#include "Base/Types/BlockKeys.h"
#include "Data/Tables/Blocks/TofuColorTable.h"
#include "Engine/Entities/RenderMesh.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

// How every block looks from afar: as a box of one colour.
class TofuRenderData : public Object {
public:
    struct Box {
        // In metres.
        Vector3 Size = Vector3::One * SmallestSize;
        // A texel of the colour texture.
        int ColorIndex = 0;
    };

    TofuRenderData(const PrimitiveMeshCatalog& meshes, const TofuColorTable& colors, const BlockRichTable& blocks,
                   const GlobalMaterialCatalog& materials);

    const RenderMesh& Look() const { return _look; }
    // Blocks that no table knows are small and have the first colour.
    const Box& BoxOf(BlockKey key) const;
    // The middle of the texel.
    Vector2 ColorUv(int colorIndex) const;

private:
    static constexpr float SmallestSize = 0.5f;

    void AddSize(BlockKey key, Vector3 size);

    RenderMesh _look;
    int _textureWidth = 1;
    std::unordered_map<BlockKey, Box> _boxes;
};

}
