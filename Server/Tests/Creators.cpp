/*
 * Tests for players who design buildings, seen from two sides. One group drives the game's own
 * network APIs and reads the outcome from its client records; the other, Market, sends protocol
 * calls as several TestPlayers. In Market a maker usually builds a site, activates a design on it
 * and gets a blueprint guid, which later calls sell, like or search for. The sales of a day leave
 * both maker and guid in the fixture, so a test can go on with them.
 */
#include "Network/Player/CreatorApi.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/BuildingManagementApi.h"
#include "Network/World/CreatorChallengeApi.h"
#include "Protocol/Codecs.h"
#include "Saves.pb.h"
#include "Server/Tests/Agreement.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

using namespace Protocol;

class Creators : public Agreement {};

TEST_F(Creators, BeginWithAChallenge) {
    auto& challenge = game->Ask<Network::ICreatorChallengeApi>();
    const BlockPiece pieces = game->Records().Wallet.BlockPiece.Total();
    game->Do(challenge.BuildCreatorChallengeBuildingAsync(Village(), BuildingKey("aAttraction2x2"), freeLand, {}));
    EXPECT_EQ(pieces, game->Records().Wallet.BlockPiece.Total()) << "Its screen names no price.";
    game->Do(challenge.SelectCreatorChallengeThemeAsync(CreatorChallengeThemeKey("Park")));
    const SegmentGuid site = game->Records().CreatorChallengeRecord.TargetSegmentGuid();
    // The old game goes before the new one is made; the assignment alone would build the new one
    // while the old still lived. `challenge` belongs to the old game and must not be used from
    // here on.
    game.reset();
    game = NewGame();
    ASSERT_EQ(site, game->Records().CreatorChallengeRecord.TargetSegmentGuid());
    EXPECT_EQ(CreatorChallengeThemeKey("Park"), game->Records().CreatorChallengeRecord.ThemeKey());

    const StructureModel blocks(std::vector<BlockNode>(2, BlockNode(BlockKey(1), {})));
    game->Do(game->Ask<Network::IBuildingManagementApi>().ActivateOriginalAttractionAsync(
        site, "Garden", NimbLanguage::En, BuildingBlueprint::ForceConvert("", blocks), {}));
    EXPECT_EQ(CreatorGrade::Sprout, game->Records().User.Creator.Grade);
}

TEST_F(Creators, ArePaidForAllOnTheWayToTheirGrade) {
    auto& creators = game->Ask<Network::ICreatorApi>();
    EXPECT_THROW(Game::Await(creators.GradeUpCreatorAsync(CreatorGrade::Sprout)),
                 Network::RestartWhileRequestException);
    // Five sales and 900 exp are enough for Wood but not for Iron, so the same save serves both
    // the step that succeeds and the one that is refused.
    Change([](Saves::Player& player) {
        player.mutable_fame()->set_totalblueprintsellcount(5);
        player.mutable_world()->mutable_simpleuserinfo()->set_creatorgrade("Sprout");
        player.mutable_world()->mutable_simpleuserinfo()->set_creatorexp(900);
    });
    // Asked for anew instead of through `creators`, so that nothing depends on a reference taken
    // before the change.
    const auto raised = game->Do(game->Ask<Network::ICreatorApi>().GradeUpCreatorAsync(CreatorGrade::Wood));
    EXPECT_EQ(400, raised.Response->itemupdateresult().currencyupdateresult(0).updateresult().acquireamount());
    // The player holds 900, yet the mark of what was rewarded stands at 300 after this step. The
    // two numbers are separate.
    EXPECT_EQ(CreatorExp(300), game->Records().CreatorRewardRecord.LastRewardedExp);
    EXPECT_THROW(Game::Await(game->Ask<Network::ICreatorApi>().GradeUpCreatorAsync(CreatorGrade::Iron)),
                 Network::RestartWhileRequestException)
        << "It takes more sales.";
}

class Market : public ServerTest {
protected:
    // The blueprint's guid.
    static std::string Publish(TestPlayer& maker, const std::string& name) {
        // Two calls are needed: the first puts up the site, and the guid of its segment tells the
        // second where the design belongs. The maker must have entered before.
        ProtoBuildAttractionReq site;
        *site.mutable_buildsegmentreq() = SiteFor("aAttraction2x2");
        ProtoActivateOriginalAttractionBuildingReq design;
        design.set_segmentguidbytes(
            maker.Call(Rpcs::BuildAttraction, site).buildsegmentres().segment().segmentguidbytes());
        design.mutable_attractionname()->set_name(name);
        const StructureModel blocks(std::vector<BlockNode>(20, BlockNode(BlockKey(1), {})));
        design.mutable_blueprint()->add_steps()->set_stepblockbytes(StructureCodec::EncodeToLZ4(blocks));
        return maker.Call(Rpcs::ActivateOriginalAttractionBuilding, design)
            .registeredblueprintsimpleinfo()
            .blueprintguidbytes();
    }
    int CountSalesOfADay() {
        // In milliseconds, and fixed before the player is made, so that two runs can be compared.
        now = UtcTime(1'800'000'000'000);
        TestPlayer maker = NewPlayer();
        maker.Enter();
        blueprint = Publish(maker, "Garden");
        Wait(Seconds::_1Day);
        int sales = 0;
        const auto waiting = maker.Call(Rpcs::GetReceivableBlueprintRewardList);
        // Sums the amounts, not the entries. Nothing is received here, so the rewards still wait
        // when the test goes on.
        for (const auto& reward : waiting.receivablerewardlist()) sales += reward.amount();
        // A copy on the heap, because `maker` ends with this function. A second run replaces the
        // player of the first.
        player = std::make_unique<TestPlayer>(maker);
        return sales;
    }

