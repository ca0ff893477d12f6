/*
 * Declares how a placed building gets built, as an interface for the mode and a base class with
 * the shared steps. Callers use ApplyResultAsync and get an Outcome. The base class implements it
 * around RequestAsync, which each derived class overrides for its own server call. Which of them
 * is used is decided by the binding made when the mode starts, so the mode itself need not know
 * the kind of building.
 */
#pragma once

#include <optional>

#include "Base/Geometry/SegmentPlacement.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/VillageEdit/Fwd.h"
#include "Model/Transactions/ServerChanges.h"
#include "Network/World/Fwd.h"
#include "Protocol/Fwd.h"

namespace Nimb::Framework {
struct ISoundPlayer;
}
namespace Nimb::Network {
struct ChangedTiles;
struct ICreatorChallengeApi;
}

namespace Nimb::Game {

// PlaceNewBuildingManager treats everything except Success alike: it undoes the placement and
// stays in the mode.
enum class PlaceNewBuildingResult { Success, Cancelled, NetworkFailed };

// Has a new building built where the player has put it.
struct IPlaceNewBuildingResultApplier {
    struct Outcome {
        // Success is the default, so an applier that cannot succeed has to set this explicitly.
        PlaceNewBuildingResult Result = PlaceNewBuildingResult::Success;
        // Identifies the segment that was built, and is used to spawn it in place of the held one.
        SegmentGuid Segment;
        BlockPiece Spent;
    };

    virtual ~IPlaceNewBuildingResultApplier() = default;
    // The tile store is taken by reference and read when the coroutine runs, so it has to live
    // until the task is done.
    virtual Task<Outcome> ApplyResultAsync(BuildingKey buildingKey, ScenePlacement placement,
                                           const TileEditResultStore& tileEditResultStore) = 0;
    // When false, the mode hides the list of currencies and shows the building without a price.
    virtual bool HasPrice() const { return true; }
};

// What the server refuses starts the game anew.
class NewBuildingResultApplier : public Object, public IPlaceNewBuildingResultApplier {
public:
    using Interfaces = Types<IPlaceNewBuildingResultApplier>;

    // Grouped so that derived classes can hand on a single argument. The references must outlive
    // the applier.
    struct Services {
        Model::Transactor& Transactor;
        Framework::ISoundPlayer& Sounds;
        const VillageRecord& Village;
        const BuildingTable& Buildings;
        const ICoordTranslator& Coords;
        const IRoadModifiedChecker& Roads;
    };

    Task<Outcome> ApplyResultAsync(BuildingKey buildingKey, ScenePlacement placement,
                                   const TileEditResultStore& tileEditResultStore) override;

protected:
    // The common form of the different server responses: the changes to find the new segment in,
    // and the message with the balances before and after.
    struct Answer {
        Model::ServerChanges Changes;
        // Part of what the server has sent.
        std::shared_ptr<const Protocol::ProtoBuildSegmentRes> Built;
    };

    explicit NewBuildingResultApplier(const Services& services) : _services(services) {}
    // Asks the server, and commits its answer.
    virtual Task<Answer> RequestAsync(VillageGuid village, BuildingKey buildingKey, Base::SegmentPlacement placement,
                                      Network::ChangedTiles tiles) = 0;

    // Protected because the derived classes commit through the Transactor in it.
    const Services _services;

private:
    // Converts from world chunks to chunks counted from the village's smallest one.
    Base::SegmentPlacement InCell(const BuildingKey& buildingKey, const ScenePlacement& placement) const;
    // Copies only the maps that differ according to the road checker, to leave unchanged ones out
    // of the request.
    Network::ChangedTiles FindChanged(const TileEditResultStore& tiles) const;
};

// For all buildings but attractions.
class PlaceNewBuildingResultApplier : public NewBuildingResultApplier {
public:
    PlaceNewBuildingResultApplier(const Services& services, Network::IVillageManagementApi& api)
        : NewBuildingResultApplier(services), _api(api) {}

protected:
    Task<Answer> RequestAsync(VillageGuid village, BuildingKey buildingKey, Base::SegmentPlacement placement,
                              Network::ChangedTiles tiles) override;

private:
    Network::IVillageManagementApi& _api;
};

// With a blueprint when the mode has one, which is used up.
class PlaceNewAttractionResultApplier : public NewBuildingResultApplier {
public:
    PlaceNewAttractionResultApplier(const Services& services, Network::IVillageManagementApi& api,
                                    Optional<BlueprintItemGuid> blueprintItemGuid)
        : NewBuildingResultApplier(services), _api(api), _blueprintItemGuid(blueprintItemGuid) {}

protected:
    Task<Answer> RequestAsync(VillageGuid village, BuildingKey buildingKey, Base::SegmentPlacement placement,
                              Network::ChangedTiles tiles) override;

private:
    Network::IVillageManagementApi& _api;
    // Empty when the mode was started without a blueprint; the request is then made without one.
    const Optional<BlueprintItemGuid> _blueprintItemGuid;
};

// By which the player becomes a creator.
class PlaceNewAttractionForCreatorChallengeResultApplier : public NewBuildingResultApplier {
public:
    PlaceNewAttractionForCreatorChallengeResultApplier(const Services& services, Network::ICreatorChallengeApi& api)
        : NewBuildingResultApplier(services), _api(api) {}

    // The only applier here without a price, which also keeps the currency list out of sight.
    bool HasPrice() const override { return false; }

protected:
    Task<Answer> RequestAsync(VillageGuid village, BuildingKey buildingKey, Base::SegmentPlacement placement,
                              Network::ChangedTiles tiles) override;

private:
    Network::ICreatorChallengeApi& _api;
};

}
