/*
 * Calls the building requests of the server directly, without the game, and checks which ones it
 * accepts and what they leave behind. The fixture keeps a copy of the village as it last was.
 * ExpectRefused enters again and compares the whole village with that copy, so a test has to call
 * Remember after each accepted change and before it expects a refusal. Requests are often reused
 * and extended from one call to the next, so their earlier contents still count.
 */
#include "Protocol/Codecs.h"
#include "Saves.pb.h"
#include "Server/Tests/ServerTest.h"
#include "Services/CommunityService.pb.h"
#include "Services/UserService.pb.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

using namespace Protocol;

// In a village that stands already.
class Buildings : public ServerTest {
protected:
    // The player is created by its member initializer before this body runs, so it can already
    // enter the village here.
    Buildings() { Remember(); }

    // The building must exist, as the result is used without a check. It points into the
    // remembered village, which Remember overwrites, so tests that need it for longer take a copy.
    const ProtoSegment& Find(const std::string& buildingKey) const {
        return *std::ranges::find(village.segments(), buildingKey, &ProtoSegment::buildingkey);
    }
    void Remember() { village = player.Enter().villagedetailinfo(); }
    void ExpectRefused(const std::string& why) {
        // The error is read before Enter makes the next call.
        EXPECT_EQ("SVR_ERROR_10009_INVALID_PARAMETER", player.Error) << why;
        const auto now = player.Enter();
        // Comparing the serialized bytes covers every field, so a refused request may not leave
        // even a partial change.
        EXPECT_EQ(village.SerializeAsString(), now.villagedetailinfo().SerializeAsString()) << why;
    }
    // Adds one move to the edit and keeps those already in it. A single request can thus move
    // several buildings at once.
    static void Put(ProtoUpdateSegmentPlacementReq& edit, const ProtoSegment& building, int x, int z, int turns = 0) {
        ProtoSegmentPosBundle& place = *edit.add_currsegmentpositions();
        place.set_segmentguidbytes(building.segmentguidbytes());
        place.mutable_chunkmin()->set_x(x);
        place.mutable_chunkmin()->set_z(z);
        place.set_rotationcw(turns);
    }

    TestPlayer player = NewPlayer();
    ProtoVillageDetail village;
};

TEST_F(Buildings, AreRefusedWhereTheyCannotStand) {
    struct Case {
        const char* Why;
        const char* Building;
        int X, Z;
    };
    for (const Case& site :
         {Case{"The home stands there.", "rCottage", 51, 8}, Case{"It would leave the cell.", "rCottage", 95, 95},
          Case{"The land is wild.", "rCottage", 40, 4}, Case{"It would reach wild land.", "rCottage", 57, 23},
          Case{"There is a fountain already.", "pCoinFountain", 52, 20}}) {
        player.Call(Rpcs::BuildSegment, SiteFor(site.Building, site.X, site.Z));
        // Every case is refused, so the village stays as it was and need not be remembered again
        // in between.
        ExpectRefused(site.Why);
    }
}

TEST_F(Buildings, AreBuiltFiveAtATime) {
    const auto begun = std::ranges::count(village.segments(), Constructing, &ProtoSegment::state);
    ProtoBuildAttractionReq site;
    // At step i there are already i sites. If the village starts with 1, the steps 1 to 4 bring it
    // to five, and step 5 tries the sixth.
    for (int i = static_cast<int>(begun); i <= 5; ++i) {
        // Remembered before each attempt, so the last comparison is made with the village that has
        // five sites.
        Remember();
        *site.mutable_buildsegmentreq() = SiteFor("aAttraction1x1", 52 + i);
        player.Call(Rpcs::BuildAttraction, site);
        if (i < 5) ASSERT_EQ("", player.Error) << i;
    }
    ExpectRefused("It would be the sixth.");
}