    std::unique_ptr<TestPlayer> player;
    std::string blueprint;
};

TEST_F(Market, HasNeighborsWhoBuy) {
    const int sales = CountSalesOfADay();
    EXPECT_GT(sales, 0);
    // Sent twice unchanged: it is refused while rewards wait, and accepted once they have been
    // received.
    ProtoDeleteBlueprintFromSaleListReq end;
    end.add_blueprintguidbyteslist(blueprint);
    player->Call(Rpcs::DeleteBlueprintFromSaleList, end);
    EXPECT_EQ("SVR_ERROR_52716_HAS_RECEIVABLE_BLUEPRINT_REWARD", player->Error);
    EXPECT_GT(player->Call(Rpcs::ReceiveAllBlueprintReward).finalcreatorcredit().acquireamount(), 0);
    EXPECT_FALSE(player->Call(Rpcs::IsExistReceivableBlueprintReward).isexistreceivableblueprint());
    player->Call(Rpcs::DeleteBlueprintFromSaleList, end);
    EXPECT_EQ("", player->Error);

    // The server must let go of its files before the folder is emptied. The second count then
    // starts without any save of the first, so equal sales cannot come from stored data.
    server.reset();
    std::filesystem::remove_all(folder);
    Start();
    EXPECT_EQ(sales, CountSalesOfADay()) << "They decide by the player and the time alone.";
}

TEST_F(Market, CountsTheLikesOfACreatorForAll) {
    TestPlayer maker = NewPlayer(), fan = NewPlayer();
    maker.Enter();
    fan.Enter();
    ProtoLikeBlueprintReq like;
    like.set_blueprintguidbytes(Publish(maker, "Garden"));
    fan.Call(Rpcs::LikeBlueprint, like);
    ASSERT_EQ("", fan.Error);
    const auto own = maker.Call(Rpcs::GetCreatorStudioSummary).creatorlicenseinfo();
    ProtoGetCreatorLicenseInfoReq card;
    card.set_targetmid(maker.Mid());
    // A lower bound: the like of the fan must be among them, but others may be too.
    EXPECT_LE(1, own.accumulatedreceivedblueprintlikecount());
    // Comparing the serialized bytes makes every field of the card agree, not just the likes.
    EXPECT_EQ(own.SerializeAsString(), fan.Call(Rpcs::GetCreatorLicenseInfo, card).SerializeAsString());
}

TEST_F(Market, FindsNamesWithTheirLettersTakenApart) {
    TestPlayer maker = NewPlayer();
    maker.Enter();
    ProtoSearchBlueprintByNameReq search;
    // Four single jamo that Unicode composes to 나무, the first two syllables of the name below.
    // Their bytes differ from the composed ones, so a plain comparison of bytes would find
    // nothing.
    search.set_searchkeyword("\u1102\u1161\u1106\u116E");
    const std::string swing = Publish(maker, "나무그네");
    const auto found = maker.Call(Rpcs::SearchBlueprintByName, search);
    ASSERT_EQ(1, found.blueprintguidbyteslist_size());
    EXPECT_EQ(swing, found.blueprintguidbyteslist(0));
}

TEST_F(Market, ShowsWhatIsNewInAnyOrder) {
    TestPlayer reader = NewPlayer();
    reader.Enter();
    ProtoGetBlueprintRankListReq2 page;
    page.set_blueprintreferrer(FromCustomizeDateRecommend);
    page.set_rowcount(6);
    const auto list = reader.Call(Rpcs::GetBlueprintMagazineList2, page);
    ASSERT_EQ(6, list.rankinfolist_size());
    for (const auto& info : list.rankinfolist()) {
        // The 64-bit factor keeps the product from overflowing, since today's seconds times 1000
        // no longer fit into 32 bits.
        EXPECT_GT(UtcTime(info.createunixtimesec() * std::int64_t{1000}), now.AddDays(-14));
        EXPECT_NE("", info.userinfo().simpleuser().creatorgrade());
    }
    EXPECT_NE(list.SerializeAsString(), reader.Call(Rpcs::GetBlueprintMagazineList2, page).SerializeAsString());
}

TEST_F(Market, HasCategoriesOfItsOwn) {
    TestPlayer reader = NewPlayer();
    reader.Enter();
    const auto categories = reader.Call(Rpcs::GetCustomMagazineCategoryList);
    ASSERT_EQ(2, categories.categories_size());
    for (const auto& category : categories.categories()) {
        ProtoGetCustomMagazineBlueprintListReq page;
        page.set_categoryguid(category.categoryguid());
        page.set_categoryversion(category.version());
        // Starts at the last blueprint: of 20, offset 19 leaves one, although 15 are asked for. A
        // category that announces more than it has would fail here.
        page.set_offset(category.blueprintscount() - 1);
        page.set_count(15);
        const auto last = reader.Call(Rpcs::GetCustomMagazineBlueprintList, page);
        EXPECT_EQ(1, last.blueprints_size());
        EXPECT_FALSE(last.needupdate());
        const std::string& picture = category.buttonimageurl();
        // Get wants the path alone, so everything before "/pages" is cut off. Without that part,
        // substr would throw. The letters PNG stand in the signature of each such picture.
        EXPECT_THAT(Get(picture.substr(picture.find("/pages"))), testing::HasSubstr("PNG"));
    }
}

}
