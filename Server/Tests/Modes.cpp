/*
 * Starts the modes of the game one after the other and checks that the player comes home with
 * nothing left over. The registered starts go through the features as players would, while Start
 * builds a bare environment with just a camera and what a test binds to it. Both return before the
 * mode is there, so WaitFor has to follow, and Leave then asks for the exit and tells what
 * remains. Other tests look at taps, the ground, the light around buildings and bubbles.
 */
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Features/BuildMode/Entry/BuildModeStarter.h"
#include "Features/BuildMode/Entry/BuildTutorialStarter.h"
#include "Features/PipoControl/Start/PipoControlModeStarter.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Framework/Pins/PinGroupRegistry.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Openers/VillageEdit.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Game/Roaming/Plugins/WorldPlugins.h"
#include "Game/Travel/Focus/SegmentHighlightService.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/CellApi.h"
#include "Server/Tests/ModeStarts.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Core/Components/Places.h"
#include "World/Core/RoamingSystems.h"
#include "World/Land/CellEntities.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"
#include "World/Taps/TapDispatcher.h"

namespace Nimb::Server {

using namespace Nimb::Game;

namespace {

// Asks the scene that is active at the time of the call, so the starts below work only once the
// village is open.
template <class T>
T& Get() {
    return Scenes::Active().GetContainer().Resolve<T>();
}
// The starts take the first attraction or a cottage without a check, so the village of the test
// must have both.
const Model::SegmentRecordSet& Segments() { return Get<Model::VillageRecord>().SegmentRecordSet; }

// Building this array before the tests run is what registers the starts. The lambdas run much
// later, so they may resolve what does not exist yet at that time.
const RegisterModeStart modeStarts[] = {
    {GameModeKeys::BuildMode,
     [] { Get<BuildModeStarter>().StartAttractionActivationBuildModeAsync(Segments().Attractions().front()); }},
    {GameModeKeys::CreatorChallengeBuildMode,
     [] { Get<BuildModeStarter>().StartCreatorChallengeBuildAttractionAsync(Segments().Attractions().front()); }},
    {GameModeKeys::BuildTutorialMode,
     [] {
         // Works on a copy of the cottage, so setting its level to zero does not change the
         // village that later modes use.
         const auto site = std::make_shared<Model::SegmentRecord>(*Segments().TryGetFirst(BuildingKey("rCottage")));
         site->Level = Level::Zero;
         Get<BuildTutorialStarter>().StartBuildTutorialModeAsync(site, {}, 0);
     }},
    {GameModeKeys::VillageEdit, [] { Get<IVillageEditModeStarter>().StartAsync(); }},
    {GameModeKeys::PlaceNewBuilding,
     [] { Get<IPlaceNewBuildingModeStarter>().StartAsync(BuildingKey("rCottage"), nullptr); }},
    {GameModeKeys::PipoPlacementMode,
     [] {
         const auto& attraction = Segments().Attractions().front();
         Get<IBuildModeStarter>().StartAttractionPipoPlacementModeAsync(
             attraction, Model::PipoMannequinRecord{attraction->Guid, {}});
     }},
    {GameModeKeys::PipoControlMyVillage, [] { Get<PipoControlModeStarter>().StartHere(); }}};

// Does nothing when decorated. It only gives the collection something to create, whose object a
// test can watch being shown and hidden.
struct BubblesOfTest : Component, IMyVillageDecorator {
    void Decorate() override {}
    void Undecorate() override {}
    static void Describe(ComponentRecord<BubblesOfTest>&) {}
};

}

// The modes themselves, with the camera of the villages and without what their features add.
class ModesOfTheGame : public WholeGameTest {
protected:
    // Waits until no interruption is reserved, as one could come between a test and its mode. If
    // this fails, the test itself is not run.
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Get<InterruptionManager>().AnyReserved(); }));
    }
    // The id tells objects of the same type apart, as for the Transform that holds the lights.
    template <class T>
    static T& Get(InternedText id = {}) {
        return Scenes::Active().GetContainer().Resolve<T>(id);
    }
    static GameModeManager& Modes() { return Get<GameModeManager>(); }
    static Task<SceneObject*> Start(const GameModeKey& key, const std::function<void(Container&)>& bind = nullptr) {
        const auto environment = Modes().CreateEnvironment(key);
        // Comes before StartAsync, so that the plugins are in the container when the mode starts.
        // It is called right here, so it may capture locals of the test by reference.
        if (bind) bind(environment->DiContainer());
        GameModePlugin_CameraOwnershipScope::Bind(environment->DiContainer(),
                                                  Get<RoamingModeCameraHandlerProvider>().CameraHandler());
        return Modes().StartAsync(environment);
    }
    // As players start it, where there is a feature for it already.
    static void StartByFeature(const GameModeKey& key) {
        // A mode without a registered start is still tested, only without its feature.
        if (const auto start = RegisterModeStart::Find(key)) {
            start();
        } else {
            Start(key);
        }
    }
    // The key alone is not enough: the mode must have an activity as well.
    static bool WaitFor(const GameModeKey& key) {
        return StepUntil([&] { return Modes().CurrentGameModeKey() == key && Modes().HasActivity(); });
    }
    // Empty once the player is home and nothing is left over.
    static std::string Leave() {
        // The exit belongs to the container of the mode, not to that of the scene.
        Modes().CurrentGameModeEnvironment()->DiContainer().Resolve<IGameModeExit>().RequestExit();
        Container& container = Scenes::Active().GetContainer();
        StepUntil([&] {
            if (!WaitFor(GameModeKeys::MyVillage)) return false;
            // Makers of play maps come back to their studio.
            container.Resolve<Framework::PanelStack>().RemoveAllImmediateWithoutPersistentPanel();
            return FindLeftovers(container).empty();
        });
        // Looks once more, so that a failed test prints what was left over rather than just that
        // something was.
        return FindLeftovers(container);
    }
    // But for walks at the places of others, which have tests of their own.
    static std::vector<GameModeKey> AllOthers() {
        // The modes come from the table, so a new one is tested without being added here.
        std::vector<GameModeKey> keys;
        for (const GameModeConfig& mode : Get<GameModeTable>()) {
            // Blueprints are bought first.
            const bool isElsewhere = mode.Key == GameModeKeys::BlueprintBuildMode ||
                                     mode.Key == GameModeKeys::PipoControlSomeoneVillage ||
                                     mode.Key == GameModeKeys::NPCVillage || mode.Key == GameModeKeys::FirstEntry ||
                                     mode.Key == GameModeKeys::MultiPlay || mode.Key == GameModeKeys::CityTour;
            if (mode.Key != GameModeKeys::MyVillage && !isElsewhere) keys.push_back(mode.Key);
        }
        return keys;
    }
    static void TapOnResidence() { TapOn(*Get<Model::VillageRecord>().SegmentRecordSet.Residences().front()); }
    static void TapOn(const Model::SegmentRecord& building) {
        const GMeter2 place = building.Center();
        // The ray starts high above the center of the building and goes straight down, so it does
        // not matter where the camera looks.
        const Vector3 above = Get<ICoordTranslator>().ToFloating(place).ToUnit3F(500);
        Get<TapDispatcher>().Tap({above, Vector3::Down});
        // 20 frames of 0.02 are 0.4 seconds, time for a panel to open, or to show that none does.
        for (int i = 0; i < 20; ++i) FrameLoop::Run(0.02f);
    }
};

