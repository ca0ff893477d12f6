/*
 * Drives a test server through the game's own API classes, one group of actions per test, to show
 * that the game's records and the server's stay alike. Do sends a request and applies the answer
 * to the records, while Await just hands the answer over. The fixture compares the records with
 * those of a fresh login when a test ends, so a test without any EXPECT still checks something.
 * Work that takes time goes through Wait, which moves the server's time and the game's clock
 * together. Faults posted to /control/faults disturb later requests on the named path.
 */
#include "Server/Tests/Agreement.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Network/Player/CashShopApi.h"
#include "Network/Player/CityTourApi.h"
#include "Network/Player/MailApi.h"
#include "Network/Player/PipoApi.h"
#include "Network/Player/SocialApi.h"
#include "Network/Player/SpecialBlockGachaApi.h"
#include "Network/Player/StoreApis.h"
#include "Network/Player/UserApi.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ArchivedAttractionRepo.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/BuildModeApis.h"
#include "Network/World/BuildingManagementApi.h"
#include "Network/World/ShopProductionApi.h"
#include "Network/World/SiteApis.h"
#include "Network/World/TownManagementApi.h"
#include "Network/World/VillageManagementApi.h"
#include "Network/World/WorldQueryApi.h"
#include "Server/Tests/Items.h"
#include "Services/CommunityService.pb.h"
#include "Services/UserService.pb.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

using namespace Network;

// The server picks the segment's guid, so it has to be read from the answer before the tutorial
// can be reported. Of the tutorial, step 1 and then mostSteps are sent, without those between.
void Agreement::Build(const char* building) {
    const BuildingKey key(building);
    const auto built = game->Do(game->Ask<IVillageManagementApi>().BuildBuildingAsync(Village(), key, freeLand, {}));
    const SegmentGuid guid = SegmentGuid::FromByteString(built.Response->segment().segmentguidbytes());
    for (const int step : {1, mostSteps}) {
        game->Do(game->Ask<IBuildTutorialApi>().StepClearBlockEditTutorialAsync(key, guid, step));
    }
}

TEST_F(Agreement, AboutNewPlayers) {
    auto& accounts = game->Ask<IAccountApi>();
    // The fixture's constructor has registered this account already, so a second registration must
    // be turned down with exactly this error.
    EXPECT_EQ(RegisterError::SVR_ERROR_50004_ALREADY_EXIST_USER,
              Game::Await(accounts.RegisterAsync(NimbLanguage::En)).TryGetError());
    EXPECT_EQ("complete", Game::Await(accounts.AssignWorldAsync())->resultcode());
    const Mid me = game->Records().User.Mid;
    // The village is asked for by the player's mid and must be the one that the records hold.
    EXPECT_EQ(Village().GetValue(), Game::Await(game->Ask<IWorldQueryApi>().GetOwnCellIdAsync(me))->villageid());
    EXPECT_TRUE(game->Records().VillageRecord.SegmentRecordSet.Home);
}

TEST_F(Agreement, AboutMoving) {
    const CellAddress before = game->Records().VillageRecord.CellAddress();
    // The island stays the same and the cell changes, so the coordinate alone is checked
    // afterwards.
    game->Do(game->Ask<ITownManagementApi>().MoveVillageAsync(before.IslandAddress(), GCell2(16, 19)));
    EXPECT_EQ(GCell2(16, 19), game->Records().VillageRecord.CellAddress().Coord);
}

TEST_F(Agreement, AboutFriends) {
    // A second player has to exist on the server; the answer to entering tells its mid.
    const Mid host(NewPlayer().Enter().simpleuserinfo().mid());
    auto& social = game->Ask<ISocialApi>();
    game->Do(social.FollowAsync(host));
    game->Do(social.LikeVillageAsync(host));
    game->Do(social.VisitHomeAsync(host));
    // Reading back what the server noted: one follow, one like and one visit, seen from this
    // player's side.
    const auto profile = Game::Await(social.GetProfileInfoByTypeAsync(host))->typea();
    EXPECT_TRUE(profile.followtheuser() && profile.likethevillage());
    EXPECT_EQ(1, profile.totalvisithomecount());
    // The list of those whom this player follows, not of those who follow him. It must hold the
    // host and nobody else.
    const auto following =
        Game::Await(social.GetFollowUserListAsync(Protocol::SEND, game->Records().User.Mid, 30, ""))->typeb();
    ASSERT_EQ(1, following.profilelist_size());
    EXPECT_EQ(host.ToString(), following.profilelist(0).mid());
}

// Making the services is the whole test: it fails as soon as one of them throws.
TEST_F(Agreement, AboutAllTables) { EXPECT_NO_THROW(game->MakeAllServices()); }

