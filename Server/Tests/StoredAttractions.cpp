/*
 * Puts attractions into the storage of the village editor, takes them out again or deletes them,
 * and compares what the edit, the village and the wallet hold before and after saving. Store or
 * Fill gives the storage its content, Open shows the popup, PutBack or Delete acts in it, and Save
 * ends the edit. What happens in the popup belongs to the edit until it is saved, so many tests
 * look at both sides of Save. Store needs no StartEdit before it, while tests that begin with Fill
 * call StartEdit before they open the popup.
 */
#include "Engine/Core/Log.h"
#include "Features/VillageEdit/Editing/Buildings/VillageSegmentEditor.h"
#include "Features/VillageEdit/Editing/Held/UISegmentEditWidget.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Saving/ResultStores.h"
#include "Features/VillageEdit/Storage/AttractionStoragePopupOpener.h"
#include "Features/VillageEdit/Storage/UIAttractionStoragePopupPresenter.h"
#include "Features/VillageEdit/Storage/VillageEditModeArchiveAttractionRecordRepo.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Saves.pb.h"
#include "Server/Tests/GainPlaces.h"
#include "Server/Tests/VillageEditTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

class StoredAttractions : public VillageEditTest {
protected:
    // An empty hand is the sign that the attraction has gone into the storage. When the storage is
    // full or mannequins stand on the attraction, the hand does not simply let go, so the tests
    // for these cases press the archive button themselves. A failed ASSERT ends just this helper,
    // and the test goes on after it.
    static void Store(SegmentGuid guid) {
        TakeUp(guid);
        Hand().Widget().HandleOnClickArchiveButton();
        ASSERT_TRUE(StepUntil([] { return !Hand().Segment(); }));
    }
    // Waits for an entry and not for the popup, since the list arrives later. At least one
    // attraction must be stored, or "Put back" does not appear and the wait fails.
    static void Open() {
        Edit().Resolve<IAttractionStoragePopupOpener>().OpenAsync();
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Put back"); }));
        Rest();
    }
    static void Close() {
        SyntheticInput::Strike(Key::Escape);
        Rest();
    }
    // The only one that is stored. Gives its new place.
    static Base::SegmentPlacement PutBack() {
        // The checks in here are EXPECT, because ASSERT cannot be used in a function that returns
        // a value.
        const auto& panels = Services().Resolve<Framework::PanelStack>();
        Press("Put back");
        EXPECT_TRUE(StepUntil([&] { return panels.GetActivePanel()->Name == "UIPlaceArchivedAttractionPanel"; }));
        Rest();
        EXPECT_FALSE(Fingers::Find("Put back"));
        auto& hand = *panels.GetActivePanel()->GetComponentInChildren<HeldSegment>();
        // The place is read while the hand still holds the attraction, so it is the one that
        // HandleConfirm then settles.
        const Base::SegmentPlacement place = InCell(hand);
        hand.HandleConfirm();
        // The storage shows up again after the confirmation. With a second attraction in it this
        // text would not come.
        EXPECT_TRUE(StepUntil([] { return Fingers::Find("Nothing is stored"); }));
        Close();
        return place;
    }
    // The one that is chosen. The question is left open when the player cannot pay.
    static void Delete() {
        Scenes::FindObject("UIAttractionStoragePopup")
            ->GetComponentInChildren<UIAttractionStoragePopupPresenter>()
            ->HandleOnClickDeleteAttractionButton();
        // The handler just asks the question; the button in the question does the deleting. What
        // follows is left to the caller, as it differs: an empty storage, a lower count or a
        // refusal.
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Delete"); }));
        Rest();
        Press("Delete");
    }
    // Copies of one that stands in the village.
    void Fill(int count, int pieces) const {
        ChangeMe([&](Saves::Player& player) {
            for (auto& currency : *player.mutable_world()->mutable_currencyinfos()) {
                // Other currencies stay as they are. All pieces count as free ones, so that free
                // and paid still add up to the total.
                if (currency.currencytype() != Protocol::ProtoCurrencyType::BlockPiece) continue;
                currency.set_totalamount(pieces);
                currency.set_freeamount(pieces);
                currency.set_paidamount(0);
            }
            const auto& segments = player.world().villagedetailinfo().segments();
            const auto original =
                std::ranges::find(segments, FindAttraction().ToByteString(), &Protocol::ProtoSegment::segmentguidbytes);
            for (int i = 0; i < count; ++i) {
                // Each copy needs a guid of its own, which has to be the same in both halves of
                // the entry.
                const std::string guid = SegmentGuid(Guid::New()).ToByteString();
                auto& entry = *player.add_storage();
                entry.mutable_attractioninfo()->set_segmentguidbytes(guid);
                // Later copies are newer and have lower numbers: the first is "Mill 100" with time
                // 1, the 35th is "Mill 66" with time 35. The orders by time and by name can thus
                // be told apart.
                entry.mutable_attractioninfo()->set_archivedtimemillisec(i + 1);
                entry.mutable_attractioninfo()->set_attractionname("Mill " + std::to_string(100 - i));
                *entry.mutable_segmentinfo() = *original;
                // Copying the original has also brought its guid and state. Both must be set after
                // the copy, or the entry would still name the attraction that stands in the
                // village.
                entry.mutable_segmentinfo()->set_segmentguidbytes(guid);
                entry.mutable_segmentinfo()->set_state(Protocol::Archive);
            }
        });
    }
    // On which nobody stands.
    static void AddMannequin(Saves::Player& player, const std::string& attraction) {
        // Works on the player it is given, so that it can be part of a larger ChangeMe.
        auto& places = *player.mutable_world()->mutable_villagedetailinfo()->add_attractionmannequininfolist();
        places.set_segmentguidbytes(attraction);
        places.add_mannequininfos()->set_mannequinblockkey(325);
    }
    // As in former times, when attractions could be stored like that.
    void FillWithMannequin() const {
        // Two changes one after the other, because the guid is made up within Fill and has to be
        // read back from the entry before the mannequin can refer to it.
        Fill(1, 100);
        ChangeMe(
            [](Saves::Player& player) { AddMannequin(player, player.storage(0).segmentinfo().segmentguidbytes()); });
    }
    static void StartEdit() {
        Services().Resolve<IVillageEditModeStarter>().StartAsync();
        ASSERT_TRUE(WaitFor(GameModeKeys::VillageEdit));
    }
    static void Save() {
        // Expects to arrive in the village. Where saving leads elsewhere, tests press the button
        // themselves.
        Press("Save");
        ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    }
    static std::int64_t Pieces() { return Services().Resolve<WalletRecord>().BlockPiece.GetTotalValue(); }
};