TEST_F(ModesOfTheGame, StartAndLeaveNothingBehind) {
    for (const GameModeKey& key : AllOthers()) {
        SCOPED_TRACE(key.ToString());
        StartByFeature(key);
        EXPECT_TRUE(WaitFor(key));
        EXPECT_EQ("", Leave());
    }
    // Now each mode is started one frame after the last, without waiting or leaving. Starts that
    // were overtaken must not leave anything either, so one Leave at the end has to be enough.
    for (const GameModeKey& key : AllOthers()) {
        // These ask the server first, and would come after all others.
        if (key == GameModeKeys::PlayMapEditor || key == GameModeKeys::CityRating) continue;
        StartByFeature(key);
        FrameLoop::Run(0.02f);
    }
    EXPECT_EQ("", Leave());
}

TEST_F(ModesOfTheGame, BeginToBuildAtATapOnTheSite) {
    const auto site = Get<Model::VillageRecord>().SegmentRecordSet.SelectUnderConstruction().front();
    // Until it is drawn, a tap finds nothing there.
    EXPECT_TRUE(StepUntil([&] {
        // The tap is repeated on each step until the mode changes. This needs a building under
        // construction in the village.
        TapOn(*site);
        return Modes().CurrentGameModeKey() == GameModeKeys::BuildMode;
    }));
    EXPECT_TRUE(WaitFor(GameModeKeys::BuildMode));
    EXPECT_EQ("", Leave());
}

