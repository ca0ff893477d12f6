/*
 * Walks through the player's village and a neighbour's, and checks where he stands, how far he
 * gets, what the camera and the maps show, and that nothing is left over. The tests start with
 * StartToWalk, drive him by synthetic keys or by forced positions, and run frames by hand, so that
 * times are counted in frames of 0.02 seconds. Places in the village's own records are relative to
 * the corner of its cell, while the figure moves in world coordinates, so the tests convert
 * between the two.
 */
#include <gmock/gmock.h>

#include "Engine/Entities/World.h"
#include "Engine/Interface/Button.h"
#include "Engine/Physics/Collider.h"
#include "Features/PipoControl/Maps/UIMinimapPresenter.h"
#include "Features/PipoControl/Things/MapMarkers.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Hud/Profiles/ProfileWidgets.h"
#include "Game/Hud/TabBar/UIBlueprintMarketButton.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"
#include "Server/Tests/WalkTest.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Core/Components/Blocks.h"
#include "World/Core/RoamingSystems.h"

namespace Nimb::Server {

class WalksOfTheGame : public WalkTest {
protected:
    // Inactive objects count as well, so colliders that are merely switched off after a walk still
    // show up.
    static std::size_t CountColliders() {
        std::size_t count = 0;
        for (const SceneObject* root : Scenes::Active().RootObjects()) {
            count += root->GetComponentsInChildren<Collider>(Inactive::Included).size();
        }
        return count;
    }
    // The highest one from which he can leap at the edge that lies that way.
    static void StandOnRoofAtTheEdge(PipoCharacterController& pipo, Vector3 way) {
        constexpr float leap = 40;
        Vector3 roof;
        for (const auto& building : Get<Model::VillageRecord>().SegmentRecordSet) {
            const Vector3 place = Get<ICoordTranslator>().ToFloating(building->Center()).ToUnit3F();
            const float height = Get<Model::SegmentRoughHeightCalculator>().Calculate(*building);
            // A building counts only if 40 metres on from its middle the land has ended. With the
            // edge at x 0 and a middle at x 15, the way left leads to -25, which is 25 off the
            // land, so it qualifies. Of those the tallest wins, and between equals the first.
            if (height > roof.y && DistanceFromLand(place + way * leap) > 0) roof = place + Vector3::Up * height;
        }
        pipo.ForcePosition(roof, Quaternion::LookRotation(way));
        pipo.GetComponent<PipoControlCameraController>()->CreateCamera();
        StepUntil([&] { return pipo.IsGrounded(); });
    }
    // The two maxima are kept apart and may come from different frames.
    struct Reach {
        float Height = 0, DistanceFromLand = 0;
    };
    static Reach RunAndJump(const PipoCharacterController& pipo) {
        Reach farthest;
        for (const Key key : {Key::Up, Key::Shift}) SyntheticInput::PressKey(key);
        for (int i = 0; i < 120; ++i) {
            // A strike every 16 frames is one every 0.32 seconds, eight in the 120 frames. He need
            // not have landed in between, which is how a jump in the air comes about.
            if (i % 16 == 0) SyntheticInput::Strike(Key::Space);
            Step(1);
            const Vector3 place = pipo.GetTransform().Position();
            farthest.Height = std::max(farthest.Height, place.y);
            farthest.DistanceFromLand = std::max(farthest.DistanceFromLand, DistanceFromLand(place));
        }
        for (const Key key : {Key::Up, Key::Shift}) SyntheticInput::ReleaseKey(key);
        return farthest;
    }
};

TEST_F(WalksOfTheGame, LeadThroughTheStreetsAndHomeAgain) {
    // Later rounds start from what the earlier ones left behind, so a walk that spoils the next
    // one is noticed.
    for (int i = 0; i < 3; ++i) {
        PipoCharacterController* pipo = StartToWalk();
        ASSERT_TRUE(pipo);
        const Vector3 start = pipo->GetTransform().Position();
        EXPECT_EQ(0, DistanceFromLand(start));
        EXPECT_NEAR(0.15f, start.y, 0.1f) << "He stands on the ground, beside all buildings.";
        SyntheticInput::PressKey(Key::Down);
        Step(50);
        SyntheticInput::ReleaseKey(Key::Down);
        // The 50 frames make one second, in which he has to get more than two metres away.
        EXPECT_GT(Distance(start, pipo->GetTransform().Position()), 2);
        EXPECT_EQ("", GoHome());
        EXPECT_TRUE(StepUntil([] { return CountColliders() == 0; })) << "Nobody needs them any more.";
    }
}

TEST_F(WalksOfTheGame, CountForQuestsAndEventsThatAskForOne) {
    std::vector<PlayEventType> events;
    // Listening starts before the walk, because the events are raised while it begins. Exact
    // counts of one also catch an event that is raised twice.
    const Subscription listening = Get<Framework::GlobalEventBus>().OnPlayEvent.Subscribe(
        [&](PlayEventType event, const auto&) { events.push_back(event); });
    ASSERT_TRUE(StartToWalk());
    EXPECT_EQ(1, std::ranges::count(events, PlayEventType::EnterPipoControlMode));
    EXPECT_EQ(1, std::ranges::count(events, PlayEventType::Event_PipoControlMode_ClientCheckOnly));
    EXPECT_EQ("", GoHome());
}

TEST_F(WalksOfTheGame, ShowOnBothMapsWhomFeaturesMark) {
    const PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    const SceneObject& activity = *Get<GameModeManager>().CurrentGameModeEnvironment()->GetActivity();
    // The markers belong to the container of the walk's own activity, so they are resolved from
    // there and not through Get.
    auto& markers = activity.GetComponent<ObjectContext>()->GetContainer().Resolve<MapMarkers>();
    Transform& somebody = SceneObject::Create("Somebody").GetTransform();
    somebody.SetPosition(pipo->GetTransform().Position() + Vector3{10, 0, 0});
    Subscription marked = markers.Add({somebody, "UIHudBadge_Mail"});
    // Looks the map up by name on each call and dereferences it at once, so the map has to be
    // there already. The large one exists only while it is open.
    const auto pins = [](const char* map) {
        return &Scenes::FindObject(map)->GetTransform().Find("Marks")->GetTransform();
    };
    const Transform& nearby = *pins("Map");
    Step(2);
    ASSERT_EQ(1, nearby.ChildCount());
    EXPECT_TRUE(nearby.GetChild(0).Owner().IsActiveSelf());
    // Somebody stands 10 metres along positive x, yet his pin has to lie more than 20 map units
    // towards negative x.
    EXPECT_LT(nearby.GetChild(0).LocalPosition().x, -20) << "The map is turned by half a circle.";
    Scenes::FindObject("UIMinimap")->GetComponentInChildren<UIMinimapPresenter>()->HandleOnClickMinimap();
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UIVillageMapDetail"); }));
    Step(5);
    EXPECT_EQ(1, pins("UIVillageMapDetail")->ChildCount());
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return !Scenes::FindObject("UIVillageMapDetail"); }));
    somebody.SetPosition(pipo->GetTransform().Position() + Vector3{200, 0, 0});
    Step(2);
    // Beyond the rim the pin is switched off but stays a child of the map; it goes away only when
    // the subscription is disposed of below.
    EXPECT_FALSE(nearby.GetChild(0).Owner().IsActiveSelf()) << "He is beyond its rim.";
    marked.Dispose();
    Step(2);
    EXPECT_EQ(0, nearby.ChildCount());
    EXPECT_EQ("", GoHome());
}

