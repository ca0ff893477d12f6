/*
 * Tests visits to another player's village: giving blocks, looking at buildings, meeting the
 * owner, and what happens when he is gone. A second player, the owner, talks to the server
 * directly while the game under test is the guest, so a test can act on both sides and compare.
 * SetUp brings the guest into the village, and each test starts there. Services are asked for
 * through Get(), and requests or changes of mode are waited for by stepping the game until a
 * condition holds.
 */
#include "Features/Profiles/Visits/Owner/SomeoneVillageOwnerMypoInteractionBehaviour.h"
#include "Features/Profiles/Visits/SomeoneVillageBuildingRouter.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Roaming/Visits/ImmediatelyVillageVisitService.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/GiftRecords.h"
#include "Network/Requests/ISender.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WalkTest.h"

namespace Nimb::Server {

using namespace Protocol;

using VisitsOnTheServer = ServerTest;

TEST_F(VisitsOnTheServer, EndWellWhenTheHostLeavesForGoodMeanwhile) {
    TestPlayer guest = NewPlayer(), host = NewPlayer();
    guest.Enter();
    host.Enter();
    // The host quits after both have entered, so the guest asks for somebody the server did know.
    host.Call(Rpcs::QuitGameAccount);
    ProtoVisitHomeReq visit;
    visit.set_mid(host.Mid());
    guest.Call(Rpcs::VisitHome, visit);
    EXPECT_EQ("SVR_ERROR_53303_ALREADY_VISITED_HOME", guest.Error) << "Games take this one without a word.";
    ProtoGetSendingGiftAvailableAttractionsReq wishes;
    wishes.set_targetmid(host.Mid());
    // The second request has to be answered as well, with gifts left to send.
    EXPECT_LT(0, guest.Call(Rpcs::GetSendingGiftAvailableAttractions, wishes).dailyremainsendinggiftavailablecount());
}

// What players find in the villages of others.
class Visits : public WalkTest {
protected:
    // The key of the block that the gift tests give and count.
    static constexpr int track = 233;

    void SetUp() override {
        // The owner enters first, because the visit needs his Mid from this answer. It is kept,
        // and Railway() searches it later.
        village = owner.Enter().villagedetailinfo();
        WalkTest::SetUp();
        // The world is taken from the guest's own village.
        Get<IImmediatelyVillageVisitService>().CheckAndGoAsync(
            Mid(village.base().ownermid()), Get<Model::VillageRecord>().CellAddress().WorldId, {}, ResetUI::Yes);
        ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::SomeoneVillage); }));
        // Nothing takes a tap before the houses are there.
        ASSERT_EQ("", WaitForRest());
    }
    // Only when the server has told what is missing can anything be given.
    void OpenGifts() const {
        Get<ISomeoneVillageBuildingRouter>().RouteAsync(Railway());
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Give"); }));
        // Only a task, which cannot finish while the test stands still, so it is polled between
        // steps.
        const auto answered = Get<Network::ISender>().WaitCompleteAllAsync({});
        ASSERT_TRUE(StepUntil([&] { return answered.IsCompleted(); }));
        Rest();
    }
    SegmentGuid Railway() const {
        // Searches the owner's answer from SetUp, not the records of the game. The first match
        // counts, and without one the result is a default guid.
        for (const ProtoSegment& segment : village.segments()) {
            if (segment.buildingkey() == "aAttraction6x2")
                return SegmentGuid::FromByteString(segment.segmentguidbytes());
        }
        return {};
    }

    TestPlayer owner = NewPlayer();
    ProtoVillageDetail village;
};

TEST_F(Visits, BringTracksForARailwayThatLacksThem) {
    OpenGifts();
    // Only the first tap counts.
    Fingers::Tap("Give");
    // No frame is run between the two taps, so the second comes before the game can have reacted
    // to the first.
    Fingers::Tap("Give");
    EXPECT_TRUE(StepUntil([] { return Get<Model::SpecialBlockInventory>()[BlockKey(track)] == 3; }));
    Rest();
    // Looks once more after a rest. If the second tap had counted too, only later, the number
    // would now be 2.
    EXPECT_EQ(3, Get<Model::SpecialBlockInventory>()[BlockKey(track)]);
    EXPECT_EQ(4, Get<Model::SendSpecialBlockGiftAvailableRecord>().DailyRemainSendingGiftAvailableCount);
    // The owner's side of the same gift: one attraction has something waiting.
    EXPECT_EQ(1, owner.Call(Rpcs::GetGiftStackedAttractionInfos).segmentguidbyteslist_size());

    // Others fill what is missing before the player's next gift arrives.
    TestPlayer friendly = NewPlayer();
    friendly.Enter();
    ProtoSendSpecialBlockGiftReq gift;
    gift.set_segmentguidbytes(Railway().ToByteString());
    gift.set_blockkey(track);
    // Together with the player's own, these make three tracks, and the railway lacks no more. The
    // open panel has not been told.
    for (int i = 0; i < 2; ++i) friendly.Call(Rpcs::SendSpecialBlockGift, gift);
    ASSERT_EQ("", friendly.Error);
    Fingers::Tap("Give");
    Rest();
    EXPECT_EQ(3, Get<Model::SpecialBlockInventory>()[BlockKey(track)]) << "Nobody has got this one.";
}