TEST_F(Agreement, AboutShops) {
    // Gives the shop time to earn before its profit is collected.
    Wait(Seconds(25));
    game->Do(game->Ask<IShopProductionApi>().AllCollectProfitFromShopSegmentAsync({Find("sBakery").Guid}));
}

TEST_F(Agreement, AboutMail) {
    auto& mails = game->Ask<IMailApi>();
    // The guids are gathered first, so that one request can receive the whole list.
    std::vector<MailGuid> all;
    const auto list = Game::Await(mails.GetMailListAsync());
    for (const auto& mail : list->mails()) all.emplace_back(mail.mailguid());
    game->Do(mails.ReceiveMailItemsAsync(all, {}));
}

TEST_F(Agreement, AboutPurchases) {
    game->Do(game->Ask<IItemStoreApi>().BuyItemFromStoreAsync(
        {{ItemStoreKey("CostumeShop"), ItemStoreSalePoolKey("Costume2003"), 1}}));
}

TEST_F(Agreement, AboutTheHome) {
    auto& user = game->Ask<IUserApi>();
    const SegmentGuid home = Find("Home").Guid;
    // Starting and finishing are separate requests with the work's time between them. The finish
    // names the level that is reached, here 2, one above the level at the start.
    game->Do(user.StartWorkPlayerHomeLevelUpAsync(home));
    Wait(Seconds::_1Minute);
    game->Do(user.FinishWorkPlayerHomeLevelUpAsync(Level(2), IUserApi::HomeLook::Unchanged, home, {}));
}

TEST_F(Agreement, AboutNewBuildings) { Build("rCottage"); }

TEST_F(Agreement, AboutAttractions) {
    const auto built = game->Do(game->Ask<IVillageManagementApi>().BuildAttractionBuildingAsync(
        Village(), BuildingKey("aAttraction3x3"), freeLand, {}, {}));
    // This answer wraps the segment in buildsegmentres, one level deeper than the answer to
    // BuildBuildingAsync.
    const SegmentGuid guid =
        SegmentGuid::FromByteString(built.Response->buildsegmentres().segment().segmentguidbytes());
    auto& buildings = game->Ask<IBuildingManagementApi>();
    // Two blocks of key 1. The same structure is saved as a draft and then activated, so both
    // requests speak of one design.
    const StructureModel blocks(std::vector<BlockNode>(2, BlockNode(BlockKey(1), {})));
    game->Do(buildings.TemporarySaveAttractionBuildBlockInfoAsync(guid, blocks));
    game->Do(buildings.ActivateOriginalAttractionAsync(guid, "Swing", NimbLanguage::En,
                                                       BuildingBlueprint::ForceConvert("", blocks), {}));
}

TEST_F(Agreement, AboutBlueprints) {
    auto& market = game->Ask<IBlueprintApi>();
    const auto offers = Game::Await(market.GetBlueprintMagazineListAsync(Protocol::FromCustomizeDateRecommend, 15, ""));
    // The list and the offer taken from it refer into the answer that offers holds, so offers has
    // to outlive them.
    const auto& list = offers.TryGetResponse()->rankinfolist();
    // Compares the buildingkey of the entries. The result is used at once, so the sample data must
    // have an offer for this plot among the 15 asked for.
    const auto& offer = *std::ranges::find(list, "aAttraction2x2", &Protocol::ProtoBlueprintRankInfo2::buildingkey);
    const BlueprintGuid blueprint = BlueprintGuid::FromByteString(offer.blueprintguidbytes());
    const auto bought = game->Do(market.BuyBlueprintItem2Async(
        {blueprint, offer.grade(), false, Model::BlueprintType::NewestMagazine, std::nullopt}));
    // Buying yields an item with a guid of its own. The site is built with the item's guid, not
    // with the blueprint's.
    const auto item = BlueprintItemGuid::FromByteString(bought.TryGetResponse()->blueprintitem().itemguidbytes());
    const auto site = game->Do(game->Ask<IVillageManagementApi>().BuildAttractionBuildingAsync(
        Village(), BuildingKey(offer.buildingkey()), freeLand, item, {}));
    game->Do(game->Ask<IBuildBlueprintApi>().CompleteBlueprintBuildModeAsync(
        SegmentGuid::FromByteString(site.Response->buildsegmentres().segment().segmentguidbytes()), {}));
}

// The client refuses a whole login over a blueprint that it does not know.
TEST_F(Agreement, AboutBlueprintsOfTheGame) {
    // The purchase is half of the test; the other half is the login in TearDown, which has to
    // accept the bought blueprint.
    game->Do(game->Ask<IBlueprintApi>().BuyBlueprintItemFromPresetAsync(BlueprintPresetKey("Windmill"),
                                                                        Protocol::FromBalanceScript, std::nullopt));
}

