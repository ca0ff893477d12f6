/*
 * Plays the game through the server's calls and checks what they change. The fixture logs a player
 * in and keeps the answer in world; a test then makes calls, moves the clock with Wait where time
 * matters, and enters again to see what was really saved. Find, FindByGuid and Amount read only
 * that kept answer, so they show the state of the last login. A refused call leaves its code in
 * the Error of the TestPlayer. Some tests add a second player, start a server with empty land, or
 * change saved data directly.
 */
#include <algorithm>

#include "Base/Geometry/CellAddress.h"
#include "Base/Types/TimeParsing.h"
#include "Data/Preferences/Sqlite.h"
#include "Engine/Core/ResourceFiles.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"
#include "Protocol/Codecs.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Players/Robots.h"
#include "Server/Tests/ServerTest.h"
#include "Services/CommunityService.pb.h"
#include "Services/UserService.pb.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

using namespace Protocol;

// Each test does something, and then looks at what a fresh login tells.
class Actions : public ServerTest {
protected:
    Actions() : player(NewPlayer()), world(player.Enter()) {}

    // Reads from the last login, not from the server. The currency has to be among those that
    // world lists, as the result is used without a check.
    std::int64_t Amount(ProtoCurrencyType type) const {
        return std::ranges::find(world.currencyinfos(), type, &ProtoCurrencyInfo::currencytype)->totalamount();
    }
    // Gives the first segment with this key, which must exist. The reference points into world and
    // ends with the next EnterAgain, so copy what is needed later.
    const ProtoSegment& Find(const std::string& buildingKey) const {
        return *std::ranges::find(world.villagedetailinfo().segments(), buildingKey, &ProtoSegment::buildingkey);
    }
    // For segments that may be missing: it returns null then. The pointer lasts only as long as
    // the present world.
    const ProtoSegment* FindByGuid(const std::string& guid) const {
        const auto& segments = world.villagedetailinfo().segments();
        const auto found = std::ranges::find(segments, guid, &ProtoSegment::segmentguidbytes);
        return found == segments.end() ? nullptr : &*found;
    }
    void EnterAgain() { world = player.Enter(); }
    // Stops the old server before the new one is made, because an assignment alone would build the
    // second while the first still uses the folder. The fixture's player logged in to the old
    // server, so tests go on with the player returned here.
    TestPlayer NewBeginner() {
        server.reset();
        server =
            std::make_unique<LocalServer>(ServerOptions{0, 0, folder, FindResource("SampleWorld"), PlayerCheck::Tokens,
                                                        3, PlayerStart::EmptyLand, [this] { return now; }});
        return NewPlayer();
    }

    // Has to stay above world. Members are built in the order of their declaration, and the
    // constructor fills world by calling Enter on this player.
    TestPlayer player;
    ProtoEnterWorld2Res world;
};

TEST_F(Actions, EnterAVillageThatTheClientCanShow) {
    EXPECT_EQ(1, Find("Home").level());
    EXPECT_EQ(1, world.simpleuserinfo().homelevel());
    // A player without a name is shown with his id instead, as BeginOnEmptyLand checks. Here the
    // two must differ.
    EXPECT_NE(world.simpleuserinfo().mid(), world.simpleuserinfo().name());
    // The place in this text is the key of a quest group, and an o marks a finished one.
    // PlayQuestsOneAfterTheOther shows how it changes.
    EXPECT_EQ("xooooooooooo", world.questinfo().questflags());
    EXPECT_EQ(7, world.currencyinfos().size());
    EXPECT_EQ(1, world.timecurrencyinfos().size());
    EXPECT_EQ(7, player.Call(Rpcs::GetInventory2).inventories().size());
    EXPECT_FALSE(RoadTileMapCodec::DecodeRoadTileFromLZ4(world.villagedetailinfo().roadbytes()).Count() == 0);
    ProtoGetSegmentAttractionNamesReq attractions;
    attractions.add_segmentguidbyteslist(Find("aAttraction2x2").segmentguidbytes());
    const auto names = player.Call(Rpcs::GetSegmentAttractionNames, attractions);
    // No player can choose this name himself: ValidateName refuses the same text for its dollar
    // sign.
    EXPECT_EQ("$Windmill", names.attractionnameinfos(0).name());
}

