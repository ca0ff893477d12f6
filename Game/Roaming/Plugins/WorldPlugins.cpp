/*
 * Builds and clears the ground, buildings and effects of a village shown by itself. For the single
 * village the ground comes first and the village is built after it. The cells around it and the
 * scaffold of a walked village have plugins of their own, which remember what they made so that
 * their exit destroys just that.
 */
#include "Game/Roaming/Plugins/WorldPlugins.h"

#include "Data/Structures/VillageFiles.h"
#include "Model/Events/ActiveFlags.h"
#include "World/Core/RenderMaskManager.h"
#include "World/Core/WorldEntities.h"
#include "World/Streaming/LODByCameraDistanceDaemon.h"
#include "World/Streaming/VillageFactory.h"

namespace Nimb::Game {

namespace {

// The eight neighbours and four cells farther out, but not the cell itself, whose step would be
// {0, 0}. Around (5, 5) the four are (3, 5), (4, 3), (6, 3) and (7, 5).
constexpr UCell2 aroundCellSteps[] = {{0, 1},  {1, 0},   {1, 1},  {0, -1},  {-1, 1}, {-1, 0},
                                      {1, -1}, {-1, -1}, {-2, 0}, {-1, -2}, {1, -2}, {2, 0}};

}

void GameModePlugin_SingleVillage::Bind(Container& mode, const std::shared_ptr<VillageRecord>& village,
                                        VillageView view) {
    mode.BindInterfacesSingle<GameModePlugin_SingleVillage>().WithArguments(village);
    if (view == VillageView::FromAbove) mode.BindInterfacesSingle<LODByCameraDistanceDaemon>().Eager();
}
void GameModePlugin_SingleVillage::OnBeforeGameModeStart() {
    // Switched off before anything is built. The subscription switches them on again under the
    // same key when the exit disposes of it, after the entities are destroyed.
    _site.Transitions.SetDisable(this);
    _still = Subscription([this] { _site.Transitions.UnsetDisable(this); });
    _site.Ground.Create(Cell(), TerrainType::Village, TerrainConnectedDirs::All);
    Build(_site.Villages, Cell());
}
void GameModePlugin_SingleVillage::OnBeforeGameModeExit() {
    DestroyAllEntities(*_site.Entities, Cell());
    _still.Dispose();
}
void GameModePlugin_SingleVillage::Build(IVillageFactory& villages, const FCell2& cell) const {
    villages.Create(cell, *_village);
}
FCell2 GameModePlugin_SingleVillage::Cell() const { return _site.Coords.ToFloating(_village->CellCoord()); }

void GameModePlugin_AroundCells::OnAfterGameModeStart() {
    for (const UCell2& step : aroundCellSteps) {
        _aroundCellCoords.push_back(_coord + step);
        _cellGroundFactory.Create(_aroundCellCoords.back(), TerrainType::Village, TerrainConnectedDirs::All);
    }
}
void GameModePlugin_AroundCells::OnBeforeGameModeExit() {
    // The list is emptied as it is read, so a second exit destroys nothing.
    for (const FCell2& cell : std::exchange(_aroundCellCoords, {})) _cellGroundFactory.Destroy(cell);
}

VillageScaffoldDecorateContext GameModePlugin_PipoControl::CreateContext(
    const std::shared_ptr<VillageRecord>& villageRecord) const {
    return {_diContainer, villageRecord, _villageLayoutRepo[villageRecord->LayoutName()],
            _coordTranslator.ToFloating(villageRecord->CellCoord())};
}
void GameModePlugin_PipoControl::OnBeforeGameModeStart() {
    // Made before the start, since the decoration after the start needs it.
    _scaffold = _scaffoldFactory.Create(_villageRecord->CellCoord());
}
void GameModePlugin_PipoControl::OnAfterGameModeStart() {
    _scaffold->Decorate(CreateContext(_villageRecord));
    _renderMaskManager.Set(RenderMask::All);
}
void GameModePlugin_PipoControl::OnBeforeGameModeExit() {
    // Empty if no scaffold was made or it is already destroyed.
    if (const auto scaffold = std::exchange(_scaffold, {})) _scaffoldFactory.Destroy(*scaffold);
}

}
