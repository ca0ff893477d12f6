/*
 * Tests the editor from both sides: what the records hold, through Places() and InCell(), and what
 * the scene shows, through Look(). The usual pattern is to take a snapshot, change something with
 * the held building, end the edit by saving, discarding, undoing or switching modes, and compare
 * with a second snapshot. Other tests send real scrolling, dragging and holding, and check the
 * camera, the sway of the building and the start of the mode. The helpers that use the hand or the
 * editor's screen need the mode to be running already.
 */
#include <fmt/format.h>

#include "Engine/Entities/EntityQuery.h"
#include "Engine/Input/Screen.h"
#include "Features/VillageEdit/Editing/Buildings/VillageSegmentEditor.h"
#include "Features/VillageEdit/Editing/Camera/CameraButtons.h"
#include "Features/VillageEdit/Editing/Held/UISegmentEditWidget.h"
#include "Features/VillageEdit/Editing/Mode/SegmentLongPressManager.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Tiles/RoadTileEditMap.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Saves.pb.h"
#include "Server/Tests/VillageEditTest.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Core/Components/PlacedPipos.h"
#include "World/Core/Components/Places.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Server {

using namespace Nimb::Game;

class EditingTheVillage : public VillageEditTest {
protected:
    // The first place along X where there is room.
    static void MoveAside() {
        const SegmentProxy& segment = *Hand().Segment();
        // Taken once, before the first move, so that each try is counted from the starting place
        // and not from the try before.
        const XZ home(segment.Center());
        // Tries 1 to 39 chunks away. The first free place ends the search with the building still
        // there, unconfirmed.
        for (int chunks = 1; chunks < 40; ++chunks) {
            Hand().MoveTo(home + XZ(static_cast<float>(chunks * MetersPerChunk), 0));
            if (!Hand().IsOccupied()) return;
        }
        FAIL() << "There is no room.";
    }
    static std::map<SegmentGuid, Base::SegmentPlacement> Places() {
        // Keyed by guid, so two snapshots are equal whatever order the records come in.
        std::map<SegmentGuid, Base::SegmentPlacement> places;
        for (const auto& segment : Buildings()) places[segment->Guid] = segment->Placement();
        return places;
    }
    // What is drawn of each building: where, and with how many Pipos.
    static std::map<SegmentGuid, std::string> Look() {
        // Counted over the drawn entities and not the records. A building without any gets 0
        // below, because the map's operator adds the missing entry.
        std::map<SegmentGuid, int> pipos;
        auto& entities = Services().Resolve<EntityManager>("WorldRoaming");
        EntityQuery(entities, With<const PlacedPipoComponent, const SegmentGuidComponent>())
            .ForEach([&](const SegmentGuidComponent& segment) { ++pipos[segment.Value]; });
        std::map<SegmentGuid, std::string> seen;
        for (const auto& segment : Buildings()) {
            const SceneObject& drawn = *FindDrawn(segment->Guid);
            const bool isHidden = drawn.GetComponent<SegmentSceneObject>()->IsHidden();
            const Vector3 place = drawn.GetTransform().Position();
            // A building at x 12 and z 8 with one Pipo reads "12 8 1", and "12 8 hidden 1" when it
            // is hidden. The count comes last, so a test can look at the end of the text alone.
            // Height is left out.
            seen[segment->Guid] =
                fmt::format("{} {}{} {}", place.x, place.z, isHidden ? " hidden" : "", pipos[segment->Guid]);
        }
        return seen;
    }
    static void PickUp(SegmentGuid guid) {
        // Goes through the editor on the current screen and does not start the mode, so TakeUp
        // must have come first.
        Screen().GetComponent<VillageSegmentEditor>()->BeginEditSegment(guid, VillageSegmentEditor::Hints::Disabled);
    }
    static void PutAside() {
        MoveAside();
        Hand().HandleConfirm();
        Rest();
    }
    // Moves two attractions, and stores the second.
    static void Disarrange() {
        const SegmentGuid first = FindAttraction();
        // Takes a small one, for which MoveAside has to find room: 3 by 3 is 9 and passes, 6 by 2
        // is 12 and does not. The village must have a second running attraction like that, as the
        // result is dereferenced at once.
        const auto other = std::ranges::find_if(Buildings().Attractions(), [&](const auto& segment) {
            return segment->Guid != first && segment->IsRunning() && segment->Rect.Size.Area() <= 9;
        });
        const SegmentGuid second = (*other)->Guid;
        TakeUp(first);
        PutAside();
        PickUp(second);
        PutAside();
        // Confirming has emptied the hand, and the archive button belongs to the widget of the
        // held building, so it is picked up once more.
        PickUp(second);
        Hand().Widget().HandleOnClickArchiveButton();
        // Storing may take some frames. An empty hand shows that it is done.
        ASSERT_TRUE(StepUntil([] { return !Hand().Segment(); }));
    }
};