TEST_F(Actions, PanToTheNeighbors) {
    ProtoGetCellsReq request;
    request.set_islandid(1);
    // Five by five cells, from 14 to 18 both ways, which makes the 25 that are expected below.
    for (int z = 14; z <= 18; ++z) {
        for (int x = 14; x <= 18; ++x) {
            request.add_cellcoords()->set_x(x);
            request.mutable_cellcoords(request.cellcoords_size() - 1)->set_z(z);
        }
    }
    const auto cells = player.Call(Rpcs::GetCells, request);
    EXPECT_EQ(25, cells.cells().size()) << "Free cells are told, too.";
    ASSERT_EQ(4, cells.villagebaseinfos().size());
    // The lists of villages and of users run side by side, so the same index must lead to a
    // village and its owner.
    for (int i = 0; i < 4; ++i) {
        ProtoGetVillageDetailByIdReq detail;
        detail.set_villageid(cells.villagebaseinfos(i).id());
        const auto village = player.Call(Rpcs::GetVillageDetailById, detail);
        EXPECT_EQ(cells.simpleusers(i).mid(), village.base().ownermid());
        EXPECT_GT(village.segments().size(), 10);
    }
}

// The one that is chosen now, as it stands now.
TEST_F(Actions, ShowTheIslandALandmark) {
    // Asks anew for the player's own cell and unpacks the landmark that others would see there.
    // The y of the flat coordinate is the z of the request.
    const auto look = [this] {
        const Vector2Int cell = CellIdParser::ToCellCoord(world.villagedetailinfo().base().cellid()).Untype();
        ProtoGetCellsReq request;
        request.set_islandid(1);
        ProtoCoord2& coord = *request.add_cellcoords();
        coord.set_x(cell.x);
        coord.set_z(cell.y);
        const auto cells = player.Call(Rpcs::GetCells, request);
        return StructureCodec::DecodeFromLZ4(cells.villagebaseinfos(0).signatureblockbytes());
    };
    // Before any choice the landmark is not empty. It is kept for comparison with the one chosen
    // below.
    const StructureModel home = look();
    EXPECT_FALSE(home.IsEmpty());
    ProtoChangeSignatureSegmentReq change;
    change.set_segmentguidbytes(Find("aAttraction2x2").segmentguidbytes());
    player.Call(Rpcs::ChangeSignatureSegment, change);
    const StructureModel windmill = look();
    EXPECT_NE(home, windmill);
    // Smaller than a home, it stands in the middle of its place.
    const auto isBesideTheEdge = [](const BlockNode& block) { return block.Placement.Pos.DoubledX.GetValue() >= 12; };
    EXPECT_TRUE(std::ranges::all_of(windmill, isBesideTheEdge));
}

TEST_F(Actions, FindVillagesOfEarlierServers) {
    // Makes the database look like one from before this table existed. The restarted server has to
    // cope with that by itself.
    Data::SqliteConnection(folder / "players.db").Execute("DROP TABLE place");
    Restart();
    // The cell is still the one from the first login, since nobody has entered again after the
    // restart.
    const Vector2Int cell = CellIdParser::ToCellCoord(world.villagedetailinfo().base().cellid()).Untype();
    ProtoGetCellsReq request;
    request.set_islandid(1);
    request.add_cellcoords()->set_x(cell.x);
    request.mutable_cellcoords(0)->set_z(cell.y);
    ASSERT_EQ(1, player.Call(Rpcs::GetCells, request).cells_size());
}

