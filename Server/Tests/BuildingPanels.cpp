/*
 * Opens the panels of buildings in the whole game and follows what their buttons do to the
 * records, the pins and the landmark. Open routes to a building by its guid, and Tap presses
 * captions once they can be touched. LogIn serves both as set-up and as a step within tests:
 * entering again shows whether a change was really kept, and it loads what ChangePlayer wrote into
 * the save. Buildings() and Railway() look their records up at every call, so tests need not carry
 * a reference across a login.
 */
#include "Data/Preferences/NewMarks.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Engine/Rendering/Renderer.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Openers/Buildings.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

class PanelsOfBuildings : public WholeGameTest {
protected:
    void SetUp() override { LogIn(); }
    static void LogIn() {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<Nimb::Game::InterruptionManager>().AnyReserved(); }));
    }
    static const Model::SegmentRecordSet& Buildings() {
        return Services().Resolve<Model::VillageRecord>().SegmentRecordSet;
    }
    static Model::SegmentRecord& Railway() { return Buildings().First(BuildingKey("aAttraction6x2")); }
    // Blocks count as lacking for as long as the table still finds a replacement block in the
    // structure.
    static bool LacksBlocks(const Model::SegmentRecord& segment) {
        return Services().Resolve<Data::ReplacementBlockTable>().HasAltBlock(segment.Structure);
    }
    static void Open(const Model::SegmentRecord& segment) {
        Services().Resolve<Nimb::Game::IMyVillageBuildingRouter>().RouteAsync(segment.Guid);
    }
    // Waits first until the button exists and then until it can be touched. The two frames
    // afterwards give the game time to react before the test goes on.
    static void Tap(const char* button) {
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(button); })) << button;
        WaitToTouch(button);
        Fingers::Tap(button);
        FrameLoop::Run(0.02f);
        FrameLoop::Run(0.02f);
    }
};

TEST_F(PanelsOfBuildings, FillAnAttractionWhichBecomesTheLandmark) {
    constexpr BlockKey track(233);
    int requests = 0;
    // Counts the fill transactions, so that three taps can be told apart from three requests.
    const Subscription filled = Services().Resolve<Model::TransactionNotifier>().Subscribe(
        Model::TransactionType::FillSpecialBlockToAttraction, [&](const auto&) { ++requests; });
    Open(Railway());
    // Each tap fills one of the three missing tracks, but only within the panel: the inventory
    // still holds 4 afterwards.
    for (int i = 0; i < 3; ++i) Tap("Fill");
    ASSERT_TRUE(Fingers::Find("Complete"));
    EXPECT_EQ(4, Services().Resolve<Model::SpecialBlockInventory>()[track]) << "Nothing is sent yet.";
    // Closing the panel is what sends the filled blocks, all three in a single request.
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return !Fingers::Find("Complete"); }));
    // At once, while the blocks are on their way.
    Open(Railway());
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Complete"); }));
    EXPECT_EQ(1, requests);
    // 4 tracks less the 3 that were filled leave 1.
    EXPECT_EQ(1, Services().Resolve<Model::SpecialBlockInventory>()[track]);
    EXPECT_FALSE(LacksBlocks(Railway()));

    // After entering again, the filled blocks must still be there, not just in the records that
    // the panel changed.
    LogIn();
    EXPECT_FALSE(LacksBlocks(Railway()));
    // Read after the login and before the ribbon is cut, so that the difference is the reward for
    // completing the attraction.
    const GreenEssence before = Services().Resolve<Model::WalletRecord>().GreenEssence.Total();
    Open(Railway());
    Tap("Complete");
    Tap("Cut the ribbon!");
    Tap("Skip");
    Tap("Landmark");
    EXPECT_GT(Services().Resolve<Model::WalletRecord>().GreenEssence.Total(), before);
    EXPECT_TRUE(StepUntil([] { return Buildings().Signature()->Guid == Railway().Guid; }));

    // The choice of landmark must outlast a login too. Choosing the same one again only brings up
    // a message.
    LogIn();
    EXPECT_EQ(Buildings().Signature()->Guid, Railway().Guid);
    Open(Railway());
    Tap("Landmark");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("This is your landmark already."); }));
}

TEST_F(PanelsOfBuildings, AreThereForEachKindOfBuilding) {
    for (const auto& [building, shown] : {std::pair("sBakery", "Team level"), {"pCoinFountain", "Build homes"}}) {
        Open(Buildings().First(BuildingKey(building)));
        EXPECT_TRUE(StepUntil([=] { return Fingers::Find(shown); })) << building;
    }
}

TEST_F(PanelsOfBuildings, CloseAtATapOnTheLandBesideThem) {
    const auto& panels = Services().Resolve<Framework::PanelStack>();
    for (const char* building : {"sBakery", "pCoinFountain"}) {
        Open(Buildings().First(BuildingKey(building)));
        // One panel stays in the stack even when no building is open, so more than one means open
        // and exactly one means closed again.
        ASSERT_TRUE(StepUntil([&] { return panels.Count() > 1; })) << building;
        Rest();
        SyntheticInput::Tap({60, 60});
        EXPECT_TRUE(StepUntil([&] { return panels.Count() == 1; })) << building;
        // Lets the closing panel settle before the next building is opened.
        Rest();
    }
}

