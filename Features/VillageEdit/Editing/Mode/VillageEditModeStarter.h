/*
 * Declares the service that opens an edit of the village, behind IVillageEditModeStarter. Callers
 * start it plainly, with a building to pick up or with a type of tile list to show, and these ways
 * share one OneFlow. It holds references to the services and records that it was given, so those
 * must outlive it.
 */
#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Game/Modes/GameModeEnvironment.h"

namespace Nimb::Network {
class ArchivedAttractionRepo;
}
namespace Nimb::Framework {
class InputIgnoreFlag;
}

namespace Nimb::Game {

class GameModeManager;
class RoamingModeCameraHandlerProvider;

// Opens the player's own village for changes.
class VillageEditModeStarter : public Object, public IVillageEditModeStarter {
public:
    using Interfaces = Types<IVillageEditModeStarter>;

    // What an edit begins with.
    struct Village {
        // References throughout, so copying a Village copies no record, and the copy is valid just
        // as long as what it refers to.
        const VillageRecord& Record;
        const Base::VillageLayout& Layout;
        const BuildingTable& Buildings;
        const ICoordTranslator& Coords;
    };

    VillageEditModeStarter(GameModeManager& gameModeManager, const RoamingModeCameraHandlerProvider& cameras,
                           const Village& village, Network::ArchivedAttractionRepo& archivedAttractions,
                           Framework::InputIgnoreFlag& inputIgnoreFlag)
        : _gameModeManager(gameModeManager),
          _cameras(cameras),
          _village(village),
          _archivedAttractions(archivedAttractions),
          _inputIgnoreFlag(inputIgnoreFlag) {}

    Task<> StartAsync() override;
    Task<> StartAsync(SegmentGuid segmentGuid) override;
    Task<> StartAsync(VillageEditType villageEditType) override;

private:
    using Activity = SceneObject*;

    // Gives back the scene object of the started mode, below which the segment editor is found.
    Task<Activity> Internal_StartAsync(std::optional<VillageEditType> villageEditType);
    void Bind(Container& mode) const;
    std::shared_ptr<SegmentProxyProvider> CreateProxies() const;
    std::shared_ptr<SegmentProxy> CreateProxy(const SegmentRecord& segment) const;
    FChunk2 CellMin() const;

    GameModeManager& _gameModeManager;
    const RoamingModeCameraHandlerProvider& _cameras;
    // A copy of the struct, so the one passed to the constructor may go.
    const Village _village;
    Network::ArchivedAttractionRepo& _archivedAttractions;
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
    // A second tap starts nothing.
    OneFlow _start;
};

}