TEST_F(Buildings, ChangePlaces) {
    const ProtoSegment bakery = Find("sBakery"), florist = Find("sFlorist");
    ProtoUpdateSegmentPlacementReq edit;
    Put(edit, bakery, florist.chunkmin().x(), florist.chunkmin().z());
    player.Call(Rpcs::UpdateSegmentPlacement, edit);
    ExpectRefused("The florist is still there.");
    // Joins the refused move of the bakery in the same request. Together they swap places, so
    // neither stands in the other's way.
    Put(edit, florist, bakery.chunkmin().x(), bakery.chunkmin().z());
    player.Call(Rpcs::UpdateSegmentPlacement, edit);
    EXPECT_EQ("", player.Error);
    Remember();
    EXPECT_EQ(florist.chunkmin().x(), Find("sBakery").chunkmin().x());
}

TEST_F(Buildings, TakeOtherLandOnceTheyAreTurned) {
    const ProtoSegment railway = Find("aAttraction6x2");
    ProtoUpdateSegmentPlacementReq across, along;
    // One turn swaps the two sides of the 6x2 plot, so its long side runs in the direction where
    // only four chunks are free.
    Put(along, railway, 52, 20, 1);
    player.Call(Rpcs::UpdateSegmentPlacement, along);
    ExpectRefused("It is six chunks long, and there are four.");
    // Two turns bring the sides back to where they were, and the same corner is accepted.
    Put(across, railway, 52, 20, 2);
    player.Call(Rpcs::UpdateSegmentPlacement, across);
    EXPECT_EQ("", player.Error);
}

// In one edit, players can store an attraction and then delete it from the storage.
TEST_F(Buildings, AreDeletedWhileTheyStand) {
    const std::string windmill = Find("aAttraction2x2").segmentguidbytes();
    ProtoUpdateSegmentPlacementReq edit;
    // The attraction is removed straight from its place, without being stored beforehand.
    edit.add_removesegmentguidbytes(windmill);
    const auto deleted = player.Call(Rpcs::UpdateSegmentPlacement, edit);
    // Deleting it costs 10, which is reported as consumed.
    EXPECT_EQ(10, deleted.itemupdateresult().currencyupdateresult(0).updateresult().consumeamount());
    Remember();
    for (const ProtoSegment& segment : village.segments()) EXPECT_NE(windmill, segment.segmentguidbytes());
    // The attraction is really gone and has not just been moved to the storage.
    EXPECT_EQ(0, player.Call(Rpcs::GetNumberOfArchivedAttractions).numberofarchivedattractions());

    // Replaces the only entry of the request, so this time it asks for nothing but the cottage.
    edit.set_removesegmentguidbytes(0, Find("rCottage").segmentguidbytes());
    player.Call(Rpcs::UpdateSegmentPlacement, edit);
    ExpectRefused("Only attractions can go.");
}

TEST_F(Buildings, LeaveNoWishesBehind) {
    TestPlayer friendly = NewPlayer();
    friendly.Enter();
    ProtoGetSendingGiftAvailableAttractionsReq wishes;
    // The friend asks for the wishes in the village of the first player, whose mid is the owner's.
    wishes.set_targetmid(village.base().ownermid());
    const std::string railway = Find("aAttraction6x2").segmentguidbytes();
    EXPECT_THAT(friendly.Call(Rpcs::GetSendingGiftAvailableAttractions, wishes).segmentguidbyteslist(),
                testing::ElementsAre(railway));
    ProtoSendSpecialBlockGiftReq gift;
    gift.set_segmentguidbytes(railway);
    gift.set_blockkey(233);
    friendly.Call(Rpcs::SendSpecialBlockGift, gift);
    ASSERT_EQ("", friendly.Error);

    // Counted after the gift was sent, so the one additional mail at the end comes from removing
    // the attraction.
    const int mails = player.Call(Rpcs::GetMailList).mails_size();
    ProtoUpdateSegmentPlacementReq edit;
    edit.add_removesegmentguidbytes(railway);
    player.Call(Rpcs::UpdateSegmentPlacement, edit);
    EXPECT_TRUE(friendly.Call(Rpcs::GetSendingGiftAvailableAttractions, wishes).segmentguidbyteslist().empty());
    EXPECT_EQ(mails + 1, player.Call(Rpcs::GetMailList).mails_size()) << "The gift is left over.";
}

