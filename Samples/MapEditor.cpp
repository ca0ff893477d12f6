/*
 * Opens the editor of play maps in two ways, each from a scene that starts through BeginAfterNews.
 * One builds an edited map from a preset and the player's own village and enters the editor with
 * it; the other opens the creators' panel at its tab of maps.
 */
#include "Data/Files/PatchDataPath.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorStarter.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/CellApi.h"
#include "Samples/OwnVillage.h"

// The editor of play maps, with a game that comes as a preset. The server does not know the map.
namespace Nimb::Samples {

namespace {

Task<> EditPresetAsync(Container& game) {
    const auto& own = game.Resolve<Model::VillageRecord>();
    // The village is asked for anew, and the map gets a record of its own, separate from the one
    // bound in the container.
    const auto detail = co_await game.Resolve<Network::ICellApi>().GetVillageDetailAsync(own.Guid());
    // One key serves both the content and the source below, so the two cannot name different
    // presets.
    const PlayMapPresetKey preset("CoinHunt");
    Game::EditedPlayMap map{
        .Village = std::make_shared<Model::VillageRecord>(*detail, own.CellAddress().WorldId),
        .Edited = {.MapName = "Coin hunt"},
        .Content = game.Resolve<PlayMapPresetTable>()[preset].ReadFromFile(game.Resolve<PathTranslator>()),
        .Source = PlayMapCreateSourceInfo::LoadPreset(preset)};
    // Set after the content is read, since reading fills in the whole of it. The area runs from 46
    // to 57 in the first coordinate and from 7 to 16 in the second.
    map.Content.MinChunk2 = {46, 7};
    map.Content.MaxChunk2 = {57, 16};
    // The map is moved into the editor and must not be used here afterwards.
    co_await game.Resolve<Game::PlayMapEditorStarter>().EnterAsync(std::move(map),
                                                                   Game::PlayMapEditorStartOption::None);
}

const RegisterScene registeredMapEditor("game-map-editor", [](Scene&) { BeginAfterNews(&EditPresetAsync); });
// The way into it, which only creators have.
const RegisterScene registeredOwnMaps("game-own-maps", [](Scene&) {
    // The lambda returns the opener's task instead of dropping it, so BeginAfterNews receives it
    // just as it does that of EditPresetAsync.
    BeginAfterNews([](Container& game) {
        return game.Resolve<Game::CreatorStudioBridgePanelOpener>().OpenAsync(Game::CreatorStudioTab::PlayMaps);
    });
});

}

}