// Follows the price through all three steps: the site, the saved draft and the finished
// attraction.
TEST_F(Actions, BuildAnAttraction) {
    ProtoBuildAttractionReq site;
    *site.mutable_buildsegmentreq() = SiteFor("aAttraction3x3");
    const std::int64_t before = Amount(ProtoCurrencyType::BlockPiece);
    const auto built = player.Call(Rpcs::BuildAttraction, site).buildsegmentres();
    EXPECT_EQ(Constructing, built.segment().state());
    EXPECT_EQ(100, built.blockpieceupdateres().consumeamount());
    const std::string guid = built.segment().segmentguidbytes();

    // Three blocks, one of which is taken away again.
    ProtoTemporarySaveAttractionBuildBlockInfoReq draft;
    draft.set_segmentguidbytes(guid);
    for (int i = 0; i < 3; ++i) draft.mutable_structure()->add_blocks()->set_key(1);
    EXPECT_EQ(3, player.Call(Rpcs::TemporarySaveAttractionBuildBlockInfo, draft).blockpieceupdateres().consumeamount());

    // The draft had three blocks and the finished attraction has two, so one must be paid back.
    const std::vector<BlockNode> blocks(2, BlockNode(BlockKey(1), {}));
    ProtoActivateOriginalAttractionBuildingReq finish;
    finish.set_segmentguidbytes(guid);
    finish.mutable_attractionname()->set_name("Swing");
    finish.mutable_blueprint()->add_steps()->set_stepblockbytes(StructureCodec::EncodeToLZ4(StructureModel(blocks)));
    const auto finished = player.Call(Rpcs::ActivateOriginalAttractionBuilding, finish);
    EXPECT_TRUE(finished.namevalidationresult().isvalid());

    EnterAgain();
    // 100 for the site and 3 for the draft, less 1 for the block taken away, makes 102. Charging
    // the two finished blocks again would make it 105.
    EXPECT_EQ(before - 102, Amount(ProtoCurrencyType::BlockPiece));
    // Stops the test here if the segment is missing, as the next lines use the pointer.
    ASSERT_TRUE(FindByGuid(guid));
    EXPECT_EQ(Running, FindByGuid(guid)->state());
    EXPECT_EQ(2, StructureCodec::DecodeFromLZ4(FindByGuid(guid)->blockbytes()).Count());
    ProtoGetAttractionInfoReq info;
    info.set_segmentguidbytes(guid);
    EXPECT_EQ("Swing", player.Call(Rpcs::GetAttractionInfo, info).attractioninfo().attractionname());
}

// The site goes from the first step straight to the last one. The server does not insist on the
// steps between.
TEST_F(Actions, BuildAResidenceInSteps) {
    const std::string guid = player.Call(Rpcs::BuildSegment, SiteFor("rCottage")).segment().segmentguidbytes();
    ProtoStepClearBlockEditTutorialReq step;
    step.set_buildingkey("rCottage");
    step.set_segmentguidbytes(guid);
    step.set_step(1);
    EXPECT_FALSE(player.Call(Rpcs::StepClearBlockEditTutorial, step).blockedittutorialinfo().complete());
    step.set_step(mostSteps);
    const auto last = player.Call(Rpcs::StepClearBlockEditTutorial, step);
    EXPECT_TRUE(last.blockedittutorialinfo().complete());
    // Finishing the building also pays experience, told in the same answer.
    EXPECT_GT(last.itemupdateresult().veskmasterexpupdateresult().afteraccumulatedexp(), 0);
    EnterAgain();
    // The last step alone opens the building; no other call is needed to finish it.
    EXPECT_EQ(Running, FindByGuid(guid)->state());
}

