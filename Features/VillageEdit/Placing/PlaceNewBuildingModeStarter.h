/*
 * Declares the service that opens the placing mode, either for an ordinary purchase, with or
 * without a blueprint, or for the creator challenge. The two public entries differ in what they
 * bind as result applier and end in the same PlaceAsync. The starter keeps no state about a
 * running mode: what belongs to one placement lives in the container of that mode's environment.
 */
#pragma once

#include <functional>
#include <optional>

#include "Base/Records/StructureModel.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/VillageEdit/Placing/SegmentPlacementCalculator.h"
#include "Game/Modes/GameModeEnvironment.h"
#include "Game/Openers/VillageEdit.h"

namespace Nimb::Network {
class StructureModelRecordRepo;
}

namespace Nimb::Game {

class CameraArm;
class GameModeManager;
class RoamingModeCameraHandlerProvider;

// Lets the player place a building that he has chosen, beginning with a free place near where he looks.
class PlaceNewBuildingModeStarter : public Object, public IPlaceNewBuildingModeStarter {
public:
    using Interfaces = Types<IPlaceNewBuildingModeStarter>;

    // References only, so copying the bundle copies no service, and each of them must outlive the
    // starter.
    struct Modes {
        GameModeManager& Manager;
        IVillageRoamingStartService& Roaming;
        const RoamingModeCameraHandlerProvider& Cameras;
        const CameraArm& Camera;
        Framework::InputIgnoreFlag& InputIgnoreFlag;
    };
    // Refers to the live village record, so every start sees its present state.
    struct Village {
        const VillageRecord& Record;
        const Base::VillageLayout& Layout;
        const ICoordTranslator& Coords;
    };

    PlaceNewBuildingModeStarter(const Modes& modes, const Village& village, const BuildingTable& buildingTable,
                                const TextRepo& textRepo, Network::StructureModelRecordRepo& structures,
                                Named<UChunk, "BuildingAutoPlaceRange"> buildingAutoPlaceRange)
        : _modes(modes),
          _village(village),
          _buildingTable(buildingTable),
          _textRepo(textRepo),
          _structures(structures),
          _calculator(*buildingAutoPlaceRange) {}

    Task<> StartAsync(BuildingKey buildingKey, std::shared_ptr<BlueprintItemRecord> blueprintItemRecord) override;
    Task<> StartCreatorChallengeAsync(BuildingKey buildingKey) override;

private:
    using Bind = std::function<void(Container& mode)>;

    // Throws a KeyNotFoundException when the server does not know it either.
    Task<StructureModel> GetStructureAsync(std::shared_ptr<BlueprintItemRecord> blueprint);
    // The caller binds what has it built.
    Task<> PlaceAsync(BuildingKey buildingKey, std::string name, std::optional<StructureModel> structure, Bind bind);
    // Binds what does not depend on the kind of building. Call it before CreateSegment.
    void BindEdit(Container& mode) const;
    // Resolves from the container, so it needs the edit bindings to be in place. The proxy it
    // returns is not yet bound.
    std::shared_ptr<SegmentProxy> CreateSegment(Container& mode, const BuildingKey& buildingKey,
                                                std::optional<StructureModel> structure) const;

    const Modes _modes;
    const Village _village;
    const BuildingTable& _buildingTable;
    const TextRepo& _textRepo;
    Network::StructureModelRecordRepo& _structures;
    // The search range is fixed when the starter is constructed.
    const SegmentPlacementCalculator _calculator;
};

}
