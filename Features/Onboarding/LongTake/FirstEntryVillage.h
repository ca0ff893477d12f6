#pragma once

#include <functional>
#include <memory>

#include "Base/Geometry/Cell.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Data {
struct TutorialSettings;
}
namespace Nimb::Framework {
struct ILoadingFlag;
}
namespace Nimb::Model {
struct NPCVillageData;
}

namespace Nimb::Game {

class NPCVillagePipoControlModeStarter;
class SegmentRespawnService;
class SegmentSceneObjectGetter;
class WorldManager;
struct IVillageFactory;

// Where new players learn to build and to walk. Nobody owns this village, and the server knows nothing of it. It stays
// while modes come and go.
class FirstEntryVillage : public Object {
public:
    struct World {
        WorldManager& Worlds;
        Named<Engine::World, "WorldRoaming"> Roaming;
        const ICoordTranslator& Coords;
        CellGroundFactory& Ground;
        IVillageFactory& Villages;
        SegmentRespawnService& Buildings;
        const SegmentSceneObjectGetter& Houses;
        Framework::ILoadingFlag& Loading;
        GlobalStreamerState& Streamers;
        VillageTransitionSystemActiveFlag& Transitions;
    };

    FirstEntryVillage(const World& world, const TutorialSettings& settings, GameModeManager& gameModeManager,
                      NPCVillagePipoControlModeStarter& starter, const Model::RecordCollection& records,
                      const PipoAppearanceServiceCollection& appearances)
        : _world(world),
          _settings(settings),
          _gameModeManager(gameModeManager),
          _starter(starter),
          _records(records),
          _appearances(appearances) {}

    // Until the subscription goes, and with it whatever mode runs there. The handler hears of players who want to
    // leave.
    Subscription Build(std::shared_ptr<IGameModeExitHandler> exitHandler);
    // Lets the player walk there, from where he was last.
    Task<FirstEntryModeController*> EnterAsync();
    // Until there is something to see, but not for ever.
    Task<> WaitForHousesAsync() const;
    // What all modes in the village have in common.
    void Bind(Container& mode) const;

    // Throws an InvalidOperationException when there is none of the kind.
    std::shared_ptr<Model::SegmentRecord> FindSite(const BuildingKey& building) const;
    void Finish(const std::shared_ptr<Model::SegmentRecord>& building) const;

private:
    void TearDown();
    void RememberPlace(const Transform& player);
    FCell2 Cell() const;

    const World _world;
    const TutorialSettings& _settings;
    GameModeManager& _gameModeManager;
    NPCVillagePipoControlModeStarter& _starter;
    const Model::RecordCollection& _records;
    const PipoAppearanceServiceCollection& _appearances;
    std::shared_ptr<Model::NPCVillageData> _data;
    std::shared_ptr<IGameModeExitHandler> _exitHandler;
};

}
