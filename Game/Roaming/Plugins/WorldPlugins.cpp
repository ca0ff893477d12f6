#include "Game/Roaming/Plugins/WorldPlugins.h"

#include "Data/Structures/VillageFiles.h"
#include "World/Core/RenderMaskManager.h"

namespace Nimb::Game {

namespace {

constexpr UCell2 aroundCellSteps[] = {{0, 1},  {1, 0},   {1, 1},  {0, -1},  {-1, 1}, {-1, 0},
                                      {1, -1}, {-1, -1}, {-2, 0}, {-1, -2}, {1, -2}, {2, 0}};

}

void GameModePlugin_AroundCells::OnAfterGameModeStart() {
    for (const UCell2& step : aroundCellSteps) {
        _aroundCellCoords.push_back(_coord + step);
        _cellGroundFactory.Create(_aroundCellCoords.back(), TerrainType::Village, TerrainConnectedDirs::All);
    }
}
void GameModePlugin_AroundCells::OnBeforeGameModeExit() {
    for (const FCell2& cell : std::exchange(_aroundCellCoords, {})) _cellGroundFactory.Destroy(cell);
}

VillageScaffoldDecorateContext GameModePlugin_PipoControl::CreateContext(
    const std::shared_ptr<VillageRecord>& villageRecord) const {
    return {_diContainer, villageRecord, _villageLayoutRepo[villageRecord->LayoutName()],
            _coordTranslator.ToFloating(villageRecord->CellCoord())};
}
void GameModePlugin_PipoControl::OnBeforeGameModeStart() {
    _scaffold = _scaffoldFactory.Create(_villageRecord->CellCoord());
}
void GameModePlugin_PipoControl::OnAfterGameModeStart() {
    _scaffold->Decorate(CreateContext(_villageRecord));
    _renderMaskManager.Set(RenderMask::All);
}
void GameModePlugin_PipoControl::OnBeforeGameModeExit() {
    if (const auto scaffold = std::exchange(_scaffold, {})) _scaffoldFactory.Destroy(*scaffold);
}

}
