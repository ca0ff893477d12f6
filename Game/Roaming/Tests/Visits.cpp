/*
 * Runs village visits, trips home and exploring flights where no world can be entered, and checks
 * what is left behind once they fail. The fixture builds the move and visit services over small
 * fakes for island data, mode starts and scene loading. Each test starts a move without awaiting
 * it, steps sixty frames so that it can end, then reads the error from the task and looks at
 * shared state such as the active flag, the streamer mode or the world type.
 */
#include "Base/Time/Clock.h"
#include "Base/Types/CityKeys.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Roaming/Exploring/VillageExploreTransitioner.h"
#include "Game/Roaming/Visits/ImmediatelyVillageVisitService.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Game/Travel/Tests/WorldsTest.h"
#include "Game/Travel/WorldMoveService.h"
#include "Game/Travel/WorldOriginChangeService.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Records/RecordCollection.h"
#include "Network/Requests/MetadataProvider.h"
#include "Network/Requests/Sender.h"
#include "Network/World/CellSimpleRepo.h"
#include "Network/World/IIslandAddressProvider.h"
#include "Network/World/WorldQueryApi.h"
#include "Protocol/Services/WorldService.pb.h"
#include "World/Streaming/FocusedCellProvider.h"
#include "World/Streaming/GlobalStreamerState.h"