TEST_F(EditingTheVillage, MayEndWhileTheVillageIsSeenFromAbove) {
    Services().Resolve<IVillageEditModeStarter>().StartAsync();
    ASSERT_TRUE(WaitFor(GameModeKeys::VillageEdit));
    Scenes::FindObject("TopView")->GetComponent<UICameraTopViewButtonPresenter>()->HandleOnClick();
    Rest();
    // Changes the scene with the mode still on and the view from above still active. Nothing is
    // expected afterwards; getting through this is the test.
    Scenes::Load("Splash");
}

TEST_F(EditingTheVillage, LeavesTheNearestViewFromAboveAtOnce) {
    Services().Resolve<IVillageEditModeStarter>().StartAsync();
    ASSERT_TRUE(WaitFor(GameModeKeys::VillageEdit));
    Scenes::FindObject("TopView")->GetComponent<UICameraTopViewButtonPresenter>()->HandleOnClick();
    Rest();
    // Scrolls at a fixed point and gives the distance of the camera once it has come to rest.
    const auto zoom = [](float notches) {
        SyntheticInput::Scroll({640, 400}, {0, notches});
        Rest();
        return Services().Resolve<CameraArm>().CameraDistance();
    };
    // Far more notches than it should take to get nearest. If the surplus were remembered, the
    // three notches back would be used up by it and the camera would stay. From a distance of 10
    // it has to get beyond 12.
    const float nearest = zoom(20);
    EXPECT_GT(zoom(-3), nearest * 1.2f) << "However far the player has tried to go.";
}

TEST_F(EditingTheVillage, SavesWhereABuildingWasPutAndHowItWasTurned) {
    const SegmentGuid shop = Buildings().Shops().front()->Guid;
    // Only the entry of the shop is replaced below, so the comparison also shows that no other
    // building has moved.
    auto places = Places();
    TakeUp(shop);
    // Turned before it is moved, because the turned building is the one that needs room.
    Hand().Widget().HandleOnClickRotateCW();
    MoveAside();
    // Must be read before the confirmation, which empties the hand.
    places[shop] = InCell(Hand());
    Hand().HandleConfirm();
    EXPECT_FALSE(Hand().Segment());
    Press("Save");
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_EQ(places, Places());
    EXPECT_EQ("", WaitForRest());
    // Compares again after entering the village anew, not just with the records the editor has
    // left behind.
    Enter();
    EXPECT_EQ(places, Places());
}

TEST_F(EditingTheVillage, LeavesNoTraceWhenItIsThrownAway) {
    // Someone lives in the one that is only moved.
    ChangeMe([guid = FindAttraction()](Saves::Player& player) {
        auto& home = *player.mutable_world()->mutable_villagedetailinfo()->add_attractionmannequininfolist();
        home.set_segmentguidbytes(guid.ToByteString());
        auto& place = *home.add_mannequininfos();
        place.set_mannequinblockkey(325);
        // Uses the first perk Pipo of the player, so the save must hold at least one. This single
        // entry is what makes Look() end in 1 for the attraction.
        place.set_perkpipokey(player.pipos().perkpipolist(0).perkpipokey());
    });
    const auto before = Look();
    EXPECT_THAT(before.at(FindAttraction()), testing::EndsWith(" 1"));
    Disarrange();
    EXPECT_NE(before, Look());
    LeaveWithoutSaving();
    EXPECT_EQ(before, Look());

    Disarrange();
    // This time the mode is ended by starting another one, with no Escape and no question. The
    // changes must be gone all the same.
    Services().Resolve<IVillageRoamingStartService>().StartAsync_MyVillage(false);
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_EQ(before, Look()) << "Nobody has asked.";
}

