/*
 * Fills one map from block key to box size and colour texel in the constructor, and answers
 * lookups from it afterwards. Colours of the colour table go in first; then each block of the rich
 * table sets its size and, if it is a colour variant, replaces the colour.
 */
#include "World/Buildings/Boxes/TofuRenderData.h"

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Texture.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "World/Catalogs/WorldCatalogs.h"

namespace Nimb::Game {

TofuRenderData::TofuRenderData(const PrimitiveMeshCatalog& meshes, const TofuColorTable& colors,
                               const BlockRichTable& blocks, const GlobalMaterialCatalog& materials)
    : _look{.Mesh = meshes.Cube, .Material = materials.NimbTofuShared} {
    if (const Texture* texture = materials.NimbTofuShared->GetTexture("_Main")) _textureWidth = texture->Width();
    // From the last to the first, which counts.
    for (auto color = colors.Colors.rbegin(); color != colors.Colors.rend(); ++color) {
        _boxes[color->BlockKey].ColorIndex = color->ColorIndex;
    }
    for (const BlockRichInfo& block : blocks) {
        AddSize(block.Key(), ToFloat(block.Template.Size.ToUnit()));
        if (block.Detail.IsColorVariant) _boxes[block.Key()].ColorIndex = block.Detail.ColorKey.GetTofuColorIndex();
    }
}

void TofuRenderData::AddSize(BlockKey key, Vector3 size) {
    // Sides of 0.5 or less, zero included, become 0.5, so no box is flat.
    const auto atLeast = [](float length) { return length > SmallestSize ? length : SmallestSize; };
    _boxes[key].Size = {atLeast(size.x), atLeast(size.y), atLeast(size.z)};
}

const TofuRenderData::Box& TofuRenderData::BoxOf(BlockKey key) const {
    // Static, so that the returned reference outlives the call.
    static const Box unknown;
    const auto found = _boxes.find(key);
    return found == _boxes.end() ? unknown : found->second;
}

Vector2 TofuRenderData::ColorUv(int colorIndex) const {
    const auto middleOf = [this](int texel) {
        return (static_cast<float>(texel) + 0.5f) / static_cast<float>(_textureWidth);
    };
    // The width also divides the row, so the texture has to be square. With a width of 4, index 6
    // is column 2 of row 1 and gives (0.625, 0.375).
    return {middleOf(colorIndex % _textureWidth), middleOf(colorIndex / _textureWidth)};
}

}