TEST_F(WalksOfTheGame, GoOnBelowWhatWandersOverTheVillage) {
    ASSERT_TRUE(StartToWalk());
    EXPECT_TRUE(StepUntil([] { return Scenes::FindObject("VillageDecoParticle"); }));
    EXPECT_EQ("", GoHome());
}

// As trains do near the station.
TEST_F(WalksOfTheGame, KeepTheCameraCalmWhereThingsPassBehindThePlayer) {
    const PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    const auto& arm = Get<CameraArm>();
    Step(50);
    // Taken after a second of standing still, as the measure for the distances that follow.
    const float free = arm.CameraDistance();
    auto& wall = SceneObject::Create<BoxCollider>("Wall");
    wall.SetSize({20, 40, 1});
    const Transform& body = pipo->GetTransform();
    // The wall stands 8 metres behind his back and is turned as he is, so its broad side, 20 by
    // 40, lies across the camera's arm.
    wall.GetTransform().SetPositionAndRotation(body.TransformPoint(Vector3::Back * 8), body.Rotation());
    Step(2);
    const float close = arm.CameraDistance();
    EXPECT_LT(close, free - 5);
    for (int i = 0; i < 20; ++i) {
        // The wall is there in even frames and gone in odd ones. The camera has to stay close
        // through the gaps instead of springing out and in.
        wall.Owner().SetActive(i % 2 == 0);
        Step(1);
        EXPECT_NEAR(close, arm.CameraDistance(), 0.3f);
    }
    wall.Owner().SetActive(false);
    Step(10);
    // After ten frames, 0.2 seconds, the arm must still be short by more than one metre. Thirty
    // frames later it must have its free length again.
    EXPECT_LT(arm.CameraDistance(), free - 1);
    Step(30);
    EXPECT_FLOAT_EQ(free, arm.CameraDistance());
    EXPECT_EQ("", GoHome());
}