// Both steps are offered by buttons that know what there is to undo.
TEST_F(EditingTheVillage, IsUndoneAndDoneAgain) {
    const SegmentGuid guid = FindAttraction();
    const auto before = Look();
    TakeUp(guid);
    MoveAside();
    Hand().HandleConfirm();
    // There is one step in the history. Each click uses up its own direction, so the button must
    // be enabled before and disabled right after.
    const auto press = [](const char* name) {
        auto& button = *Scenes::FindObject(name)->GetComponent<Button>();
        EXPECT_TRUE(button.Interactable);
        button.Click();
        EXPECT_FALSE(button.Interactable);
    };
    // Longer than usual, since this look is the one that Redo must restore exactly. After the
    // clicks there is no rest, so the buildings have to be in place at once.
    Rest(100);
    const auto moved = Look();
    EXPECT_NE(before, moved);
    press("Undo");
    EXPECT_EQ(before, Look());
    press("Redo");
    EXPECT_EQ(moved, Look());
}

// What lay under the building comes back as well.
TEST_F(EditingTheVillage, AsksNothingOnceItIsUndone) {
    // Makes the server refuse any new placement, so that an edit which was undone but is still
    // sent on leaving shows up.
    Post("/control/faults?path=UpdateSegmentPlacement&kind=refused");
    TakeUp(Buildings().Shops().front()->Guid);
    const auto& roads = Edit().Resolve<RoadTileEditMap>();
    const int before = roads.ExtractRoadTiles().Count();
    const FCell2 cell = Edit().Resolve<FCell2>();
    // The search moves the building as it goes, from one road tile to the next, and stops at the
    // first where it may stand. So it is left lying on a road, which the confirmation below needs.
    ASSERT_TRUE(std::ranges::any_of(roads.ExtractRoadTiles(), [&](const auto& road) {
        Hand().MoveTo(XZ(cell.Min().ToUnit3F() + road.PositionAsChunk().Center().ToUnit3F()));
        return !Hand().IsOccupied();
    }));
    Hand().HandleConfirm();
    // Fewer tiles prove that the building has really taken some road away; otherwise the undo
    // would have nothing to bring back.
    EXPECT_LT(roads.ExtractRoadTiles().Count(), before);
    Edit().Resolve<EditHistory>().Undo();
    EXPECT_EQ(before, roads.ExtractRoadTiles().Count());
    SyntheticInput::Strike(Key::Escape);
    EXPECT_TRUE(WaitFor(GameModeKeys::MyVillage)) << "Somebody asks, or the server has refused.";
}

// On a slow machine, all of it comes between two frames.
TEST_F(EditingTheVillage, TakesABuildingAlongWithAQuickDrag) {
    TakeUp(FindAttraction());
    const Transform& handle = *Hand().GetComponentInChildren<UISegmentEditWidget>()->GetTransform().Find("Move");
    // The handle is part of the interface, so its place on the screen comes from the interface
    // camera and not from the one that shows the world.
    const Vector3 point = Services().Resolve<Camera>("UICamera").WorldToScreenPoint(handle.Position());
    const auto before = InCell(Hand());
    // No frame is run between press, move and release; the game sees all three together in the
    // first frame of Rest().
    SyntheticInput::Press({point.x, point.y});
    SyntheticInput::MoveTo({point.x + 150, point.y});
    SyntheticInput::Release({point.x + 150, point.y});
    Rest();
    EXPECT_NE(before, InCell(Hand()));
}