TEST_F(Actions, RestoreASite) {
    ProtoStartWorkResourceSiteReq start;
    // The helper sends a robot to a site and returns the index of that site, which the later calls
    // need.
    start.set_siteindex(SendRobotOf(player));
    ProtoFinishWorkResourceSiteReq finish;
    finish.set_siteindex(start.siteindex());
    player.Call(Rpcs::FinishWorkResourceSite, finish);
    EXPECT_NE("", player.Error) << "The robot is still at work.";
    Wait(Seconds::_1Hour);
    auto done = player.Call(Rpcs::FinishWorkResourceSite, finish);
    // One turn of work may not be enough for a site. Then a robot is sent once more, and after the
    // second hour it must be clean.
    if (!done.sitecleaninfo().iscleaned()) {
        player.Call(Rpcs::StartWorkResourceSite, start);
        Wait(Seconds::_1Hour);
        done = player.Call(Rpcs::FinishWorkResourceSite, finish);
    }
    EXPECT_TRUE(done.sitecleaninfo().iscleaned());
    EnterAgain();
    // The index holds an area in its millions and a place in the rest, while the flags have 36
    // places for each area. Index 2000005 is thus flag 2 * 36 + 5 = 77.
    const int flag = start.siteindex() / 1'000'000 * 36 + start.siteindex() % 1'000'000;
    EXPECT_EQ('o', world.villagedetailinfo().sitecleanflags(0).flags()[static_cast<std::size_t>(flag)]);
    // The robot must be free again, or it could not be sent anywhere else.
    EXPECT_EQ(Idle, world.cleanrobots(0).worktype());
}

// Needs no server: Robots works on the saved player alone.
TEST(Robots, LeaveEachOtherTheirWork) {
    Saves::Player player;
    for (const int id : {0, 1}) player.mutable_world()->add_cleanrobots()->set_robotid(id);
    Robots::Start(Robots::FindIdleFor(player, SiteClean, 7), SiteClean, 7, UtcTime(), Seconds(9));
    // Robot 1 is idle, yet it is refused, because robot 0 already works on site 7. What counts is
    // the site, not only who is free.
    EXPECT_THROW(Robots::FindIdleFor(player, SiteClean, 7), Refusal);
    // Another site is fine, and the idle robot 1 gets it, since robot 0 is busy.
    EXPECT_EQ(1, Robots::FindIdleFor(player, SiteClean, 8).robotid());
}

TEST_F(Actions, CollectFromAShop) {
    const std::int64_t before = Amount(ProtoCurrencyType::BlockPiece);
    ProtoAllCollectProfitFromShopSegmentReq request;
    request.add_segmentguidbyteslist(Find("sBakery").segmentguidbytes());
    // Holds two whole items and 25 seconds of a third, so the first visit earns 2 * 5 = 10.
    Wait(Seconds(125));
    // Fifty seconds for each item, which sells for five.
    EXPECT_EQ(10, player.Call(Rpcs::AllCollectProfitFromShopSegment, request)
                      .itemupdateresult()
                      .currencyupdateresult(0)
                      .updateresult()
                      .acquireamount());
    // The rest of the time was not lost.
    Wait(Seconds(25));
    player.Call(Rpcs::AllCollectProfitFromShopSegment, request);
    EnterAgain();
    // The 25 seconds left over and the 25 waited make one more item: 10 + 5 = 15. Starting the
    // clock afresh at each visit would leave it at 10.
    EXPECT_EQ(before + 15, Amount(ProtoCurrencyType::BlockPiece));
}

TEST_F(Actions, OpenMail) {
    const auto mails = player.Call(Rpcs::GetMailList);
    ASSERT_EQ(2, mails.mails().size());
    ProtoReceiveMailItemsReq request;
    for (const auto& mail : mails.mails()) request.add_mailguid(mail.mailguid());
    const auto received = player.Call(Rpcs::ReceiveMailItems, request);
    EXPECT_EQ(0, received.mails().size());
    EXPECT_EQ(2, received.itemupdateresult().currencyupdateresult().size());
    // The same request again must not pay twice. It gets an error because the mails have left the
    // list.
    player.Call(Rpcs::ReceiveMailItems, request);
    EXPECT_EQ("SVR_ERROR_54300_MAIL_NOT_EXIST", player.Error);
    // Received mails are not deleted; they move to the past ones.
    EXPECT_EQ(2, player.Call(Rpcs::GetPastMailList).pastmails().size());
}