namespace Nimb::Game {

namespace {

// Everybody else lives on island 2.
struct Islands : Network::IIslandAddressProvider, Network::ICellSimpleRepo, Network::IWorldQueryApi {
    IslandAddress Address() const override { return Shown; }
    void Set(const IslandAddress& address, const IslandTitle&) override {
        Shown = address;
        // A default address is logged as "home ", any other as "away ", so a visit that is undone
        // leaves "away home " behind.
        Journal += address == IslandAddress() ? "home " : "away ";
    }
    // Changes the address without a journal entry, so the journal tells only of calls to Set.
    void SetWithoutTerrain(const IslandAddress& address) override { Shown = address; }
    void Clear() override {}
    const Protocol::CellSimple* TryGetCached(const GCell2&, Age) override { return nullptr; }
    Task<> GetAsync(std::vector<GCell2>) override { return {}; }
    Task<std::optional<Protocol::CellSimple>> GetAsync(GCell2) override { co_return std::nullopt; }
    void Invalidate(const GCell2&) override {}
    Task<std::shared_ptr<const Protocol::ProtoGetOwnCellIdRes>> GetOwnCellIdAsync(Mid) override {
        const auto answer = std::make_shared<Protocol::ProtoGetOwnCellIdRes>();
        // Island 2 comes first, then the cell coordinate. Being non-empty, the id gets GoAsync
        // past its check for players who cannot be visited.
        answer->set_cellid("2_1_1");
        co_return answer;
    }
    Task<std::shared_ptr<const Protocol::ProtoGetSegmentRes>> GetSegmentAsync(SegmentGuid) override {
        co_return nullptr;
    }
    Task<std::shared_ptr<const Protocol::ProtoGetWorldIslandRes>> GetWorldIslandAsync(IslandAddress) override {
        // GoAsync dereferences this answer to read the title, so it is an empty message and not
        // null.
        co_return std::make_shared<Protocol::ProtoGetWorldIslandRes>();
    }
    IslandAddress Shown;
    std::string Journal;
};

struct NoStarts : IVillageRoamingStartService {
    Task<> StartAsync_MyVillage(bool) override { return {}; }
    Task<> StartAsync_MyVillage(const SceneObject&, bool) override { return {}; }
    Task<> StartAsync_MyVillage(BuildingKey) override { return {}; }
    Task<> StartAsync_UnknownVillage(GCell2, bool) override { return {}; }
    Task<> StartAsync_SomeoneVillage(VillageGuid, bool, bool) override { return {}; }
    Task<> StartAsync_CityRating(CityRatingGroupGuid, std::vector<CityRatingProfileModel>, int) override { return {}; }
    void CancelStart() override {}
};

struct Focused : IFocusedCellProvider {
    GCell2 Get() const override { return {1, 1}; }
};

struct NoLoader : IGameSceneLoader {
    void RestartApp() override {}
};

}

class Visits : public WorldsTest {
protected:
    // Members are built in the order of their declaration, and later ones are built from earlier
    // ones: origins takes village and islands, moves takes flag, origins and streaming, and visits
    // takes moves and cover. Moving a line up can pass on something that is not yet constructed.
    Islands islands;
    VillageRecord village;
    UserRecord user;
    WorldOriginChangeService origins{coordTranslator, village, islands, islands, {&root}, {&root}};
    VillageTransitionSystemActiveFlag flag;
    GlobalStreamerState streaming;
    NoStarts starts;
    LoginResult login;
    WorldMoveService moves{modes,     worlds, coordTranslator, flag, origins, Get<CameraSystem>(),
                           streaming, starts, village,         login};
    NoLoader loader;
    FixedClock clock{UtcTime(1000)};
    Network::Sender sender{nullptr, nullptr, clock, loader};
    Network::SocialApi social{sender};
    Owned<VillageMoveAnimationService> cover = container.Instantiate<VillageMoveAnimationService>();
    ImmediatelyVillageVisitService visits{
        starts, moves, islands, user, social, *cover, Get<PopupStack>(), Get<PanelStack>(), Get<Alert>()};
};

TEST_F(Visits, ThatFailOnAnotherIslandLeadHome) {
    // No world can be entered here.
    const Task<> visit = visits.GoAsync(Mid("her"), WorldId(), {}, ResetUI::No);
    Frames(60);
    EXPECT_EQ("away home ", islands.Journal);
    // Leading home does not swallow the failure: the error still reaches whoever waits for the
    // visit.
    EXPECT_THROW(visit.GetResult(), KeyNotFoundException);
    EXPECT_TRUE(flag.Activated());
    EXPECT_EQ(AreaChangeDetectMode::Normal, streaming.Mode);
    TakeLog();
}

TEST_F(Visits, LeadFromAboveTheIslandBackToItsVillages) {
    const auto above = worlds.EnterExploreAsync();
    // Called before any frame has run since the way up began, so the two moves follow each other
    // directly.
    const Task<> home = visits.GoHomeAsync();
    Frames(60);
    // The world type is Roaming again although both tasks end with an error.
    EXPECT_EQ(WorldType::Roaming, worlds.CurrentWorldType());
    // No world can stream here.
    EXPECT_THROW(above.GetResult(), KeyNotFoundException);
    EXPECT_THROW(home.GetResult(), KeyNotFoundException);
    TakeLog();
}

TEST_F(Visits, AFailedFlightGivesTheCameraBack) {
    const Focused focused;
    VillageExploreTransitioner flights{
        islands, moves, focused, islands, streaming, flag, Get<RoamingModeCameraHandlerProvider>(), Get<CameraSystem>(),
        *cover};
    const Task<> flight = flights.EnterAsync([] { return Task<>(); });
    // Players tap twice.
    flights.ExitAsync({}, {}, [] { return Task<>(); });
    // No frame has run yet, so these lines show what the flight takes hold of within the call
    // itself.
    EXPECT_FALSE(flag.Activated());
    EXPECT_EQ(AreaChangeDetectMode::Explicit, streaming.Mode);
    // The count of 2 falls to 1 at the end, so the two taps give up one ownership between them.
    EXPECT_EQ(2, Get<CameraSystem>().Ownership.Count());
    Frames(60);
    EXPECT_THROW(flight.GetResult(), KeyNotFoundException);
    EXPECT_TRUE(flag.Activated());
    EXPECT_EQ(AreaChangeDetectMode::Normal, streaming.Mode);
    EXPECT_EQ(1, Get<CameraSystem>().Ownership.Count());
    EXPECT_EQ(0, Get<UILayerManager>()[UILayerType::UITransition].ChildCount());
    TakeLog();
}

}
