/*
 * Builds coloured variants of the area meshes at the first request for a stock and hands out
 * references to them afterwards. The colour follows from the stock's place among the areas of the
 * present scene at that moment, and later requests do not recolour it. The materials are shared by
 * all areas.
 */
#include "Features/MapEditor/Editing/Areas/PlayStockAreaMeshRepo.h"

#include "Engine/Rendering/Material.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorAssets.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Assets/BlockColorVariantFactory.h"

namespace Nimb::Game {

namespace {

// The first ones differ most.
BlockColorKey ColorOfArea(int index) {
    constexpr int colors[] = {10, 11, 12, 9, 6, 13, 3, 5, 8, 4, 14, 2, 7, 15, 1, 16};
    // The seventeenth area, index 16, starts over with colour 10.
    return BlockColorKey(colors[index % std::ssize(colors)]);
}

}

PlayStockAreaMeshRepo::Looks PlayStockAreaMeshRepo::Get(PlayStockKey key) {
    // Looked up before the entry is made, so that an unknown key throws without leaving an empty
    // one.
    const int index = IndexOf(key);
    Meshes& meshes = _meshes[key];
    if (!meshes.Sides) {
        const Framework::BlockColorVariantFactory variants;
        meshes = {variants.Create(*_asset.AreaSides, ColorOfArea(index)),
                  variants.Create(*_asset.AreaEdges, ColorOfArea(index))};
    }
    return {*meshes.Sides, *meshes.Edges, *_asset.AreaMaterial, *_asset.AreaEdgeMaterial};
}

int PlayStockAreaMeshRepo::IndexOf(PlayStockKey key) const {
    int index = 0;
    for (const auto& stock : _scenes.CurrentScene().Get()->Stocks) {
        if (stock->Type() != PlayStockType::Area) continue;
        if (stock->StockId == key) return index;
        ++index;
    }
    throw InvalidOperationException("The scene has no area " + key.ToString() + ".");
}

}