TEST_F(StoredAttractions, ComeBack) {
    const SegmentGuid guid = FindAttraction();
    Store(guid);
    EXPECT_TRUE(HasPlace(GainEffectType::ArchiveAttraction));
    Save();
    EXPECT_FALSE(Buildings().Has(guid));

    StartEdit();
    Open();
    const Base::SegmentPlacement place = PutBack();

    EditHistory& history = Edit().Resolve<EditHistory>();
    // Taking the attraction out and putting it down is a single step of the history: one Undo
    // leaves nothing before it, and one Redo must bring back the very same place.
    history.Undo();
    EXPECT_FALSE(history.CanMovePrev());
    history.Redo();
    Save();
    ASSERT_TRUE(Buildings().Has(guid));
    EXPECT_EQ(place, Buildings()[guid].Placement());
    // The place is compared a second time after entering anew, so that it does not merely hold in
    // the running game.
    Enter();
    EXPECT_EQ(place, Buildings()[guid].Placement());
}

TEST_F(StoredAttractions, GoBackThereWhenNothingIsSaved) {
    Fill(1, 100);
    StartEdit();
    Open();
    PutBack();
    // Fill made up the guid, so it is taken from what the edit has noted for saving.
    const SegmentGuid guid =
        Edit().Resolve<VillageEditResultStore>().PlaceArchivedSegments.front()->SegmentRecord->Guid;
    EXPECT_TRUE(FindDrawn(guid));
    // Listens until the end of the test, so an error that is logged while the edit is thrown away
    // fails it.
    const Log::Listener errors([](const LogLine& line) { EXPECT_LT(line.Kind, LogKind::Error) << line.Text; });
    LeaveWithoutSaving();
    EXPECT_FALSE(FindDrawn(guid));
}

TEST_F(StoredAttractions, StandWhereTheyWerePutAlsoWhenAllIsDoneAgain) {
    const SegmentGuid guid = FindAttraction();
    const Base::SegmentPlacement before = Buildings()[guid].Placement();
    Store(guid);
    Open();
    const Base::SegmentPlacement place = PutBack();
    // If both places were the same, the last check could not tell whether the history had led back
    // to the old place or to the new one.
    EXPECT_NE(before, place);
    EditHistory& history = Edit().Resolve<EditHistory>();
    while (history.CanMovePrev()) history.Undo();
    while (history.CanMoveNext()) history.Redo();
    Save();
    EXPECT_EQ(place, Buildings()[guid].Placement());
}