// The first bakery brings a Pipo and its blocks, and the second one opens without being built by hand.
TEST_F(Buildings, AreLearnedOnce) {
    // Without unlocked blocks, the first bakery still has some to teach.
    ChangePlayer(village.base().ownermid(), [](Saves::Player& me) {
        me.mutable_world()->mutable_simpleuserinfo()->set_homelevel(4);
        me.clear_unlockedblocks();
    });
    std::vector<std::string> sites;
    for (const int x : {52, 54}) {
        sites.push_back(player.Call(Rpcs::BuildSegment, SiteFor("sBakery", x)).segment().segmentguidbytes());
    }
    ProtoActivateBuildingReq opening;
    opening.set_segmentguidbytes(sites[1]);
    // Opening the second bakery directly fails until the first has been built by hand. The same
    // request succeeds further down.
    player.Call(Rpcs::ActivateBuilding, opening);
    EXPECT_NE("", player.Error) << "Nobody has learned that yet.";

    ProtoStepClearBlockEditTutorialReq step;
    step.set_segmentguidbytes(sites[0]);
    // Goes straight to the last step, which completes the lesson and pays for it.
    step.set_step(mostSteps);
    const auto learned = player.Call(Rpcs::StepClearBlockEditTutorial, step);
    ASSERT_EQ(1, learned.itemupdateresult().perkpipoaddresults_size());
    EXPECT_EQ(2, learned.itemupdateresult().perkpipoaddresults(0).perkpipokey());
    EXPECT_FALSE(learned.unlockedblockkeylist().empty());
    // The new blocks are listed once at the top of the answer, and must not be repeated in the
    // update of the items.
    EXPECT_TRUE(learned.itemupdateresult().unlockedblockkeylist().empty()) << "They would be shown twice.";

    step.set_segmentguidbytes(sites[1]);
    player.Call(Rpcs::StepClearBlockEditTutorial, step);
    EXPECT_NE("", player.Error) << "It would be paid twice.";
    const auto opened = player.Call(Rpcs::ActivateBuilding, opening);
    EXPECT_EQ(Running, opened.segment().state());
    // The second bakery opens without another Pipo, as the first one already brought it.
    EXPECT_TRUE(opened.itemupdateresult().perkpipoaddresults().empty());
}

// While the home grows, it must not be opened and paid for like a new building.
TEST_F(Buildings, AreNotOpenedTwice) {
    player.Call(Rpcs::StartWorkPlayerHomeLevelUp);
    // The state of the home has just changed, so the village is remembered again before the
    // refusal is compared with it.
    Remember();
    // A growing home has the same state as a new building site, so the state alone cannot tell
    // them apart.
    ASSERT_EQ(Constructing, Find("Home").state());
    ProtoStepClearBlockEditTutorialReq step;
    step.set_segmentguidbytes(Find("Home").segmentguidbytes());
    step.set_step(mostSteps);
    player.Call(Rpcs::StepClearBlockEditTutorial, step);
    ExpectRefused("A robot is at work there.");
}

// While a blueprint is built, any block can stand there for nothing.
TEST_F(Buildings, GiveNothingBackForBlocksOfABlueprint) {
    ProtoBuyBlueprintItemFromPresetReq purchase;
    purchase.set_blueprintpresetkey("Windmill");
    ProtoBuildAttractionReq site;
    site.set_blueprintitemguidbytes(
        player.Call(Rpcs::BuyBlueprintItemFromPreset, purchase).blueprintitem().itemguidbytes());
    *site.mutable_buildsegmentreq() = SiteFor("aAttraction2x2");
    ProtoTemporarySaveAttractionBuildBlockInfoReq draft;
    draft.set_segmentguidbytes(player.Call(Rpcs::BuildAttraction, site).buildsegmentres().segment().segmentguidbytes());
    // The draft itself is accepted with a thousand blocks. Only finishing the building with them
    // must be refused.
    for (int i = 0; i < 1000; ++i) draft.mutable_structure()->add_blocks()->set_key(1);
    player.Call(Rpcs::TemporarySaveAttractionBuildBlockInfo, draft);
    ASSERT_EQ("", player.Error);

    // Taken after the site and its draft exist, so the comparison sees only what the ending would
    // change.
    Remember();
    ProtoActivateOriginalAttractionBuildingReq ending;
    ending.set_segmentguidbytes(draft.segmentguidbytes());
    ending.mutable_attractionname()->set_name("Tower");
    player.Call(Rpcs::ActivateOriginalAttractionBuilding, ending);
    ExpectRefused("A thousand blocks would be paid back.");
    ProtoGetAttractionInfoReq made;
    made.set_segmentguidbytes(draft.segmentguidbytes());
    const auto info = player.Call(Rpcs::GetAttractionInfo, made);
    // After the refusal, the building still counts as made from the bought preset, with no player
    // named as its maker.
    EXPECT_FALSE(info.has_originmakeruserinfo());
    EXPECT_EQ(BlueprintSourceVeskAcademy, info.blueprintsource()) << "It is none of the player's own.";
}

