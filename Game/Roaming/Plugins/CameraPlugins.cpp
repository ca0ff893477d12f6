/*
 * Hands the camera to a mode and takes it back at the end. Both ownership plugins tell the
 * postprocess of the handler before they make it owner, and release it after the exit; the cell
 * bounds are set after the start and lifted before the exit, so they lie within that time.
 */
#include "Game/Roaming/Plugins/CameraPlugins.h"

#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Data/Tables/Cameras/GameModeTable.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/StateMachine/GameModeCameraPostprocess.h"

namespace Nimb::Game {

void GameModePlugin_CameraHandler::Bind(Container& container, const CameraHandlerOptions& options) {
    container.BindInterfacesAndSelfSingle<GameModeCameraPostprocess>();
    container.BindInterfacesSingle<GameModePlugin_CameraHandler>().WithArguments(options);
}
void GameModePlugin_CameraHandler::OnBeforeGameModeStart() {
    _cameraHandler = _cameraHandlerFactory.Create(_cameraConfigTable[_gameModeConfig.CameraConfigKey], _options);
    _postprocess.SetCameraHandler(*_cameraHandler);
    _cameraOwnership.GiveTo(*_cameraHandler);
}
void GameModePlugin_CameraHandler::OnAfterGameModeExit() {
    // The local handler lives until the release is done, and is destroyed after it. Emptying the
    // member first makes a second exit do nothing.
    if (const auto handler = std::exchange(_cameraHandler, nullptr)) _cameraOwnership.Release(*handler);
}

void GameModePlugin_CameraOwnershipScope::Bind(Container& container, SimpleCameraHandler& handler) {
    container.BindInterfacesAndSelfSingle<GameModeCameraPostprocess>();
    // Wrapped as a reference, so that the plugin gets the shared handler itself.
    container.BindInterfacesSingle<GameModePlugin_CameraOwnershipScope>().WithArguments(std::ref(handler));
}
void GameModePlugin_CameraOwnershipScope::OnBeforeGameModeStart() {
    _postprocess.SetCameraHandler(_cameraHandler);
    _cameraOwnership.GiveTo(_cameraHandler);
    _isGiven = true;
}
void GameModePlugin_CameraOwnershipScope::OnAfterGameModeExit() {
    if (std::exchange(_isGiven, false)) _cameraOwnership.Release(_cameraHandler);
}

void GameModePlugin_CellBoundCamera::Bind(Container& container, const GCell2& cellCoord, BeyondBorder player) {
    container.BindInterfacesSingle<GameModePlugin_CellBoundCamera>().WithArguments(cellCoord, player);
}
void GameModePlugin_CellBoundCamera::OnAfterGameModeStart() {
    _cellBoundCameraService.Set(*this, _cellCoord, _player);
    _isSet = true;
}
void GameModePlugin_CellBoundCamera::OnBeforeGameModeExit() {
    // Without a start there is nothing to lift.
    if (std::exchange(_isSet, false)) _cellBoundCameraService.Unset(*this);
}

}