TEST_F(EditingTheVillage, LetsABuildingLagBehindHoweverItIsTurned) {
    TakeUp(FindAttraction());
    const Transform& swaying = Scenes::FindObject("Sway")->GetTransform();
    float way = MetersPerChunk;
    // The way changes its sign each time, so the building goes to and fro around one place while
    // it is turned four times.
    for (int turns = 0; turns < 4; ++turns, way = -way) {
        Hand().MoveTo(XZ(swaying.Position()) + XZ(way, 0));
        Rest(5);
        // The top must lean against the movement: on the way to positive x, Up().x is negative,
        // and the other way round. The product is therefore negative in both directions. Five
        // frames are few enough to catch the lean before it dies down.
        EXPECT_LT(swaying.Up().x * way, -0.1f) << turns;
        Rest(100);
        Hand().Widget().HandleOnClickRotateCW();
        Rest(100);
    }
}

TEST_F(EditingTheVillage, EndsWithABuildingInTheHand) {
    const auto before = Look();
    TakeUp(FindAttraction());
    // Not confirmed, so the building is still in the hand when the other mode starts, and has to
    // return to where it was.
    MoveAside();
    Services().Resolve<IVillageRoamingStartService>().StartAsync_MyVillage(false);
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_EQ("", WaitForRest());
    EXPECT_EQ(before, Look());
}

TEST_F(EditingTheVillage, IsAnnouncedByARingThatFacesThePlayer) {
    const auto& pins = Services().Resolve<MyVillageDecoratorCollection>("MyVillagePin");
    // The ring is inactive until it is needed, so the search has to include inactive objects.
    SceneObject& ring = pins.GetComponentInChildren<UIBuildingPullOutIndicator>(Inactive::Included)->Owner();
    ring.SetActive(true);
    Rest(1);
    const Transform& camera = Services().Resolve<Camera>("WorldCamera").GetTransform();
    // Both directions have length 1, so 0.99 allows them to differ by about 8 degrees.
    EXPECT_GT(Dot(camera.Forward(), ring.GetTransform().Forward()), 0.99f);
}

TEST_F(EditingTheVillage, BeginsWithABuildingThatIsHeld) {
    const auto onScreen = [](const auto& segment) {
        // The building must be drawn, as neither the object nor its bottom center is checked.
        const auto place = FindDrawn(segment->Guid)->template GetComponent<SegmentSceneObject>()->BottomCenter();
        const Vector3 point = Services().Resolve<Camera>("WorldCamera").WorldToScreenPoint(*place);
        return Vector2{point.x, point.y};
    };
    const Vector2Int size = Engine::Screen::Size();
    // On a screen of 1280 by 800 this spans 256 to 1024 across and 240 to 640 in height, which
    // keeps the finger away from the edges.
    const Rect middle(size.x * 0.2f, size.y * 0.3f, size.x * 0.6f, size.y * 0.5f);
    Rest();
    const auto held =
        std::ranges::find_if(Buildings(), [&](const auto& segment) { return middle.Contains(onScreen(segment)); });
    ASSERT_NE(Buildings().end(), held);
    const Vector2 finger = onScreen(*held);
    // Until the building is drawn, a finger finds nothing there.
    ASSERT_TRUE(StepUntil([&] {
        // Holds for 50 frames, which is long enough to count as a long press, then lets go. When
        // nothing was found, the next round begins with a new press at the same point.
        SyntheticInput::Press(finger);
        Rest(50);
        SyntheticInput::Release(finger);
        Rest(2);
        return Modes().CurrentGameModeKey() == GameModeKeys::VillageEdit;
    }));
    ASSERT_TRUE(WaitFor(GameModeKeys::VillageEdit));
    ASSERT_TRUE(Hand().Segment());
    // One that stands in front may have been drawn meanwhile.
    const auto& taken = Buildings()[Hand().Segment()->Guid()];
    // The finger may have caught a neighbor, so the two need not be the same. Corners at (3, 4)
    // and (7, 6) are 4 + 2 = 6 apart and still pass.
    EXPECT_LE(taken.ChunkMin().GetManhattanDistance((*held)->ChunkMin()), 6);
}

}
