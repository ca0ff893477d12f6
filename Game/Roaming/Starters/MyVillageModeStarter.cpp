/*
 * Starts the mode of the player's own village, unless it is running already. With a template at
 * hand or with one still to be loaded, a caller passes the same check and ends in StartWith, which
 * makes the environment, aims the camera, binds the plugins, starts the mode and then does the
 * chores of arrival.
 */
#include "Game/Roaming/Starters/MyVillageModeStarter.h"

#include "Base/Types/KeySets.h"
#include "Engine/Core/Log.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Game/Roaming/Plugins/VillagePlugins.h"
#include "Model/Events/SessionDataStore.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

std::optional<GameModeKey> MyVillageModeStarter::CurrentGameModeKey() const {
    return _gameModeManager.CurrentGameModeKey();
}

Task<const SceneObject*> MyVillageModeStarter::LoadActivityTemplateAsync() {
    return _gameModeManager.LoadActivityTemplateAsync(GameModeKeys::MyVillage);
}

bool MyVillageModeStarter::IsThereAlready() const {
    // One whose start was cancelled has no activity, and has to start anew.
    if (CurrentGameModeKey() != GameModeKeys::MyVillage || !_gameModeManager.HasActivity()) return false;
    // The message says that a switch from the own village to itself was asked for and is not made.
    // The camera is not moved either.
    Log::Error("[MyVillageModeStarter] 내 빌리지모드 -> 내 빌리지 모드로 전환하였습니다. 모드 전환을 하지 않습니다.");
    return true;
}

void MyVillageModeStarter::Start(const SceneObject& activityTemplate, bool focus) {
    if (!IsThereAlready()) StartWith(activityTemplate, focus, {});
}

Task<> MyVillageModeStarter::StartAsync(bool focus, CancellationToken token,
                                        std::optional<BuildingKey> focusBuildingKey) {
    if (IsThereAlready()) co_return;
    const SceneObject* activityTemplate = co_await LoadActivityTemplateAsync();
    // The load takes no token, so a cancellation during it shows here, before the camera moves.
    token.ThrowIfRequested();
    StartWith(*activityTemplate, focus, focusBuildingKey);
}

void MyVillageModeStarter::StartWith(const SceneObject& activityTemplate, bool focus,
                                     std::optional<BuildingKey> focusBuildingKey) {
    const auto environment = _gameModeManager.CreateEnvironment(GameModeKeys::MyVillage);
    if (focus) Focus(focusBuildingKey);
    Container& container = environment->DiContainer();
    GameModePlugin_CameraOwnershipScope::Bind(container, _cameraHandlerProvider.CameraHandler());
    GameModePlugin_CellBoundCamera::Bind(container, _villageRecord.CellCoord(), BeyondBorder::MeetsNextVillage);
    container.BindInterfacesAndSelfSingle<MyVillageGameModeController>();
    container.BindInterfacesSingle<GameModePlugin_UpdateReceiveSpecialBlockGiftAvailableRecord>();
    _gameModeManager.Start(activityTemplate, environment);
    AfterStartGameMode();
}

// Tries the segment of the wanted building, then the signature building, then the centre of the
// village. A key that matches no segment thus ends at the signature building.
void MyVillageModeStarter::Focus(std::optional<BuildingKey> focusBuildingKey) const {
    const SegmentRecordSet& segments = _villageRecord.SegmentRecordSet;
    std::shared_ptr<SegmentRecord> target = focusBuildingKey ? segments.TryGetFirst(*focusBuildingKey) : nullptr;
    if (!target) target = segments.Signature();
    _cameraHandlerProvider.SetRootPosition(target ? target->Center() : _villageRecord.Center());
}

void MyVillageModeStarter::AfterStartGameMode() {
    if (_announcements) _announcements->OpenDaily();
    _gameBgmPlayer.UpdateDayNight();
    // Without an updater the exchange is not reached, and the flag stays set. With one, the flag
    // is read and cleared in one go, so one request gives one refresh.
    if (!_unreadMailStatusUpdater || !std::exchange(_sessionDataStore.NeedToRefreshMail, false)) return;
    _unreadMailStatusUpdater->Refresh();
}

}