TEST_F(Buildings, KeepTheirBlocksOnThePlot) {
    constexpr const char* outside = "SVR_ERROR_52501_INVALID_BLOCK_POSITION";
    ProtoBuildAttractionReq site;
    *site.mutable_buildsegmentreq() = SiteFor("aAttraction1x1");
    const std::string guid = player.Call(Rpcs::BuildAttraction, site).buildsegmentres().segment().segmentguidbytes();
    ProtoTemporarySaveAttractionBuildBlockInfoReq draft;
    draft.set_segmentguidbytes(guid);
    // A reference into the draft: each case moves this one block and sends the same draft again.
    Block& block = *draft.mutable_structure()->add_blocks();
    block.set_key(1);
    // In half metres.
    for (const auto& [x, z, y, error] :
         {std::tuple{24, 24, 200, ""}, {25, 0, 0, outside}, {0, -1, 0, outside}, {0, 0, 201, outside}}) {
        // On a 1x1 plot, x and z run from 0 to 24 and y from 0 to 200. The first case sits on the
        // limits, and the others go one step beyond them.
        block.mutable_pos()->set_x(x);
        block.mutable_pos()->set_z(z);
        block.mutable_pos()->set_y(y);
        player.Call(Rpcs::TemporarySaveAttractionBuildBlockInfo, draft);
        EXPECT_EQ(error, player.Error) << x << " " << z << " " << y;
    }

    ProtoActivateOriginalAttractionBuildingReq ending;
    ending.set_segmentguidbytes(guid);
    ending.mutable_attractionname()->set_name("Tower");
    // The same block at height 201, this time packed into the bytes of a blueprint step, so the
    // server has to decode it before it can check the position.
    const StructureModel tower({BlockNode(BlockKey(1), BlockCoord3(0, 0, 201))});
    ending.mutable_blueprint()->add_steps()->set_stepblockbytes(StructureCodec::EncodeToLZ4(tower));
    player.Call(Rpcs::ActivateOriginalAttractionBuilding, ending);
    EXPECT_EQ(outside, player.Error);

    ProtoStartRenovateAttractionSegmentReq start;
    start.set_segmentguidbytes(Find("aAttraction2x2").segmentguidbytes());
    // A renovation has to be started before it can be completed.
    player.Call(Rpcs::StartRenovateAttractionSegment, start);
    ProtoCompleteRenovateAttractionSegmentReq renovated;
    renovated.set_segmentguidbytes(start.segmentguidbytes());
    renovated.mutable_newattractionname()->set_name("Tower");
    *renovated.mutable_structure() = draft.structure();
    // The draft still holds the last case of the loop, a block at height 201, so its structure is
    // refused here as well.
    player.Call(Rpcs::CompleteRenovateAttractionSegment, renovated);
    EXPECT_EQ(outside, player.Error);
    // With the structure gone, only the blueprint can be the reason for the next refusal.
    renovated.clear_structure();
    *renovated.mutable_blueprint() = ending.blueprint();
    player.Call(Rpcs::CompleteRenovateAttractionSegment, renovated);
    EXPECT_NE("", player.Error) << "Others would build it there.";
}

}
