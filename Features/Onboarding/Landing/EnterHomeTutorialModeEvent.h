#pragma once

#include <functional>

#include "Base/Records/StructureModel.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Model {
class SegmentRecordSet;
}
namespace Nimb::Network {
struct IBuildTutorialApi;
}

namespace Nimb::Game {

// The player puts up the home with his own hands, from where he left off.
class EnterHomeTutorialModeEvent : public Object {
public:
    // What stands already.
    struct Construction {
        StructureModel Structure;
        int Step = 0;
    };

    EnterHomeTutorialModeEvent(const Model::SegmentRecordSet& segments, Network::IBuildTutorialApi& buildTutorialApi,
                               BuildTutorialStarter& buildTutorialStarter, GameModeManager& gameModeManager,
                               Model::GameEventBus& gameEventBus)
        : _segments(segments),
          _buildTutorialApi(buildTutorialApi),
          _buildTutorialStarter(buildTutorialStarter),
          _gameModeManager(gameModeManager),
          _gameEventBus(gameEventBus) {}

    // So that it is known by the time when it is needed.
    Task<Construction> PrepareAsync();
    // Ends when the home is finished. Whoever leaves before that is called back, and goes on from there.
    Task<> RunAsync(Task<Construction> construction, std::function<Task<>()> callBack);

private:
    // False when the player has left.
    Task<bool> BuildAsync(Task<Construction> construction);

    const Model::SegmentRecordSet& _segments;
    Network::IBuildTutorialApi& _buildTutorialApi;
    BuildTutorialStarter& _buildTutorialStarter;
    GameModeManager& _gameModeManager;
    Model::GameEventBus& _gameEventBus;
};

}