TEST_F(ModesOfTheGame, ShowAVillageAlone) {
    const FCell2 cell(30, 30);
    // Looks at 7 by 7 cells, from 27 to 33 each way with the cell in the middle, and counts those
    // with at least one entity. Ground laid too far out within them would raise the number too.
    const auto countGrounds = [&] {
        int count = 0;
        for (int x = 27; x < 34; ++x) {
            for (int z = 27; z < 34; ++z) {
                auto& entities = Get<World>(RoamingSystems::WorldId).Entities();
                count += QueryCell<CellCoordComponent>(entities, FCell2(x, z)).Count() > 0;
            }
        }
        return count;
    };
    const auto detail = Get<Network::ICellApi>().GetVillageDetailAsync(Get<Model::VillageRecord>().Guid());
    ASSERT_TRUE(StepUntil([&] { return detail.IsCompleted(); }));
    // Made from the answer of the server, so the mode gets a record of its own and not the one
    // that the scene holds.
    const auto village = std::make_shared<Model::VillageRecord>(*detail.GetResult(), WorldId());
    Start(GameModeKeys::UnknownWaiting, [&](Container& container) {
        container.BindInterfacesSingle<GameModePlugin_AroundCells>().WithArguments(cell);
        container.BindInterfacesSingle<GameModePlugin_PipoControl>().WithArguments(village);
    });
    ASSERT_TRUE(WaitFor(GameModeKeys::UnknownWaiting));
    EXPECT_EQ(12, countGrounds());
    const std::string scaffold = "VillageScaffold: " + village->CellCoord().ToString();
    EXPECT_TRUE(Scenes::FindObject(scaffold));
    EXPECT_EQ("", Leave());
    // The ground belongs to the mode and must go with it.
    EXPECT_EQ(0, countGrounds());
}

TEST_F(ModesOfTheGame, LeadToABuildingAndLetLightRiseAroundIt) {
    const auto shop = Get<Model::VillageRecord>().SegmentRecordSet.Shops().front();
    const Transform& lights = Get<Transform>("SignatureBlingEffectRoot");
    const Task<> highlight = Get<SegmentHighlightService>().HighlightAsync(shop->Guid);
    // The light is a child of this root for as long as the highlight lasts, and is gone once the
    // task is completed.
    EXPECT_TRUE(StepUntil([&] { return lights.ChildCount() == 1; }));
    EXPECT_TRUE(lights.Owner().IsActiveInHierarchy());
    EXPECT_TRUE(StepUntil([&] { return highlight.IsCompleted(); }));
    EXPECT_EQ(0, lights.ChildCount());
    const auto& camera = Get<RoamingModeCameraHandlerProvider>();
    const Vector2 place = camera.Translate(shop->Center()).ToUnit2F();
    // The camera has to end less than one unit away from the center of the shop.
    EXPECT_LT((Vector2(camera.CameraState().RootPosition) - place).Length(), 1);
    // The landmark has its own, whenever the player comes back to it.
    Get<IGoToMySignatureBuildingService>().GoAsync(0.1f);
    // The light must be seen first: there are no children before it comes, so waiting for 0 alone
    // would pass at once.
    EXPECT_TRUE(StepUntil([&] { return lights.ChildCount() == 1; }));
    EXPECT_TRUE(StepUntil([&] { return lights.ChildCount() == 0; }));
}

TEST_F(ModesOfTheGame, OpenBuildingsAndShowTheirBubblesOnlyInTheOwnVillage) {
    SceneObject& bubbles = Get<MyVillageDecoratorCollection>("MyVillagePin").Create<BubblesOfTest>("Bubbles").Owner();
    // The group decides when its pins are shown, so the object must be registered before the mode
    // changes.
    Get<Framework::PinGroupRegistry>().Register(bubbles, PinGroupKey::ShopProductBubble);
    EXPECT_TRUE(StepUntil([&] { return bubbles.IsActiveInHierarchy(); }));
    const auto countPanels = [] { return Get<Framework::PanelStack>().Count(); };
    Start(GameModeKeys::UnknownWaiting);
    ASSERT_TRUE(WaitFor(GameModeKeys::UnknownWaiting));
    // Counted before the tap, and used again at home, where the same tap must add exactly one
    // panel.
    const int usual = countPanels();
    TapOnResidence();
    EXPECT_EQ(usual, countPanels());
    // Asks for the object itself and not its parents, so it is the bubble that was switched off.
    EXPECT_TRUE(StepUntil([&] { return !bubbles.IsActiveSelf(); }));
    Modes().CurrentGameModeEnvironment()->DiContainer().Resolve<IGameModeExit>().RequestExit();
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    // Waits for the bubble to return before it taps, so that the own village is fully back.
    EXPECT_TRUE(StepUntil([&] { return bubbles.IsActiveSelf(); }));
    TapOnResidence();
    EXPECT_TRUE(StepUntil([&] { return countPanels() == usual + 1; }));
}

}
