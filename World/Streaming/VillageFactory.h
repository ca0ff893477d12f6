/*
 * Declares how a village is built in a cell, from the server's detail, from a record or from the
 * data of an NPC, and the class that does it with one factory for each kind of thing. Users depend
 * on IVillageFactory alone. The class holds references to its helpers, which therefore have to
 * outlive it.
 */
#pragma once

#include "Base/Geometry/Cell.h"
#include "Base/Records/VillageLayout.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Data {

class IRestrictAreaChecker;

}

namespace Nimb::Model {

struct NPCVillageData;

}

namespace Nimb::Game {

// Builds all that stands in a village. What was there before has to be destroyed first; afterwards the factories of the
// single things change them.
struct IVillageFactory {
    virtual ~IVillageFactory() = default;
    // As the server knows it. A cell without a village gets its cloud.
    virtual void Create(const FCell2& cell, const Protocol::ProtoVillageDetail& detail) = 0;
    virtual void Create(const FCell2& cell, const VillageRecord& village) = 0;

    // Driving is only a wish: without a VehicleSpawnService the roads stay empty.
    enum class Vehicles { None, Driving };
    // Shown over the buildings.
    enum class SegmentData { Hidden, Shown };
    virtual void Create(const FCell2& cell, const NPCVillageData& village, Vehicles vehicles,
                        SegmentData segmentData) = 0;
    virtual void CreateNotOwnedVillage(const FCell2& cell) = 0;
};

// What builds the land of a village.
struct VillageLandFactories {
    // VillageFactory fills these by position, so a change of their order has to be made in its
    // constructor too.
    CellGroundFactory& Ground;
    RoadEntityFactory& Roads;
    SiteTileFactory& Tiles;
    SiteFactory& Sites;
    MyVillageSiteFactory& MySites;
    SiteCloudFactory& Clouds;
};

// Keeps no list of the cells it has built, so it cannot notice when one is built twice.
class VillageFactory : public Object, public IVillageFactory {
public:
    using Interfaces = Types<IVillageFactory>;
    VillageFactory(const UserRecord& user, VillageLayoutRepo& layouts, VillageEntityFactory& entities,
                   CellGroundFactory& ground, RoadEntityFactory& roads, SiteTileFactory& tiles, SiteFactory& sites,
                   MyVillageSiteFactory& mySites, SiteCloudFactory& clouds, SegmentFactory& segments,
                   const IRestrictAreaChecker& restrictAreas, const IIslandAddressProvider& island,
                   const GameEventBus& events, Optional<VehicleSpawnService> streets)
        : _user(user),
          _layouts(layouts),
          _entities(entities),
          _land{ground, roads, tiles, sites, mySites, clouds},
          _segments(segments),
          _restrictAreas(restrictAreas),
          _island(island),
          _events(events),
          _streets(streets) {}

    void Create(const FCell2& cell, const Protocol::ProtoVillageDetail& detail) override;
    // Tells nobody about the new village; AfterOwnedVillageCreated is raised only by the overload
    // for the server's detail.
    void Create(const FCell2& cell, const VillageRecord& village) override;
    void Create(const FCell2& cell, const NPCVillageData& village, Vehicles vehicles, SegmentData segmentData) override;
    void CreateNotOwnedVillage(const FCell2& cell) override;

private:
    // Also creates the entity of the village itself, with its guid and owner, so both ways of
    // building from a record have to pass through here.
    void CreateGround(const FCell2& cell, const VillageRecord& village, Vehicles vehicles);
    // With isMine the sites come from MyVillageSiteFactory, which is given the user as well;
    // otherwise from SiteFactory.
    void CreateSites(const FCell2& cell, const VillageRecord& village, const VillageLayout& layout, bool isMine);
    void CreateSegments(const FCell2& cell, const VillageRecord& village, SegmentData segmentData);

    // Its Mid is compared with the owner at each Create, so the answer follows the record as it is
    // at that moment.
    const UserRecord& _user;
    VillageLayoutRepo& _layouts;
    VillageEntityFactory& _entities;
    const VillageLandFactories _land;
    SegmentFactory& _segments;
    const IRestrictAreaChecker& _restrictAreas;
    const IIslandAddressProvider& _island;
    const GameEventBus& _events;
    // May be empty, so it has to be checked before each use.
    Optional<VehicleSpawnService> _streets;
};

}
