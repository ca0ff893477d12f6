#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Engine/Objects/ObjectContext.h"
#include "Features/VillageEdit/Editing/Buildings/VillageSegmentEditor.h"
#include "Features/VillageEdit/Editing/Held/HeldSegment.h"
#include "Features/VillageEdit/Editing/Held/UISegmentEditWidget.h"
#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Storage/AttractionStoragePopupOpener.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"

namespace Nimb::Server {

using namespace Nimb::Game;

class EditingTheVillage : public WholeGameTest {
protected:
    void SetUp() override { Enter(); }

    static void Enter() {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<InterruptionManager>().AnyReserved(); }));
    }
    static const GameModeManager& Modes() { return Services().Resolve<GameModeManager>(); }
    static bool WaitFor(const GameModeKey& mode) {
        const bool isThere = StepUntil([&] { return Modes().CurrentGameModeKey() == mode && Modes().HasActivity(); });
        Rest();
        return isThere;
    }
    static void Rest() {
        for (int i = 0; i < 40; ++i) FrameLoop::Run(0.02f);
    }
    static SceneObject& Screen() { return *Modes().CurrentGameModeEnvironment()->GetActivity(); }
    static Container& Edit() { return Screen().GetComponent<ObjectContext>()->GetContainer(); }
    static HeldSegment& Hand() { return *Scenes::FindObject("Held")->GetComponent<HeldSegment>(); }
    static const SegmentRecordSet& Buildings() { return Services().Resolve<VillageRecord>().SegmentRecordSet; }

    static void TakeUp(SegmentGuid guid) {
        Services().Resolve<IVillageEditModeStarter>().StartAsync(guid);
        ASSERT_TRUE(WaitFor(GameModeKeys::VillageEdit));
        ASSERT_TRUE(Hand().Segment());
    }
    // The first place along X where there is room.
    static void MoveAside() {
        const SegmentProxy& segment = *Hand().Segment();
        const XZ home(segment.Center());
        for (int chunks = 1; chunks < 40; ++chunks) {
            Hand().MoveTo(home + XZ(static_cast<float>(chunks * MetersPerChunk), 0));
            if (!Hand().IsOccupied()) return;
        }
        FAIL() << "There is no room.";
    }
    static std::map<SegmentGuid, Base::SegmentPlacement> Places() {
        std::map<SegmentGuid, Base::SegmentPlacement> places;
        for (const auto& segment : Buildings()) places[segment->Guid] = segment->Placement();
        return places;
    }
    static Base::SegmentPlacement InCell(const HeldSegment& held) {
        const auto& coords = Services().Resolve<ICoordTranslator>();
        const FChunk2 cellMin = coords.ToFloating(Services().Resolve<VillageRecord>().ChunkMin());
        const ScenePlacement place = held.Placement();
        return {CChunk2(place.CalculateMin(held.Segment()->NaturalSize()) - cellMin), place.Rotation};
    }
    static void Press(const char* button) {
        ASSERT_TRUE(Fingers::Find(button)) << button;
        Fingers::Tap(button);
        Rest();
    }
};

TEST_F(EditingTheVillage, SavesWhereABuildingWasPutAndHowItWasTurned) {
    const SegmentGuid shop = Buildings().Shops().front()->Guid;
    auto places = Places();
    TakeUp(shop);
    Hand().Widget().HandleOnClickRotateCW();
    MoveAside();
    places[shop] = InCell(Hand());
    Hand().HandleConfirm();
    EXPECT_FALSE(Hand().Segment());
    Press("Save");
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_EQ(places, Places());
    EXPECT_EQ("", FindLeftovers(Services()));
    Enter();
    EXPECT_EQ(places, Places());
}

TEST_F(EditingTheVillage, LeavesNoTraceWhenItIsThrownAway) {
    const auto look = [] {
        std::map<SegmentGuid, std::pair<Vector3, bool>> seen;
        for (const auto& segment : Buildings()) {
            const SceneObject* drawn = Services().Resolve<SegmentSceneObjectGetter>().TryGet(segment->Guid);
            if (!drawn) continue;
            const bool isHidden = drawn->GetComponent<SegmentSceneObject>()->IsHidden();
            seen[segment->Guid] = {drawn->GetTransform().Position(), isHidden};
        }
        return seen;
    };
    const auto before = look();
    const auto attraction = std::ranges::find_if(Buildings().Attractions(), &SegmentRecord::IsRunning);
    const SegmentGuid guid = (*attraction)->Guid;
    TakeUp(guid);
    MoveAside();
    Hand().HandleConfirm();
    Rest();
    EXPECT_NE(before, look());
    Screen().GetComponent<VillageSegmentEditor>()->BeginEditSegment(guid, VillageSegmentEditor::Hints::Disabled);
    Hand().Widget().HandleOnClickArchiveButton();
    ASSERT_TRUE(StepUntil([] { return !Hand().Segment(); }));
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Save your changes?"); }));
    Rest();
    Press("Leave without saving");
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_EQ(before, look());
}

TEST_F(EditingTheVillage, BringsAnAttractionBackFromTheStorage) {
    const SegmentGuid guid = (*std::ranges::find_if(Buildings().Attractions(), &SegmentRecord::IsRunning))->Guid;
    TakeUp(guid);
    Hand().Widget().HandleOnClickArchiveButton();
    ASSERT_TRUE(StepUntil([] { return !Hand().Segment(); }));
    Press("Save");
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_FALSE(Buildings().Has(guid));

    Services().Resolve<IVillageEditModeStarter>().StartAsync();
    ASSERT_TRUE(WaitFor(GameModeKeys::VillageEdit));
    Edit().Resolve<IAttractionStoragePopupOpener>().OpenAsync();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Put back"); }));
    Rest();
    Press("Put back");
    const auto& panels = Services().Resolve<Framework::PanelStack>();
    ASSERT_TRUE(StepUntil([&] { return panels.GetActivePanel()->Name == "UIPlaceArchivedAttractionPanel"; }));
    Rest();
    EXPECT_FALSE(Fingers::Find("Put back"));
    auto& hand = *panels.GetActivePanel()->GetComponentInChildren<HeldSegment>();
    const Base::SegmentPlacement place = InCell(hand);
    hand.HandleConfirm();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Nothing is stored"); }));
    SyntheticInput::Strike(Key::Escape);
    Rest();

    EditHistory& history = Edit().Resolve<EditHistory>();
    history.Undo();
    EXPECT_FALSE(history.CanMovePrev());
    history.Redo();
    Press("Save");
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    ASSERT_TRUE(Buildings().Has(guid));
    EXPECT_EQ(place, Buildings()[guid].Placement());
    Enter();
    EXPECT_EQ(place, Buildings()[guid].Placement());
}

}