TEST_F(Actions, RefuseNamesThatNobodyShouldRead) {
    ProtoValidateNameReq request;
    // Returns the whole result, as the reason matters as much as the refusal: the client can tell
    // the player what to change.
    const auto validate = [&](const char* name) {
        request.set_name(name);
        return player.Call(Rpcs::ValidateName, request).namevalidationresult();
    };
    EXPECT_TRUE(validate("Ann & Bob").isvalid());
    // A lone space is a matter of length, not of characters, for a space inside a name is allowed
    // above.
    EXPECT_EQ(InvalidLength, validate(" ").errortype());
    // Such a tag could change how the name is drawn on other screens.
    EXPECT_EQ(InvalidCharacter, validate("<size=900>A</size>").errortype());
    EXPECT_EQ(InvalidCharacter, validate("$Windmill").errortype());
    // A banned word is found inside a longer name, whatever stands before it.
    EXPECT_EQ(ContainBannedWord, validate("An idiot").errortype());
}

TEST_F(Actions, BuyClothesAndPutThemOn) {
    ProtoUpdateMypoAppearanceReq dress;
    dress.mutable_mypoappearance()->set_hairitemkey(2003);
    // The clothes are not his yet, so this is refused. The same request passes below, after the
    // purchase.
    player.Call(Rpcs::UpdateMypoAppearance, dress);
    EXPECT_EQ("SVR_ERROR_51202_NOT_ENOUGH_ITEM", player.Error);
    // The number at the end of the sale key is the key of the item that the look asks for.
    ProtoBuyItemFromStoreReq buy;
    buy.add_buyitemlist()->set_salekey("Costume2003");
    buy.mutable_buyitemlist(0)->set_amount(1);
    player.Call(Rpcs::BuyItemFromStore, buy);
    player.Call(Rpcs::UpdateMypoAppearance, dress);
    EXPECT_EQ("", player.Error);
    EXPECT_EQ(2003, player.Call(Rpcs::GetMyMypo).usermypo().mypoappearance().hairitemkey());
}

TEST_F(Actions, SellNothingOfAStoreThatHasClosed) {
    // Sets the clock five seconds past the closing time. A purchase sent just before may arrive
    // this late and is still accepted.
    now = ClockUtils::ParseDateTime("2030-10-01T00:00:00-08:00") + Seconds(5);
    TestPlayer guest = NewPlayer();
    guest.Enter();
    const auto buy = [&](const char* sale) {
        ProtoBuyItemFromStoreReq request;
        request.add_buyitemlist()->set_salekey(sale);
        request.mutable_buyitemlist(0)->set_amount(1);
        guest.Call(Rpcs::BuyItemFromStore, request);
        return guest.Error;
    };
    EXPECT_EQ("", buy("Costume2008")) << "This was on its way.";
    // Now 125 seconds have passed since the closing, which is too late even for a slow request.
    Wait(Seconds(120));
    EXPECT_EQ("SVR_ERROR_53803_NOT_IN_AVAILABLE_TERM_NOW", buy("Costume2024"));
    EXPECT_EQ("", buy("Costume2004")) << "Other stores are always open.";
    ProtoGetLimitedBuyLogListByStoreReq summer;
    summer.set_storekey("2030Summer");
    // Only the first purchase counts here. The refused one left no trace, and the third belongs to
    // another store.
    EXPECT_EQ(1, guest.Call(Rpcs::GetLimitedBuyLogListByStore, summer).temstorelimitedbuyloglist_size());
}