TEST_F(Visits, BringGiftsAgainWhenTheDayChanges) {
    // A reference into the record of the game, so the assignments below change what the game
    // believes without asking the server.
    int& left = Get<Model::SendSpecialBlockGiftAvailableRecord>().DailyRemainSendingGiftAvailableCount;
    const auto count = [] { return Get<Model::SpecialBlockInventory>()[BlockKey(track)]; };
    const int before = count();
    left = 0;
    Get<ISomeoneVillageBuildingRouter>().RouteAsync(Railway());
    // With none left, the first tap must give nothing; then the count is set to 5 while the panel
    // stays open, and the next tap gives one. Starting from 4 blocks, the inventory is 4 after the
    // first round and 3 after the second.
    for (const int gifts : {0, 1}) {
        Touch("Give");
        EXPECT_TRUE(StepUntil([&] { return count() == before - gifts; })) << gifts;
        Rest();
        left = 5;
        Rest();
    }
}

TEST_F(Visits, ShowWhatTheOwnerHasBuilt) {
    Touch("Attractions");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Newest"); }));
    // Raises the event of a tapped bubble directly, so the railway is chosen without searching for
    // it on the screen.
    Get<Model::GameEventBus>().OnClickBlueprintBubble.Invoke(Railway());
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Changed"); }));
    Touch("Newest");
    Touch("Largest");
    EXPECT_TRUE(Fingers::Find("Changed")) << "The order does not matter to the one that is chosen.";
    // Opens the list, and closes it.
    for (const char* order : {"Largest", "Largest"}) Touch(order);
    // This order is only named in the open list, so its absence shows that the list is closed.
    EXPECT_FALSE(Fingers::Find("Most blocks"));
    // The first touch opens the list and the second picks from it. Afterwards only the chosen
    // order may still be seen.
    for (const char* order : {"Largest", "Newest"}) Touch(order);
    EXPECT_TRUE(Fingers::Find("Newest"));
    EXPECT_FALSE(Fingers::Find("Largest"));
    SyntheticInput::Strike(Key::Escape);
    EXPECT_EQ("", WaitForRest());
}

TEST_F(Visits, OpenNoBuildingOnceThePlayerHasLeft) {
    // Delays the answer about the building, so that it is still on its way while the player
    // leaves.
    Post("/control/faults?path=GetAttractionInfo&delay=300");
    SyntheticInput::Strike(Key::Escape);
    Step(3);
    Get<ISomeoneVillageBuildingRouter>().RouteAsync(Railway());
    ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MyVillage); }));
    // Waits for the late answer before looking, or the test could end before it had a chance to
    // open anything.
    const auto answered = Get<Network::ISender>().WaitCompleteAllAsync({});
    ASSERT_TRUE(StepUntil([&] { return answered.IsCompleted(); }));
    EXPECT_EQ("", WaitForRest());
    // One panel is there anyway; a building that opened after all would make it two.
    EXPECT_EQ(1, Get<Framework::PanelStack>().Count());
}

TEST_F(Visits, MeetTheOwner) {
    PipoCharacterController* pipo = StartToWalk(GameModeKeys::PipoControlSomeoneVillage);
    ASSERT_TRUE(pipo);
    // Searched anew at each call and null until the owner has appeared, so it serves both as the
    // condition and to reach him.
    const auto find = [] {
        return Services()
            .Resolve<Transform>("WorldRoaming")
            .Owner()
            .GetComponentInChildren<SomeoneVillageOwnerMypoInteractionBehaviour>();
    };
    ASSERT_TRUE(StepUntil([&] { return find(); }));
    Rest();
    // Starts the meeting directly, without walking up to him.
    find()->OnInteraction(*pipo);
    EXPECT_TRUE(StepUntil([&] { return Fingers::Find(owner.Enter().simpleuserinfo().name()); }));
}

TEST_F(Visits, ShowTheVillageFromAboveRightAfterAWalk) {
    // Measured before the walk, which brings in a camera of its own. Afterwards the distance has
    // to be the same to within 1.
    const float distance = Get<CameraArm>().CameraDistance();
    ASSERT_TRUE(StartToWalk(GameModeKeys::PipoControlSomeoneVillage));
    GoBack();
    ASSERT_TRUE(StepUntil([] { return Get<GameModeManager>().CurrentGameModeKey() == GameModeKeys::SomeoneVillage; }));
    EXPECT_NEAR(distance, Get<CameraArm>().CameraDistance(), 1);
    EXPECT_EQ("", WaitForRest());
}

TEST_F(Visits, LeadHomeWhenTheOwnerHasLeftForGood) {
    // Must be asked before he quits, as the name is needed to touch him afterwards.
    const std::string name = owner.Enter().simpleuserinfo().name();
    owner.Call(Rpcs::QuitGameAccount);
    Touch(name.c_str());
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("This player has left."); }));
    // The guest can still walk around in the village and go home from it, though its owner is
    // gone.
    ASSERT_TRUE(StartToWalk(GameModeKeys::PipoControlSomeoneVillage));
    EXPECT_EQ("", GoHome());
    // Somebody may leave after the game has heard that he can be visited.
    Get<ImmediatelyVillageVisitService>().GoAsync(Mid(owner.Mid()), WorldId(1), {}, ResetUI::No);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("You cannot visit this village."); }));
    EXPECT_EQ("", WaitForRest());
}

}