TEST_F(StoredAttractions, AreDeletedForGood) {
    const SegmentGuid guid = FindAttraction();
    const std::int64_t before = Pieces();
    Store(guid);
    Open();
    Delete();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Nothing is stored"); }));
    Close();
    EXPECT_EQ(before, Pieces()) << "Nothing is paid before the edit is saved.";
    Save();
    // Deleting one attraction costs 10 pieces, taken with the save.
    EXPECT_EQ(before - 10, Pieces());
    EXPECT_FALSE(Buildings().Has(guid));
    EXPECT_FALSE(FindDrawn(guid));
    EXPECT_EQ("", WaitForRest());
    Enter();
    EXPECT_EQ(before - 10, Pieces());
    EXPECT_FALSE(Buildings().Has(guid));
}

// The button that saves lies where the storage is closed.
TEST_F(StoredAttractions, AreNotDeletedForGoodByWhoeverTapsOn) {
    Fill(1, 100);
    StartEdit();
    Open();
    Delete();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Nothing is stored"); }));
    const std::vector<Choice> choices = FindChoices();
    // The place of the button is noted before the first tap, because that tap closes the storage
    // and the button with it.
    const auto close = std::ranges::find_if(
        choices, [](const Choice& choice) { return choice.Kind.ends_with("UIAttractionStoragePopup/Card/Close/"); });
    ASSERT_NE(choices.end(), close);
    // The taps come at the start, after 15 and after 30 frames, so the later ones hit whatever has
    // appeared in the same place. The last 40 frames leave time for their effects.
    for (const Vector2 place = close->Place; const int frames : {15, 15, 40}) {
        SyntheticInput::Tap(place);
        Rest(frames);
    }
    WaitForAnswers();
    // A save would have led out of the edit and taken 10 of the 100 pieces.
    EXPECT_EQ(GameModeKeys::VillageEdit, Modes().CurrentGameModeKey());
    EXPECT_EQ(100, Pieces());
}

// For a few frames, the editor is still there.
TEST_F(StoredAttractions, StayThereWhateverIsTappedOnTheWayHome) {
    const SegmentGuid guid = FindAttraction();
    Store(guid);
    // Taken before saving, while the button still exists, and turned into screen coordinates,
    // which is what a tap needs.
    const Vector3 undo = Services()
                             .Resolve<Camera>("UICamera")
                             .WorldToScreenPoint(Scenes::FindObject("Undo")->GetTransform().Position());
    // Save() would wait until the player is home, and the moment in question would be over.
    Fingers::Tap("Save");
    // From here the village has already given up the attraction, but the mode has not changed yet.
    // An Undo that still worked now would draw the attraction again.
    ASSERT_TRUE(StepUntil([&] { return !Buildings().Has(guid); }));
    SyntheticInput::Tap({undo.x, undo.y});
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_FALSE(FindDrawn(guid));
}

// They would be gone with it, and are worth something also when nobody stands on them.
TEST_F(StoredAttractions, LeaveTheirMannequinsToThePlayer) {
    const SegmentGuid guid = FindAttraction();
    ChangeMe([&](Saves::Player& player) { AddMannequin(player, guid.ToByteString()); });
    TakeUp(guid);
    Hand().Widget().HandleOnClickArchiveButton();
    Rest();
    // Instead of storing the attraction, the game offers the way to its mannequins, and the
    // attraction keeps its place in the village.
    Press("Go there");
    EXPECT_TRUE(WaitFor(GameModeKeys::PipoPlacementMode));
    EXPECT_TRUE(Buildings().Has(guid));
}

TEST_F(StoredAttractions, GiveBackMannequinsWhenTheyAreDeleted) {
    FillWithMannequin();
    const auto& bag = Services().Resolve<Model::MannequinBlockInventory>();
    const int before = bag.TotalCount();
    StartEdit();
    Open();
    Delete();
    Close();
    Save();
    // The mannequin that stood on the deleted attraction is back in the bag, once.
    EXPECT_EQ(before + 1, bag.TotalCount());
    ExpectLoginToAgree();
}

// The question may be about an attraction that only stands there once the edit is saved.
TEST_F(StoredAttractions, LeadToMannequinsThatHaveJustComeBack) {
    FillWithMannequin();
    StartEdit();
    Open();
    PutBack();
    const SegmentGuid guid =
        Edit().Resolve<VillageEditResultStore>().PlaceArchivedSegments.front()->SegmentRecord->Guid;
    Screen().GetComponent<VillageSegmentEditor>()->BeginEditSegment(guid, VillageSegmentEditor::Hints::Disabled);
    Hand().Widget().HandleOnClickArchiveButton();
    Rest();
    Press("Go there");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Save your changes?"); }));
    Rest();
    // Mannequins can be placed once the attraction really stands in the village, so the edit is
    // saved on the way. This save ends in the placement mode and not at home.
    Press("Save");
    ASSERT_TRUE(WaitFor(GameModeKeys::PipoPlacementMode));
    for (const char* button : {"Remove all", "Save"}) Press(button);
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    ExpectLoginToAgree();
}

