/*
 * Starts the game mode for taking a picture of the village and asks it to end again. The container
 * of the new environment gets the camera and its border before the mode starts, and the panel is
 * then taken from beneath the started mode's root.
 */
#include "Features/Showcase/Pictures/RepresentativeImageTakeModeStarter.h"

#include "Base/Types/KeySets.h"
#include "Features/Showcase/Pictures/UIRepresentativeImageTakePanelPresenter.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Previews/Pictures/PictureCamera.h"
#include "Game/Roaming/ExitHandlers.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

Task<UIRepresentativeImageTakePanelPresenter*> RepresentativeImageTakeModeStarter::StartAsync() {
    const auto environment = _gameModeManager.CreateEnvironment(
        GameModeKeys::RepresentativeImageTakeMode, std::make_shared<StartMyVillageGameModeExitHandler>(_roaming));
    Container& mode = environment->DiContainer();
    GameModePlugin_CameraHandler::Bind(mode, CreateBuildTutorialCameraOptions());
    // So that no neighbour's village gets into the middle of the picture.
    GameModePlugin_CellBoundCamera::Bind(mode, _village.CellCoord(), BeyondBorder::IsHeldBack);
    const SceneObject* root = co_await _gameModeManager.StartAsync(environment);
    co_return root->GetComponentInChildren<UIRepresentativeImageTakePanelPresenter>();
}

void RepresentativeImageTakeModeStarter::Exit() {
    const GameModeEnvironmentPointer& current = _gameModeManager.CurrentGameModeEnvironment();
    // A late or second call finds no mode or another one, and must not ask that one to exit.
    if (!current || current->GameModeKey() != GameModeKeys::RepresentativeImageTakeMode) return;
    // This only requests the exit, so the mode can still be current afterwards; TakeOnceAsync
    // waits for the change.
    current->DiContainer().Resolve<IGameModeExit>().RequestExit();
}

CameraHandlerOptions RepresentativeImageTakeModeStarter::CreateBuildTutorialCameraOptions() const {
    return PictureCamera::CreateOptions(_cameraArm);
}

}
