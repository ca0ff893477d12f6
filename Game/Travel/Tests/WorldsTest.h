#pragma once

#include "Engine/Entities/World.h"
#include "Game/Modes/Tests/ModesTest.h"
#include "World/Streaming/WorldManager.h"

namespace Nimb::Game {

// Game modes above two worlds in which nothing stands.
class WorldsTest : public ModesTest {
protected:
    // The other members ask for them.
    GameModeManager& MakeModes() {
        InstallModes([](Container&) { return nullptr; });
        return Modes();
    }

    GameModeManager& modes = MakeModes();
    World roaming{"Roaming"}, explore{"Explore"};
    Transform& root = SceneObject::Create("Root").GetTransform();
    WorldManager worlds{container, {&roaming},         {&root}, {&root}, {&root}, {&root}, {&explore},
                        {&root},   Get<GameEventBus>()};
};

}