TEST_F(StoredAttractions, CostNoMoreThanThePlayerHas) {
    Fill(3, 25);
    StartEdit();
    const auto& storage = Edit().Resolve<VillageEditModeArchiveAttractionRecordRepo>();
    // Each deletion costs 10 of the 25 pieces: 15 are left, then 5, and the third cannot be paid,
    // so the count stays at 1. The wallet is charged on saving, so the deletions already planned
    // have to be counted in. The refused one leaves its question open, which is why closing is
    // repeated.
    for (const int left : {2, 1, 1}) {
        Open();
        Delete();
        EXPECT_EQ(left, storage.TotalArchivedAttractionCount());
        while (Fingers::Find("Storage") && Fingers::Find("Put back")) Close();
    }
    Save();
    EXPECT_EQ(5, Pieces());
}

TEST_F(StoredAttractions, AreNoMoreThanFitIn) {
    constexpr int most = 50;
    Fill(most, 100);
    const SegmentGuid guid = FindAttraction();
    StartEdit();
    const auto& button =
        *Scenes::FindObject("UIAttractionStorageButton")->GetComponentInChildren<UIAttractionStorageButtonBehaviour>();
    const SceneObject& badge = button.GetTransform().Find("Full")->Owner();
    EXPECT_TRUE(badge.IsActiveInHierarchy());
    Screen().GetComponent<VillageSegmentEditor>()->BeginEditSegment(guid, VillageSegmentEditor::Hints::Disabled);
    Hand().Widget().HandleOnClickArchiveButton();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Your storage is full."); }));
    // The refused attraction stays in the hand and is not lost.
    ASSERT_TRUE(Hand().Segment());

    Open();
    Delete();
    Close();
    // The deletion makes room within the edit, from 50 to 49, before anything is saved. The same
    // press that was refused above now succeeds.
    EXPECT_FALSE(badge.IsActiveInHierarchy());
    Hand().Widget().HandleOnClickArchiveButton();
    ASSERT_TRUE(StepUntil([] { return !Hand().Segment(); }));
    Save();
    EXPECT_FALSE(Buildings().Has(guid));
}

TEST_F(StoredAttractions, ArriveInPages) {
    Fill(35, 100);
    StartEdit();
    Open();
    const auto& storage = Edit().Resolve<VillageEditModeArchiveAttractionRecordRepo>();
    // Needs the first page of that order to be there, since it takes the front without a check.
    const auto first = [&](AttractionStorageSortType order) {
        return storage.GetRecords(order).front()->ArchivedAttractionInfo.AttractionName;
    };
    using enum AttractionStorageSortType;
    EXPECT_EQ(30u, storage.GetRecords(ArchivedTimeMilliSec).size());
    // Newest first: the last of the 35 copies has the number 100 - 34.
    EXPECT_EQ("Mill 66", first(ArchivedTimeMilliSec));
    auto& popup =
        *Scenes::FindObject("UIAttractionStoragePopup")->GetComponentInChildren<UIAttractionStoragePopupPresenter>();
    popup.HandleOnChangedSort(static_cast<int>(AttractionName));
    // Each order loads its first page when it is first chosen, so this one is empty for a while.
    ASSERT_TRUE(StepUntil([&] { return !storage.GetRecords(AttractionName).empty(); }));
    // Names are compared as text, where "100" comes before "66".
    EXPECT_EQ("Mill 100", first(AttractionName));
    // Item 29 is the last of the 30 that are loaded; reaching it asks for the next page.
    popup.Owner().GetComponentInChildren<GridView>()->MoveToItem(29);
    ASSERT_TRUE(StepUntil([&] { return storage.GetRecords(AttractionName).size() == 35; }));
    EXPECT_EQ(35u, storage.GetRecords(ArchivedTimeMilliSec).size()) << "All orders are complete then.";
}

TEST_F(StoredAttractions, MayArriveWhenTheEditIsOver) {
    Fill(35, 100);
    StartEdit();
    Open();
    // The delay is set after the first page has arrived, so it holds back the second one.
    Post("/control/faults?path=GetArchivedSegmentList&delay=1000");
    Scenes::FindObject("UIAttractionStoragePopup")->GetComponentInChildren<GridView>()->MoveToItem(29);
    // A few frames let the request go out before the edit is left. Its answer then finds no edit
    // to belong to and must cause no errors.
    Rest(3);
    Services().Resolve<IVillageRoamingStartService>().StartAsync_MyVillage(false);
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_EQ("", WaitForRest());
}

}
