/*
 * Brings the player into the map editor and back home. A map is either downloaded first or handed
 * over complete; both ways meet in the EnterAsync that takes an EditedPlayMap, which plays the
 * cover, travels to the village and then starts the mode. Bind fills the mode's container from the
 * map before the mode starts, so its services find their data ready. The way out goes home behind
 * the cover and then opens the studio, with _exit holding the task that is under way.
 */
#include "Features/MapEditor/Editing/Entry/PlayMapEditorStarter.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Assets/TextureDownload.h"
#include "Engine/Injection/Container.h"
#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Features/MapEditor/Editing/Areas/PlayMapCreator.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaveState.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Props/PlayMapDownloader.h"
#include "Features/MultiPlay/Props/RectBoundCameraPlayMapBoundaryProvider.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/IAlert.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Game/Roaming/Plugins/WorldPlugins.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Game/Travel/WorldMoveService.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Camera/Passes/DistancePasses.h"

namespace Nimb::Game {

namespace {

// Distance and spin serve only where the camera's configuration prefers none.
constexpr float usualDistance = 500, usualSpin = 210, editorBlendDuration = 0.6f;

class PlayMapEditorExitHandler : public IGameModeExitHandler {
public:
    explicit PlayMapEditorExitHandler(PlayMapEditorStarter& starter) : _starter(starter) {}
    // The task is not awaited here; the starter keeps it in _exit.
    void HandleExitRequest(const GameModeKey&) override { _starter.ExitAsync(); }

private:
    PlayMapEditorStarter& _starter;
};

// The address is taken by value, since a coroutine can outlive its caller's string. An empty one
// gives a null picture without any download.
Task<std::shared_ptr<Texture2D>> DownloadPictureAsync(std::string url) {
    if (url.empty()) co_return nullptr;
    TextureDownload picture = co_await DownloadTextureAsync(std::move(url));
    co_return std::shared_ptr<Texture2D>(std::move(picture.Texture));
}

}

Task<> PlayMapEditorStarter::EnterAsync(PlayMapInfoRecord playMapInfoRecord, PlayMapEditorStartOption startOption) {
    co_await EnterAsync(co_await DownloadAsync(std::move(playMapInfoRecord)), startOption);
}

Task<EditedPlayMap> PlayMapEditorStarter::DownloadAsync(PlayMapInfoRecord record) const {
    // Holds the loading flag until the function is left, by failure too, so it covers both the map
    // and its picture.
    const Framework::LoadingFlagScope loading(_services.Loading);
    DownloadedPlayMap map = co_await PlayMapDownloader::DownloadAsync(record.PlayMapGuid, _services.Api);
    // Has to be built before the return below, which moves the record away.
    const PlayMapInfoEdited edited{.MapName = _services.Creator.NameOf(record),
                                   .Description = record.Description,
                                   .Image = co_await DownloadPictureAsync(record.ImageUrl)};
    co_return EditedPlayMap{.Village = std::move(map.Village),
                            .Info = std::move(record),
                            .Edited = edited,
                            .Content = std::move(map.Content),
                            .Source = std::move(map.Source),
                            .IsSaved = true};
}

Task<> PlayMapEditorStarter::EnterAsync(EditedPlayMap map, PlayMapEditorStartOption startOption) {
    // It remembers where the village was when the map was made.
    map.Village->UpdateAddress(_services.OwnVillage.CellAddress());
    // Shared, because the lambdas run later and each needs the map; a copy of the pointer keeps it
    // alive for them.
    const auto shared = std::make_shared<EditedPlayMap>(std::move(map));
    // Handed to the move as a callback, so the panels are cleared and the mode is started when the
    // move calls for it, not now.
    const auto start = [=, this] {
        _services.Panels.RemoveAllImmediateWithoutPersistentPanel();
        return StartModeAsync(shared, startOption);
    };
    co_await _services.Cover.PlayEnterAsync(
        [=, this] { return _services.Moves.GoToSingleVillageAsync(shared->Village->CellAddress(), start); });
}

Task<> PlayMapEditorStarter::StartModeAsync(std::shared_ptr<EditedPlayMap> map, PlayMapEditorStartOption startOption) {
    const auto mode = _services.Modes.CreateEnvironment(GameModeKeys::PlayMapEditor,
                                                        std::make_shared<PlayMapEditorExitHandler>(*this));
    // Everything must be in the container before StartAsync, as the mode's services draw on it.
    Bind(mode->DiContainer(), *map);
    mode->DiContainer().BindValue(startOption);
    co_await _services.Modes.StartAsync(mode);
}

void PlayMapEditorStarter::Bind(Container& mode, const EditedPlayMap& map) const {
    // Made before the map, which is built upon it. Both are bound, so the services share the same
    // settings as the map.
    const auto properties = std::make_shared<PlaySettingProperties>(_services.Music);
    const auto playMap = std::make_shared<PlayMapEdited>(map.Content, *properties);
    mode.BindSingle(properties);
    mode.BindSingle(playMap);
    mode.BindValue(playMap);
    mode.BindSingle(map.Village);
    mode.BindValue(map.Village);
    mode.BindValue(map.Source);
    mode.BindValue(map.Edited);
    mode.BindSingle(std::make_shared<PlayMapSaveState>(map.IsSaved));
    // A map without an info record has no guid to log, so the edit log is left out along with the
    // record.
    if (map.Info) {
        mode.BindValue(*map.Info);
        mode.BindInterfacesAndSelfSingle<GameModePlugIn_PlayMapEditLog>().WithArguments(map.Info->PlayMapGuid);
    }
    GameModePlugin_SingleVillage::Bind(mode, map.Village, VillageView::FromAbove);
    mode.BindInterfacesSingle<GameModePlugin_AroundCells>().WithArguments(
        _services.Coords.ToFloating(map.Village->CellCoord()));
    GameModePlugin_CameraHandler::Bind(mode, LookAt(*map.Village, *playMap));
    mode.BindInterfacesAndSelfSingle<RectBoundCameraPlayMapBoundaryProvider>();
}

CameraHandlerOptions PlayMapEditorStarter::LookAt(const VillageRecord& village, const PlayMapEdited& map) const {
    // The map's rect counts from the village's smallest chunk corner. A side from 2 to 6, with
    // that corner floating at 100, runs from 102 to 106 before ToUnit. It is worked out once and
    // captured by value, since the lambda outlives the references; a later change of the area does
    // not alter it.
    const Rect area = map.Rect.Translate(_services.Coords.ToFloating(village.ChunkMin())).ToUnit();
    CameraHandlerOptions options([area](const CameraState& captured, const CameraConfig& config) {
        // Whatever is not set here stays as in the captured state.
        CameraState state = captured.MutateRootPosition(XZ(area.Center())).MutateElbowHeight(0);
        state.CameraDistance = config.PreferredCameraState.CameraDistance.value_or(usualDistance);
        state.RootSpin = config.PreferredCameraState.RootSpin.value_or(usualSpin);
        // Comes after the distance is set, or it would constrain the captured distance instead.
        // The usual 500 is therefore subject to the configuration too.
        CameraDistanceConstraintPass::TryApply(state, config);
        return state;
    });
    options.DefaultBlendDuration = editorBlendDuration;
    return options;
}

Task<> PlayMapEditorStarter::ReloadAsync(PlayMapInfoRecord playMapInfoRecord) {
    co_await EnterAsync(std::move(playMapInfoRecord), PlayMapEditorStartOption::None);
    // Reached only when download and entry have gone through; an exception from either skips the
    // message.
    _services.Alert.Pop(PlayMapTextKeys::SuccessReloadVillage);
}

Task<> PlayMapEditorStarter::GoHomeAsync() {
    return _services.Cover.PlayExitAsync([this] { return _services.Moves.GoHomeAsync(); });
}

// A request during a running exit gets that same task, so the player is not sent home twice. After
// it has completed, the next request starts afresh.
Task<> PlayMapEditorStarter::ExitAsync() {
    if (_exit.IsCompleted()) _exit = GoToStudioAsync();
    return _exit;
}

Task<> PlayMapEditorStarter::GoToStudioAsync() {
    // Has to finish first: the studio is opened at home, not over the editor that is being left.
    co_await GoHomeAsync();
    co_await _services.Studio.OpenAsync(CreatorStudioTab::PlayMaps);
}

namespace {

// The starter is bound here and not in Bind, because its tasks run on while one mode's container
// gives way to another.
const Framework::RegisterMainScenePart registeredPlayMapEditor("PlayMapEditor", [](Container& container) {
    container.BindInterfacesAndSelfSingle<PlayMapEditorStarter>();
});

}

}