TEST_F(Agreement, AboutPurchasesOnABadLine) {
    // Both faults are set before the purchase, which must succeed in spite of them. Had the server
    // counted it twice, the fresh login would show another purse or costume than the records.
    Post("/control/faults?path=BuyItemFromStore&kind=refused&status=14");
    Post("/control/faults?path=BuyItemFromStore&delay=300");
    game->Do(game->Ask<IItemStoreApi>().BuyItemFromStoreAsync(
        {{ItemStoreKey("CostumeShop"), ItemStoreSalePoolKey("Costume2016"), 1}}));
}

TEST_F(Agreement, AfterAnAnswerThatCannotBeRead) {
    auto& mails = game->Ask<IMailApi>();
    Post("/control/faults?path=GetMailList&kind=garbled");
    // An unreadable answer surfaces as this exception instead of an empty list.
    EXPECT_THROW(Game::Await(mails.GetMailListAsync()), RestartWhileRequestException);
    // The fault is used up by then, so the same request works again, and the two mails are still
    // there.
    EXPECT_EQ(2, Game::Await(mails.GetMailListAsync())->mails_size());
}

TEST_F(Agreement, AboutDraws) {
    game->Do(game->Ask<IPipoApi>().GachaPerkPipoAsync(3, Protocol::GACHA_PAY_KIND_CRYSTAL, PipoGachaGateKey("Town")));
    // Takes the film by value and moves it into the request. Of the draws below, just the one paid
    // with an advertisement has a film; the others pass nullopt.
    const auto draw = [this](Protocol::ProtoGachaPayKind payment, const char* machine,
                             std::optional<std::string> film) {
        game->Do(game->Ask<ISpecialBlockGachaApi>().GachaPickUpSpecialBlockAsync(
            payment, SpecialBlockMachineKey(machine), std::move(film)));
    };
    draw(Protocol::GACHA_PAY_KIND_BLOCK_PIECE, "Rides", std::nullopt);
    draw(Protocol::GACHA_PAY_KIND_CRYSTAL, "Railway", std::nullopt);
    draw(Protocol::GACHA_PAY_KIND_FREE, "Lucky", std::nullopt);
    draw(Protocol::GACHA_PAY_KIND_ADVERTISEMENT, "Lucky", "film");
    // Spends the mileage of Railway, the machine that was drawn from with crystals above.
    game->Do(
        game->Ask<ICashShopApi>().BuyBlockByBlockMileageAsync(SpecialBlockMachineKey("Railway"), BlockKey(233), 1));
}

TEST_F(Agreement, AboutRenovations) {
    const SegmentGuid guid = Find("aAttraction2x2").Guid;
    auto& buildings = game->Ask<IBuildingManagementApi>();
    // Start and completion belong together: the completion carries the full new structure, not the
    // difference from the old one.
    const auto renovate = [&](const StructureModel& blocks) {
        // The same request at the same time would count as a repeated one.
        Wait(Seconds(1));
        game->Do(buildings.StartRenovateAttractionSegmentAsync(guid));
        game->Do(buildings.CompleteRenovateAttractionSegmentAsync(BuildingKey("aAttraction2x2"), guid, blocks,
                                                                  BuildingBlueprint::ForceConvert("", blocks), "Tower",
                                                                  NimbLanguage::En, true));
    };
    // Kept as a number before the first renovation, since the wallet in the records changes with
    // the answers.
    const GreenEssence before = game->Records().Wallet.GreenEssence.Total();
    renovate(*Find("aAttraction2x2").Structure);
    EXPECT_EQ(before, game->Records().Wallet.GreenEssence.Total()) << "Nothing was changed.";
    // Other blocks this time. What they cost is not spelled out here; the comparison with a new
    // login covers it.
    renovate(StructureModel(std::vector<BlockNode>(3, BlockNode(BlockKey(1), {}))));
}

TEST_F(Agreement, AboutTours) {
    // Whoever waits on the tour may ask for many presents.
    Change([](Saves::Player& player) { SetAmount(player, FunctionalItemKey(1007), 100); });
    // Has to be asked for after Change, which replaces the game: a reference from the old one
    // would dangle.
    auto& tours = game->Ask<ICityTourApi>();
    const auto list = game->Do(tours.GetCityTourRecommendListAsync(false));
    // The host comes from the server's own recommendations, and the same mid is needed again to
    // discard the tour.
    const Mid host(list.TryGetResponse()->citytourinfolist(0).userinfo().simpleuser().mid());
    game->Do(tours.StartCityTourAsync(host, 10));
    game->Do(tours.ReceiveCityTourRewardAsync(CityTourRewardTier::Platinum));
    game->Do(tours.ReceiveCityTourPickUpPipoAsync());
    game->Do(tours.DiscardCityTourAsync(host));
}