// A beginner may take one complete look for free. The server compares the three pieces together,
// not one by one.
TEST_F(Actions, ChooseAFirstLook) {
    TestPlayer beginner = NewBeginner();
    beginner.Enter();
    ProtoUpdateMypoAppearanceReq dress;
    // Refers to the look inside the request, so each later change is sent with the next call.
    ProtoMypoAppearance& look = *dress.mutable_mypoappearance();
    look.set_hairitemkey(2003);
    look.set_topitemkey(2011);
    look.set_bottomitemkey(2018);
    beginner.Call(Rpcs::UpdateMypoAppearance, dress);
    EXPECT_EQ("SVR_ERROR_51202_NOT_ENOUGH_ITEM", beginner.Error) << "No look of the game wears these together.";
    look.set_bottomitemkey(2017);
    // One update for each piece: hair, top and bottom are now his own.
    EXPECT_EQ(3, beginner.Call(Rpcs::UpdateMypoAppearance, dress).itemupdateresult().costumeitemupdateresults_size());
    // Only the hair changes, but the free look has been given, so this piece would have to be
    // bought.
    look.set_hairitemkey(2004);
    beginner.Call(Rpcs::UpdateMypoAppearance, dress);
    EXPECT_EQ("SVR_ERROR_51202_NOT_ENOUGH_ITEM", beginner.Error) << "All others are for sale.";
}

TEST_F(Actions, RaiseTheHome) {
    const int robot = player.Call(Rpcs::StartWorkPlayerHomeLevelUp).cleanrobot().robotid();
    Wait(Seconds::_1Minute);
    // The robot that was sent for the work is the one that comes back.
    EXPECT_EQ(robot, player.Call(Rpcs::FinishWorkPlayerHomeLevelUp).cleanrobotid());
    EnterAgain();
    EXPECT_EQ(2, world.simpleuserinfo().homelevel());
    EXPECT_EQ(Running, Find("Home").state());
    // Two mails are there from the start, as OpenMail shows, and the third is the reward.
    EXPECT_EQ(3, player.Call(Rpcs::GetMailList).mails().size()) << "The reward comes by mail.";
}