// Of the three tracks that are missing, a friend has sent one.
TEST_F(PanelsOfBuildings, TakeTheBlocksThatFriendsHaveSent) {
    // This changes the saved player and not the running game, so the login below has to follow
    // before the gift can appear.
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [](Saves::Player& player) {
        player.mutable_missingblocks(0)->mutable_kinds(0)->set_giftblockcount(1);
    });
    LogIn();
    ASSERT_TRUE(StepUntil([] { return FindPin("ReceiveSpecialBlockGift"); }));
    FindPin("ReceiveSpecialBlockGift")->OnClick.Invoke();
    Tap("Receive gifts");
    // This condition does work of its own: on each pass it taps away a popup if there is one, runs
    // five frames and then looks for the count. With 3 of 40 tracks missing, one gift makes it 38.
    EXPECT_TRUE(StepUntil([] {
        // The gift is shown first.
        if (Services().Resolve<Framework::PopupStack>().Count() > 0) SyntheticInput::Tap({50, 50});
        for (int i = 0; i < 5; ++i) FrameLoop::Run(0.02f);
        return Fingers::Find("38/40");
    }));
    EXPECT_TRUE(StepUntil([] { return !FindPin("ReceiveSpecialBlockGift"); }));
}

// Once to its end, and once only until the game ends.
TEST_F(PanelsOfBuildings, GiveWayToAFilmThatLeavesNothingBehind) {
    const auto celebrate = [] {
        const auto& feelings = Services().Resolve<Transform>("SimpleInteractionPinRoot");
        // Looked up on each call, so the second celebration gets the record as it is by then.
        const auto railway = Buildings().TryGet(Railway().Guid);
        Services().Resolve<Nimb::Game::IAttractionBuildCompleteFlow>().StartAsync(railway, true, {}, false);
        Tap("Cut the ribbon!");
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Built!"); }));
        EXPECT_GT(feelings.ChildCount(), 0) << "It leaves nobody in the crowd cold.";
    };
    const auto isAtRest = [] { return Nimb::Game::FindLeftovers(Services()).empty(); };
    celebrate();
    // The film is still running here, which also proves that the search for leftovers notices it.
    EXPECT_FALSE(isAtRest());
    EXPECT_TRUE(StepUntil(isAtRest)) << Nimb::Game::FindLeftovers(Services());
    // The second film is broken off by a login instead of playing to its end, and must be cleared
    // away just the same.
    celebrate();
    LogIn();
    EXPECT_TRUE(StepUntil(isAtRest)) << Nimb::Game::FindLeftovers(Services());
}

TEST_F(PanelsOfBuildings, RevealNoAttractionBeforeItsRibbonIsCut) {
    const char* button = "Cut the ribbon!";
    Services().Resolve<Nimb::Game::IAttractionBuildCompleteFlow>().StartAsync(Buildings().TryGet(Railway().Guid), true,
                                                                              {}, false);
    ASSERT_TRUE(StepUntil([=] { return Fingers::Find(button); }));
    const auto* image = Scenes::FindObject("AfterImage")->GetComponentInChildren<MeshRenderer>();
    // A queue at or beyond the transparent one means that the image is drawn see-through, so the
    // attraction is not given away.
    EXPECT_GE(image->SharedMaterial()->RenderQueue(), TransparentQueue) << "Only a hint of the attraction is there.";
    Tap(button);
    Tap("Skip");
    EXPECT_TRUE(StepUntil([] { return Nimb::Game::FindLeftovers(Services()).empty(); }));
}

TEST_F(PanelsOfBuildings, TellWhatTheTownSquareDoes) {
    const BuildingKey square("pTownSquare");
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [&](Saves::Player& player) {
        Protocol::ProtoSegment& segment = *player.mutable_world()->mutable_villagedetailinfo()->add_segments();
        // Copies the first building to get a complete segment, and then overwrites whatever makes
        // it a town square.
        segment = player.world().villagedetailinfo().segments(0);
        segment.set_buildingkey(square.ToString());
        segment.set_usetype(Protocol::Special);
        // The copy needs a guid of its own, or two buildings in the village would share one.
        segment.set_segmentguidbytes(SegmentGuid(Guid::New()).ToByteString());
        segment.mutable_chunksize()->set_width(3);
        segment.mutable_chunksize()->set_length(3);
        segment.mutable_chunkmin()->set_x(52);
        segment.mutable_chunkmin()->set_z(20);
        // The old list is cleared first, so the player owns exactly the Pipos 1, 5 and 6.
        player.mutable_pipos()->clear_perkpipolist();
        for (const int key : {1, 5, 6}) {
            Protocol::ProtoPerkPipo& pipo = *player.mutable_pipos()->add_perkpipolist();
            pipo.set_perkpipokey(key);
            pipo.set_pipolevel(1);
        }
    });
    // Added before the login, so the mark has to survive it for the pin to show up.
    Services().Resolve<Data::INewVillageBuffRegistry>().Add({square, VillageBuffKey(1)});
    LogIn();
    ASSERT_TRUE(StepUntil([] { return FindPin("NewVillageBuff"); }));
    FindPin("NewVillageBuff")->OnClick.Invoke();
    Tap("Swift robots");
    EXPECT_TRUE(StepUntil([] { return !Fingers::Find("Swift robots"); }));
    // Looking at the news must use up the mark, or the pin would come back.
    EXPECT_FALSE(Services().Resolve<Data::INewVillageBuffRegistry>().Any());
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("3/4"); }));
    Open(*Buildings().TryGetFirst(square));
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("+5"); }));
}

}
