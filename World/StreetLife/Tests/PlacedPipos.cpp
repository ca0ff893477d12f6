/*
 * Checks how residents are given to the empty places of a shop and how they become free again. The
 * fixture connects records, repo and fill system around one bakery. The tests add places as
 * entities, update the system by hand and then look at the events, the components and what the
 * repo still gives out.
 */
#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Entities/World.h"
#include "Framework/System/Tests/SystemTest.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Village/ShopProductionRecord.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/IIslandAddressProvider.h"
#include "World/Core/Components/Places.h"
#include "World/StreetLife/Placed/AnonymousPipoFillSystem.h"
#include "World/StreetLife/Placed/PlacedPipoRepo.h"

namespace Nimb::Game {

namespace {

// Has a default address and ignores attempts to change it, so the island stays the same throughout
// a test.
struct Island : Network::IIslandAddressProvider {
    IslandAddress Address() const override { return {}; }
    void Set(const IslandAddress&, const Network::IslandTitle&) override {}
    void SetWithoutTerrain(const IslandAddress&) override {}
};

}

// A village with three residents, two of whom work in its bakery.
class PlacedPipos : public SystemTest {
protected:
    PlacedPipos() {
        for (int i = 1; i <= 3; ++i) pipos.Add(std::make_shared<PerkPipoRecord>(PerkPipoGuid{mid, PerkKey(i)}));
        // Residents 1 and 2 get the slots of the same number. The third stays without work.
        for (int i = 1; i <= 2; ++i) shops.PlacePipoInSegmentSlot(bakery, {mid, PerkKey(i)}, i, false);
    }
    // The place belongs to the bakery whatever its cell is, so the cell alone tells one's own
    // places from others.
    Entity AddPlace(const FCell2& cell) {
        EntityManager& entities = world.Entities();
        const Entity place = entities.CreateEntity(
            entities.CreateArchetype<SegmentGuidComponent, AnonymousPipoComponent, CellCoordShared>());
        entities.SetComponent(place, SegmentGuidComponent{bakery});
        entities.SetComponent(place, CellCoordShared{cell});
        return place;
    }

    const Mid mid{"a"};
    const SegmentGuid bakery{Guid::New()};
    VillageRecord village;
    PerkPipoRecordSet pipos{mid};
    ShopProductionRecord shops;
    CoordTranslator coords{GZone2(0, 0)};
    Island island;
    // Built while the records are still empty, as the body of the constructor fills them after all
    // members exist.
    PlacedPipoRepo repo{coords, island, village, pipos, shops};
    PlacedPipoEventBus events;
    World world{"Test"};
    // Comes last, because it takes the repo, the events and the world declared above.
    AnonymousPipoFillSystem& filling = world.CreateSystem<AnonymousPipoFillSystem>(repo, events);
};

TEST_F(PlacedPipos, WorkWhereThereIsRoom) {
    std::vector<PerkKey> placed;
    const auto subscription = events.OnFillPipoInShop.Subscribe([&](PerkKey key) { placed.push_back(key); });
    // Three places for two workers, so one place is left over.
    for (int i = 0; i < 3; ++i) AddPlace({0, 0});
    AddPlace({5, 5});
    filling.Update();
    // The order does not matter. The place left over is reported with a default key, and it is the
    // one counted as invisible below.
    EXPECT_THAT(placed, testing::UnorderedElementsAre(PerkKey(1), PerkKey(2), PerkKey()));
    EXPECT_EQ(1, EntityQuery(world.Entities(), With<const InvisiblePlacedPipoComponent>()).Count());
    // That of somebody else's village.
    EXPECT_EQ(1, EntityQuery(world.Entities(), With<const AnonymousPipoComponent>()).Count());
    // Five are asked for, but just the resident without work is to be had.
    EXPECT_EQ(std::vector{PerkKey(3)}, repo.TryPop(CellAddress(), 5));
}

TEST_F(PlacedPipos, AreFreeWhenTheirPlaceGoes) {
    const Entity place = AddPlace({0, 0});
    AddPlace({0, 0});
    filling.Update();
    // Both workers have a place now, so there is none to give out.
    EXPECT_EQ(std::nullopt, repo.TryPop(FCell2(0, 0), bakery));
    world.Entities().DestroyEntity(place);
    // The system learns of the loss in its update, so the worker counts as free only after it.
    filling.Update();
    EXPECT_FALSE(world.Entities().Exists(place));
    EXPECT_TRUE(repo.TryPop(FCell2(0, 0), bakery));
}

}