TEST_F(Actions, BeginOnEmptyLand) {
    TestPlayer beginner = NewBeginner();
    world = beginner.Enter();
    // The home is the only segment, and it stands at level 0 until it is built. The user info
    // below says 1 all the same.
    ASSERT_EQ(1, world.villagedetailinfo().segments_size());
    EXPECT_EQ(0, Find("Home").level());
    EXPECT_EQ(1, world.simpleuserinfo().homelevel());
    EXPECT_EQ(world.simpleuserinfo().mid(), world.simpleuserinfo().name()) << "There is no name yet.";

    // Gives the home its first blocks, but not yet its level; that comes with the last step.
    const ProtoSegment home = beginner.Call(Rpcs::InitHomeSegment).homesegment();
    EXPECT_FALSE(StructureCodec::DecodeFromLZ4(home.blockbytes()).IsEmpty());
    ProtoStepClearBlockEditTutorialReq step;
    step.set_buildingkey("Home");
    step.set_segmentguidbytes(home.segmentguidbytes());
    step.set_step(mostSteps);
    beginner.Call(Rpcs::StepClearBlockEditTutorial, step);
    // From the first Enter above, world holds the beginner's login, so Find and Amount speak of
    // him and not of the fixture's player.
    world = beginner.Enter();
    EXPECT_EQ(1, Find("Home").level());
    EXPECT_EQ(1'000, Amount(ProtoCurrencyType::GreenEssence)) << "The home pays for the first land.";
}

// The host enters first, because his id is needed and comes with that answer.
TEST_F(Actions, VisitAndLikeAnotherPlayer) {
    TestPlayer host = NewPlayer();
    const std::string mid = host.Enter().simpleuserinfo().mid();
    ProtoVisitHomeReq visit;
    visit.set_mid(mid);
    player.Call(Rpcs::VisitHome, visit);
    EXPECT_EQ("", player.Error);
    // A second visit is refused and must not be counted, which is why the total below stays at 1.
    player.Call(Rpcs::VisitHome, visit);
    EXPECT_EQ("SVR_ERROR_53303_ALREADY_VISITED_HOME", player.Error);
    ProtoLikeVillageReq like;
    like.set_targetmid(mid);
    player.Call(Rpcs::LikeVillage, like);
    ProtoGetSocialLogSummaryReq summary;
    summary.set_mid(mid);
    const auto fame = host.Call(Rpcs::GetSocialLogSummary, summary);
    EXPECT_EQ(1, fame.totalvisithomecount());
    EXPECT_EQ(1, fame.totalvillagelikecount());
}

TEST_F(Actions, RewardASetOfPiposBeforeItsLevels) {
    // Replaces all pipos he has with five at level 1, as the test needs exactly these and has no
    // quick way to earn them.
    ChangePlayer(world.simpleuserinfo().mid(), [](Saves::Player& saved) {
        saved.mutable_pipos()->clear_perkpipolist();
        for (const int key : {1, 2, 5, 6, 7}) {
            ProtoPerkPipo& pipo = *saved.mutable_pipos()->add_perkpipolist();
            pipo.set_perkpipokey(key);
            pipo.set_pipolevel(1);
        }
    });
    ProtoReceivePipoCollectionBookLevelRewardReq levels;
    levels.set_collectionkey("OldTown");
    player.Call(Rpcs::ReceivePipoCollectionBookLevelReward, levels);
    EXPECT_NE("", player.Error);
    ProtoReceivePipoCollectionBookCompleteRewardReq set;
    set.set_collectionkey("OldTown");
    // The reward for the whole set has to be taken first. The very request that was refused above
    // succeeds after it.
    player.Call(Rpcs::ReceivePipoCollectionBookCompleteReward, set);
    player.Call(Rpcs::ReceivePipoCollectionBookLevelReward, levels);
    EXPECT_EQ("", player.Error);
}

// The fixture's player designs an attraction and a friend builds it with one special block too
// few. The designer gives the missing block, the friend puts it in, and only then is the work
// paid.
TEST_F(Actions, GiveAwayWhatABlueprintLacks) {
    // Somebody else builds after a blueprint with two special blocks, and has one.
    constexpr int track = 233;
    // Used for both players: the friend's copy differs only in the blueprint item that is added to
    // it later.
    ProtoBuildAttractionReq site;
    *site.mutable_buildsegmentreq() = SiteFor("aAttraction1x1");
    ProtoActivateOriginalAttractionBuildingReq design;
    design.set_segmentguidbytes(
        player.Call(Rpcs::BuildAttraction, site).buildsegmentres().segment().segmentguidbytes());
    design.mutable_attractionname()->set_name("Track");
    const BlockNode special(BlockKey(track), {});
    // Index 0 is a common block, and 1 and 2 are the special ones. The gift is put in at index 1
    // further down.
    const StructureModel blocks(std::vector{BlockNode(BlockKey(1), {}), special, special});
    design.mutable_blueprint()->add_steps()->set_stepblockbytes(StructureCodec::EncodeToLZ4(blocks));
    ProtoBuyBlueprintItemReq2 purchase;
    purchase.set_grade(1);
    purchase.set_blueprintguidbytes(player.Call(Rpcs::ActivateOriginalAttractionBuilding, design)
                                        .registeredblueprintsimpleinfo()
                                        .blueprintguidbytes());
    TestPlayer friendly = NewPlayer();
    const std::string mid = friendly.Enter().simpleuserinfo().mid();
    site.set_blueprintitemguidbytes(friendly.Call(Rpcs::BuyBlueprintItem2, purchase).blueprintitem().itemguidbytes());
    ProtoCompleteBlueprintBuildModeReq complete;
    complete.set_segmentguidbytes(
        friendly.Call(Rpcs::BuildAttraction, site).buildsegmentres().segment().segmentguidbytes());
    // The blueprint needs two of these and the friend brings one, so one place stays open.
    complete.add_specialblocksforalter()->set_key(track);
    // Takes any answer with this result in it, as the two calls that pay have different types.
    const auto earned = [](const auto& answer) {
        return answer.itemupdateresult().currencyupdateresult(0).updateresult().acquireamount();
    };
    // Completing with a gap is allowed but earns nothing yet.
    EXPECT_EQ(0, earned(friendly.Call(Rpcs::CompleteBlueprintBuildMode, complete)));
    ASSERT_EQ("", friendly.Error);
    ProtoGetAttractionInfoReq made;
    made.set_segmentguidbytes(complete.segmentguidbytes());
    // The friend built it, but the designer remains its maker.
    EXPECT_EQ(world.simpleuserinfo().mid(),
              friendly.Call(Rpcs::GetAttractionInfo, made).originmakeruserinfo().simpleuser().mid());

    ProtoGetSendingGiftAvailableAttractionsReq wish;
    wish.set_targetmid(mid);
    const auto attractions = player.Call(Rpcs::GetSendingGiftAvailableAttractions, wish);
    EXPECT_THAT(attractions.segmentguidbyteslist(), testing::Contains(complete.segmentguidbytes()));
    ProtoSendSpecialBlockGiftReq gift;
    gift.set_segmentguidbytes(complete.segmentguidbytes());
    gift.set_blockkey(track);
    player.Call(Rpcs::SendSpecialBlockGift, gift);
    // One block was missing and the first gift has filled the gap, so the second is refused.
    player.Call(Rpcs::SendSpecialBlockGift, gift);
    EXPECT_EQ("SVR_ERROR_54701_ENOUGH_BLOCK", player.Error);

    ProtoReceiveSpecialBlockGiftReq thanks;
    thanks.set_segmentguidbytes(friendly.Call(Rpcs::GetGiftStackedAttractionInfos).segmentguidbyteslist(0));
    thanks.add_filledblockinfos()->set_index(1);
    thanks.mutable_filledblockinfos(0)->mutable_block()->set_key(track);
    // Forgets which blocks he had unlocked, so that the unlocking seen below can only come from
    // accepting the gift.
    ChangePlayer(mid, [](Saves::Player& saved) { saved.clear_unlockedblocks(); });
    friendly.Call(Rpcs::ReceiveSpecialBlockGift, thanks);
    const auto unlocked = friendly.Call(Rpcs::GetBlockUnlockInfo).blockunlockinfolist();
    EXPECT_TRUE(Model::BlockUnlockInfoRecord(unlocked).IsUnlocked(BlockKey(track)));
    ProtoCompleteAttractionByFillSpecialBlockReq done;
    done.set_segmentguidbytes(thanks.segmentguidbytes());
    EXPECT_EQ(3, earned(friendly.Call(Rpcs::CompleteAttractionByFillSpecialBlock, done))) << "Both pay, and once.";
    world = friendly.Enter();
    const StructureModel built = StructureCodec::DecodeFromLZ4(FindByGuid(thanks.segmentguidbytes())->blockbytes());
    // The gift is a real part of the building now, at the index that was named when it was
    // accepted.
    EXPECT_EQ(BlockKey(track), built[1].BlockKey);
}

TEST_F(Actions, PlayQuestsOneAfterTheOther) {
    TestPlayer beginner = NewBeginner();
    beginner.Enter();
    ProtoStartQuestGroupReq group;
    group.set_questgroupkey(1);
    EXPECT_EQ(1, beginner.Call(Rpcs::StartQuestGroup, group).detail().questgroupkey());
    world = beginner.Enter();
    // The first place belongs to no group that is played here. The 1 in the second place says that
    // group 1 is at its first quest.
    EXPECT_EQ("x1", world.questinfo().questflags());
    ASSERT_EQ(1, world.questinfo().questdetails().size());
    ProtoCompleteQuestMemberReq quest;
    quest.set_questgroupkey(1);
    // The group has five quests. Each call finishes the current one and tells the next, and the
    // fifth gives an o for the whole group.
    for (const char* flag : {"2", "3", "4", "5", "o"}) {
        EXPECT_EQ(flag, beginner.Call(Rpcs::CompleteQuestMember, quest).updatedflag());
    }
    world = beginner.Enter();
    EXPECT_EQ("xo", world.questinfo().questflags());
    // A finished group keeps its flag but has no details any more.
    EXPECT_TRUE(world.questinfo().questdetails().empty());
}

}
