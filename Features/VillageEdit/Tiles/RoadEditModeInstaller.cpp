/*
 * Binds the tile editing of the village: the village's position and tile maps as values, then the
 * edit maps, painter, history and editors that work on them. The container must already resolve a
 * VillageRecord and an ICoordTranslator. Apart from that, a main scene part binds the factory for
 * the grid tiles from two asset catalogs.
 */
#include "Features/VillageEdit/Tiles/RoadEditModeInstaller.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Features/VillageEdit/Tiles/RoadTileEditor.h"
#include "Features/VillageEdit/Tiles/RoadTilePutDownVfxPlayer.h"
#include "Features/VillageEdit/Tiles/SiteTileEditor.h"
#include "Features/VillageEdit/Tiles/SiteTileGridDrawer.h"
#include "Features/VillageEdit/Tiles/TilePainter.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Core/RoamingSystems.h"
#include "World/Land/TileGridCatalog.h"

namespace Nimb::Game {

void RoadEditModeInstaller::InstallBindings(Container& container) {
    const auto& village = container.Resolve<VillageRecord>();
    container.BindValue(container.Resolve<ICoordTranslator>().ToFloating(village.CellCoord()));
    container.BindValue(village.RoadTileMap);
    container.BindValue(village.SiteTileMap);
    container.BindSingle<SiteTileEditMap>();
    // Takes the RoadTileMap and the SiteTileEditMap bound above in its constructor.
    container.BindSingle<RoadTileEditMap>();
    container.BindSingle<EditableTileChunks>();
    container.BindInterfacesAndSelfSingle<SiteTileGridDrawer>();
    container.BindSingle<TilePainter>();
    container.BindSingle<TileEditHistory>().Eager();
    container.BindInterfacesAndSelfSingle<TileEditModeGestureListener>();
    container.BindInterfacesAndSelfSingle<RoadTilePutDownVfxPlayer>();
    container.BindSingle<TileEditTools>();
    container.BindSingle<RoadTileEditor>();
    container.BindSingle<SiteTileEditor>();
}

namespace {

const TileGridCatalog& FindGrid(const char* address) {
    // Static, because the function returns a reference to it. With no asset at the address the
    // factory gets this default grid instead of a null.
    static const TileGridCatalog none;
    const auto* found = AssetCatalog::Instance().Find<TileGridCatalog>(address);
    return found ? *found : none;
}

const Framework::RegisterMainScenePart registeredTileGrids("VillageEdit.TileGrids", [](Container& container) {
    RoamingSystems::Bind<GridTileFactory>(container, [](Container&) {
        return MakeOwned<GridTileFactory>(FindGrid("TileGridAddable"), FindGrid("TileGridDeletable"));
    });
});

}

}