TEST_F(Agreement, AboutTheStorage) {
    auto& village = game->Ask<IVillageManagementApi>();
    // Noted before the edit takes the attraction off the land, and compared with the server's list
    // afterwards.
    const SegmentGuid grove = Find("aAttraction1x1").Guid;
    VillageEdit edit;
    // An edit names what changes; here nothing is moved, one segment goes into the storage.
    edit.ArchivedSegmentGuids = {grove};
    game->Do(village.UpdateSegmentPlacementAsync(Village(), edit));
    const auto stored =
        Game::Await(village.GetArchivedSegmentListAsync(AttractionStorageSortType::AttractionName, nullptr, 30));
    ASSERT_EQ(1, stored->archivedsegmentlist_size());
    EXPECT_EQ(grove.ToByteString(), stored->archivedsegmentlist(0).segmentinfo().segmentguidbytes());
}

// The game knows what it has stored itself before it asks for the first page, which then brings nothing new.
TEST_F(Agreement, AboutThePagesOfTheStorage) {
    const VillageRecord& village = game->Records().VillageRecord;
    // One record per page makes two stored attractions span two pages. The repository gets a
    // pointer to this variable, so it is declared first and outlives the repository.
    int pageSize = 1;
    ArchivedAttractionRepo repo(game->Ask<IVillageManagementApi>(), village, game->Ask<AttractionBuildingTable>(),
                                {&pageSize});
    std::shared_ptr<SegmentRecord> stored;
    for (const char* key : {"aAttraction1x1", "aAttraction2x2"}) {
        // The shared pointer keeps the record alive after the edit has taken it out of the
        // village. After the loop it holds the one of aAttraction2x2, which the local record below
        // needs.
        stored = village.SegmentRecordSet.TryGetFirst(BuildingKey(key));
        VillageEdit edit;
        edit.ArchivedSegmentGuids = {stored->Guid};
        game->Do(game->Ask<IVillageManagementApi>().UpdateSegmentPlacementAsync(Village(), edit));
    }
    // The player does not notice that nobody answers.
    Post("/control/faults?path=GetNumberOfArchivedAttractions&kind=refused&status=14");
    // The first round meets the refusal: no exception comes out and the count stays 0. The second
    // round is answered and gives 2.
    for (const int count : {0, 2}) {
        Game::Await(repo.GetTotalArchivedAttractionCountIndirectAsync());
        EXPECT_EQ(count, repo.TotalArchivedAttractionCount());
    }
    repo.AddLocalRecord(
        std::make_shared<ArchivedAttractionRecord>(ArchivedAttractionInfo(stored->Guid, now, "Newest", 4), stored));
    // Asks the server directly, past the repository. With room for one entry, the answer shows
    // which attraction it sorts first by size.
    const auto largest = Game::Await(game->Ask<IVillageManagementApi>().GetArchivedSegmentListAsync(
        AttractionStorageSortType::SegmentSize, nullptr, pageSize));
    EXPECT_EQ("aAttraction2x2", largest->archivedsegmentlist(0).segmentinfo().buildingkey());

    constexpr auto newestFirst = AttractionStorageSortType::ArchivedTimeMilliSec;
    // Two records at one per page take two requests; the third is there to meet the end.
    for (int page = 0; page < 3; ++page) Game::Await(repo.RequestAdditionalRecordsAsync(newestFirst));
    EXPECT_FALSE(repo.IsPossibleExistMoreRecord(newestFirst));
    // The records were loaded by time but must be found under another order as well. The
    // attraction that was added locally and also came from the server counts once, hence 2 and not
    // 3.
    EXPECT_EQ(2U, repo.GetRecords(AttractionStorageSortType::SegmentSize).size());
}

TEST_F(Agreement, AboutPlaces) {
    VillageEdit edit;
    // Moves the bakery to the corner of the free land at (52, 20) and turns it in the same edit.
    edit.ChangedPlacements = {{Find("sBakery").Guid, SegmentPlacement{freeLand.ChunkMin, RotationCW4::_90}}};
    game->Do(game->Ask<IVillageManagementApi>().UpdateSegmentPlacementAsync(Village(), edit));
}

TEST_F(Agreement, AboutSites) {
    auto& sites = game->Ask<ISiteCleanApi>();
    VillageSiteIndex site(2'000'000);
    // Looks upward for the first site that is not yet owned: if 2000000 and 2000001 were owned, it
    // would stop at 2000002.
    while (game->Records().VillageRecord.SiteCleanRecordSet.IsOwnedSite(site)) {
        site = VillageSiteIndex(site.GetValue() + 1);
    }
    game->Do(sites.StartWorkResourceSiteAsync(site));
    // Long enough for the work on the site to be done, which the finish requires.
    Wait(Seconds::_1Hour);
    game->Do(sites.FinishWorkResourceSiteAsync(site));
}

}
