#pragma once

#include <utility>

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Features/Showcase/Fwd.h"
#include "Game/Modes/GameModeEnvironment.h"

namespace Nimb::Game {

// Lets the player look at his village through a camera of his own, which begins where he is looking.
class RepresentativeImageTakeModeStarter : public Object {
public:
    RepresentativeImageTakeModeStarter(GameModeManager& gameModeManager, IVillageRoamingStartService& roaming,
                                       const CameraArm& cameraArm, const VillageRecord& village)
        : _gameModeManager(gameModeManager), _roaming(roaming), _cameraArm(cameraArm), _village(village) {}

    // The panel that takes the picture.
    Task<UIRepresentativeImageTakePanelPresenter*> StartAsync();
    // Home, unless the player has left already.
    void Exit();

private:
    CameraHandlerOptions CreateBuildTutorialCameraOptions() const;

    GameModeManager& _gameModeManager;
    IVillageRoamingStartService& _roaming;
    const CameraArm& _cameraArm;
    const VillageRecord& _village;
};

}