TEST_F(WalksOfTheGame, BeginOnOwnLandWhereverThePlayerLooks) {
    const auto& village = Get<Model::VillageRecord>();
    const Vector2 corner = Get<ICoordTranslator>().ToFloating(village.CellCoord()).Min().ToUnit2F();
    const auto middleOf = [&](const Model::SegmentRecord& building) { return building.Rect.ToUnit().Center(); };
    const auto home = village.SegmentRecordSet.Signature();
    Vector2 edge = middleOf(*home);
    for (const CChunk2& chunk :
         village.SiteCleanRecordSet.GetOwnedChunks(Get<VillageLayoutRepo>()[village.LayoutName()])) {
        const Vector2 place = CChunkRect(chunk, UChunk2(1, 1)).ToUnit().Center();
        // The second component of these flat places is the world's z. The search starts at the
        // home and ends at the owned chunk with the lowest z, so 50 less than that lies beyond the
        // land on this side.
        if (place.y < edge.y) edge = place;
    }
    struct View {
        const char* What;
        Vector2 Place;
    };
    const auto& arm = Get<CameraArm>();
    const Vector3 view = Quaternion::Euler(0, arm.RootSpin(), 0) * Vector3::Forward;
    // Eighteen metres on from the shop's middle in the direction of view, which puts the shop
    // between the camera and that place.
    const Vector2 behindShop = middleOf(*village.SegmentRecordSet.Shops().front()) + Vector2(view.x, view.z) * 18;
    for (const auto& [what, place] :
         {View{"wild land", edge - Vector2(0, 50)}, View{"roof", middleOf(*home)},
          View{"square", middleOf(*home) - Vector2(0, 60)}, View{"behind a shop", behindShop}}) {
        SCOPED_TRACE(what);
        // The places are relative to the cell's corner, which is added here and taken off again
        // where the start is compared with the buildings.
        Get<RoamingModeCameraHandlerProvider>().SetRootPosition(XZ(corner + place));
        Step(10);
        const PipoCharacterController* pipo = StartToWalk();
        ASSERT_TRUE(pipo);
        const Vector3 start = pipo->GetTransform().Position();
        EXPECT_EQ(0, DistanceFromLand(start));
        // Read anew, since the spin may have changed since the places were chosen. A dot product
        // above 0.99 allows about 8 degrees between the camera's view and his own.
        const Vector3 ahead = Quaternion::Euler(0, arm.RootSpin(), 0) * Vector3::Forward;
        EXPECT_GT(Dot(ahead, pipo->GetTransform().Forward()), 0.99f);
        Step(30);
        EXPECT_GT(arm.CameraDistance(), 12) << "Nothing stands between the camera and him.";
        for (const auto& building : village.SegmentRecordSet) {
            EXPECT_FALSE(building->Rect.ToUnit().Contains(Vector2{start.x, start.z} - corner));
        }
        EXPECT_EQ("", GoHome());
    }
}

TEST_F(WalksOfTheGame, EndAtTheEdgeOfTheLandHoweverHighHeJumps) {
    PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    constexpr float widestGap = 4;
    // Two jumps above the highest tower that can be built.
    constexpr float highest = 100 + 2 * 6;
    for (const Vector3 way : {Vector3::Left, Vector3::Right, Vector3::Forward, Vector3::Back}) {
        SCOPED_TRACE(ToString(way));
        StandOnRoofAtTheEdge(*pipo, way);
        const float roof = pipo->GetTransform().Position().y;
        const auto [height, distance] = RunAndJump(*pipo);
        // The height above counts 6 metres for a jump, so more than 9 cannot come from a single
        // one.
        EXPECT_GT(height, roof + 9) << "He jumps once more in the air.";
        EXPECT_LE(distance, widestGap);
        const Vector3 place = pipo->GetTransform().Position();
        pipo->ForcePosition({place.x, highest, place.z}, Quaternion::Identity);
        // At a speed of 300 a frame of 0.02 seconds can carry him 6 metres, more than the gap that
        // is allowed. So the edge has to hold him even when he crosses it within one frame, and at
        // the greatest height.
        pipo->SetVelocity(way * 300, true);
        Step(60);
        EXPECT_LE(DistanceFromLand(pipo->GetTransform().Position()), widestGap);
    }
}

