/*
 * Declares what opens the editor on a building and what closes it again. BuildModeStarter builds a
 * new environment for each start and gives it a new BuildModeExitHandler, so nothing about a
 * session is stored in the starter itself. BuildModeDistance carries the camera curve from the
 * installer to the starter. Other starters in this folder come in through the public StartAsync
 * with bindings of their own.
 */
#pragma once

#include <functional>

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Entry/Fwd.h"
#include "Game/Modes/GameModeEnvironment.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Openers/BuildMode.h"

namespace Nimb::Framework {
class CameraDistanceCurve;
}

namespace Nimb::Game {

// A forward declaration is enough for LookAt to name it as a return type; the source file that
// defines LookAt needs the full type.
struct CameraHandlerOptions;

// Back to the village, which looks anew at what has changed.
class BuildModeExitHandler : public IGameModeExitHandler {
public:
    BuildModeExitHandler(IVillageRoamingStartService& villageRoamingStartService, GameEventBus& gameEventBus)
        : _villageRoamingStartService(villageRoamingStartService), _gameEventBus(gameEventBus) {}
    void HandleExitRequest(const GameModeKey& gameModeKey) override;

private:
    // The environment shares ownership of the handler but not of these two, which therefore have
    // to outlive the session.
    IVillageRoamingStartService& _villageRoamingStartService;
    GameEventBus& _gameEventBus;
};

// How far the camera stands from a plot, by its chunks.
struct BuildModeDistance {
    // May be empty: LookAt then leaves the camera at the distance it had.
    Handle<const Framework::CameraDistanceCurve> ByArea;
};

// Opens the editor on one building. Each task ends when the mode has started.
class BuildModeStarter : public Object, public ICreatorChallengeBuildModeStarter {
public:
    using Interfaces = Types<ICreatorChallengeBuildModeStarter>;

    BuildModeStarter(GameModeManager& gameModeManager, IVillageRoamingStartService& villageRoamingStartService,
                     GameEventBus& gameEventBus, const ICoordTranslator& coordTranslator,
                     const BuildModeDistance& cameraDistance, SignalBus& signalBus, const BlockPiecePriceTable& prices)
        : _gameModeManager(gameModeManager),
          _villageRoamingStartService(villageRoamingStartService),
          _gameEventBus(gameEventBus),
          _coordTranslator(coordTranslator),
          _cameraDistance(cameraDistance),
          _signalBus(signalBus),
          _prices(prices) {}

    Task<> StartAttractionRenovationBuildModeAsync(std::shared_ptr<SegmentRecord> segmentRecord);
    Task<> StartAttractionActivationBuildModeAsync(std::shared_ptr<SegmentRecord> segmentRecord);
    // The only start that is part of the interface, so the creator challenge flow can call it
    // without knowing this class.
    Task<> StartCreatorChallengeBuildAttractionAsync(std::shared_ptr<SegmentRecord> segmentRecord) override;
    // For all other ways of building: the caller binds what his way needs. The structure is what stands already.
    Task<> StartAsync(const GameModeKey& gameModeKey, std::shared_ptr<SegmentRecord> segmentRecord,
                      const StructureModel& structure, const std::function<void(Container& mode)>& bind);

private:
    // Defined in the source file, which is enough while its uses are there too; a use with a new
    // Applier from another file would not link.
    template <class Applier>
    Task<> StartActivationAsync(const GameModeKey& gameModeKey, std::shared_ptr<SegmentRecord> segmentRecord);
    GameModeEnvironmentPointer CreateGameModeEnvironment(const GameModeKey& gameModeKey,
                                                         const std::shared_ptr<SegmentRecord>& segmentRecord);
    CameraHandlerOptions LookAt(const SegmentRecord& segment) const;
    void SetInitGainGreenEssence(Container& container, const StructureModel& structure) const;

    GameModeManager& _gameModeManager;
    IVillageRoamingStartService& _villageRoamingStartService;
    GameEventBus& _gameEventBus;
    const ICoordTranslator& _coordTranslator;
    const BuildModeDistance& _cameraDistance;
    SignalBus& _signalBus;
    const BlockPiecePriceTable& _prices;
};

}
