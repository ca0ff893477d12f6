#pragma once

#include "Base/Records/PlayMapPacked.h"
#include "Features/MultiPlay/Room/Fwd.h"

// What the parts of a room expect of those that build on them. All are bound where the map is played, if at all.
namespace Nimb::Game {

// Puts the things of a map into the world.
struct IPlayMapRuntime {
    virtual ~IPlayMapRuntime() = default;
    // On all devices, before anything else happens.
    virtual void InitPlayMap(const PipoControlModeInputModel& input) = 0;
    // Where the room's server is, once there is somebody to play.
    virtual void StartPlayMap() = 0;
};

// Makes rules come alive. Without it a map is a place to walk in.
struct IRuleAttacher {
    virtual ~IRuleAttacher() = default;
    // Those of the scene and of all things in it.
    virtual void AttachRule(int sceneIndex, const PlayScenePacked& scene) = 0;
    virtual void AttachRule(StockInstance& instance) = 0;
};

}