TEST_F(WalksOfTheGame, LeadUpWhateverSlants) {
    constexpr BlockKey cube{16}, slope{142}, stairs{199}, lowSlope{145}, roof{210};
    // High above the village. Each begins where the one before it ends.
    constexpr int bottom = 80;
    EntityManager& entities = Services().Resolve<World>(RoamingSystems::WorldId).Entities();
    const SegmentGuid home = Get<Model::VillageRecord>().SegmentRecordSet.Signature()->Guid;
    const Entity house =
        Get<SegmentSceneObjectGetter>().Get(home)->GetComponent<SegmentSceneObject>()->RenderGroupEntity();
    // The last component is the height, in halves of a metre, so 160 stands for 80 metres.
    BlockCoord3 place(0, 0, 2 * bottom);
    for (const auto& [block, height] :
         {std::pair{cube, 4}, {slope, 4}, {stairs, 4}, {lowSlope, 2}, {roof, 4}, {cube, 0}}) {
        entities.GetBuffer<BlockBufferElement>(house).emplace_back(BlockNode(block, place), false);
        // Moves on by 8 towards the back and up by the height of the block just placed. From 160
        // the bases go to 168, 176, 184, 188 and 196, so the last cube stands at 98 metres.
        place = place + BlockCoord3(0, -8, 2 * height);
    }
    PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    const Transform& ground = *entities.GetComponent<Transform>(house);
    // The top of the first cube, 80 and 4 metres up in the house's own space. Going back from
    // there follows the blocks, however the house is turned.
    const Vector3 start = ground.TransformPoint({0, bottom + 4, 0});
    const std::vector<float> heights = Climb(*pipo, start, ground.TransformDirection(Vector3::Back), {4, 8, 12, 15});
    // Pointwise also fails when the counts differ, so a mark that he never reached is noticed as
    // well as a wrong height.
    EXPECT_THAT(heights, testing::Pointwise(testing::FloatNear(0.8f), {2.5f, 7.0f, 9.0f, 12.0f}));
    Step(10);
    const Vector3 onRoof = pipo->GetTransform().Position();
    Step(50);
    // With the key released he must not slide down the slant: less than 0.1 metres in a second.
    EXPECT_LT(Distance(onRoof, pipo->GetTransform().Position()), 0.1f) << "He stands there.";
    EXPECT_EQ("", GoHome());
}

TEST_F(WalksOfTheGame, LeadThroughTheVillageOfANeighbourAndBackToIt) {
    GCell2 next;
    for (const UCell2& step : {UCell2(0, 1), UCell2(1, 0), UCell2(-1, 0), UCell2(1, -1), UCell2(-1, -1)}) {
        // Stays at the cell where the search ended, to be compared after the walk. If none of the
        // five cells has a village, the walk below cannot start and the test ends there.
        next = Get<Model::VillageRecord>().CellCoord() + step;
        Get<IVillageRoamingStartService>().StartAsync_UnknownVillage(next, true);
        // Some cells lie in the sea.
        StepUntil([] { return IsIn(GameModeKeys::SomeoneVillage) || IsIn(GameModeKeys::EmptyCell); });
        if (IsIn(GameModeKeys::SomeoneVillage)) break;
    }
    ASSERT_TRUE(StartToWalk(GameModeKeys::PipoControlSomeoneVillage));
    EXPECT_TRUE(Get<Model::ISomeoneVillageVisitInfoProvider>().VillageRecord()) << "It is still a visit.";
    EXPECT_TRUE(Get<Model::ISomeoneVillageVisitInfoProvider>().User()->Mypo) << "His market shows his face.";
    // What the neighbour sells can be bought on the way.
    const auto find = [] {
        return Scenes::FindObject("UIWalkPanel")->GetComponentInChildren<UIBlueprintMarketButton>();
    };
    ASSERT_TRUE(StepUntil(find));
    find()->HandleOnClick();
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UIBlueprintMarketPanel"); }));
    Step(40);
    GoBack();
    ASSERT_TRUE(StepUntil([] { return !Scenes::FindObject("UIBlueprintMarketPanel"); }));
    Step(40);
    // Going back from the market closes the market alone; the walk goes on behind it.
    EXPECT_TRUE(IsIn(GameModeKeys::PipoControlSomeoneVillage));
    // Whoever likes the village is seen to do so.
    auto* likes = Scenes::FindObject("UIWalkPanel")->GetComponentInChildren<UISocialInteractionButtonController>();
    likes->GetTransform().Find("Like")->Owner().GetComponent<Button>()->Click();
    EXPECT_TRUE(StepUntil([] { return Scenes::FindObject("LikedVillageEffect"); }));
    Step(40);
    GoBack();
    // This time going back ends the walk, and he has to be on the visit again, in the same cell,
    // and not in his own village.
    EXPECT_TRUE(StepUntil([] { return IsIn(GameModeKeys::SomeoneVillage); }));
    EXPECT_EQ(next, Get<Model::ISomeoneVillageVisitInfoProvider>().VillageRecord()->CellCoord());
}

}
