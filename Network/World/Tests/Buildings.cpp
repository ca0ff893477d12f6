/*
 * Tests the requests and transactions of several world APIs against a prepared server. A test sets
 * the answer or failure for an Rpc, awaits the call, and then checks the names of the resulting
 * commands and the request that was sent. The last two tests cover work that takes several
 * requests: fetching blueprints in batches and reading a seller's pages.
 */
#include "Data/Structures/BlueprintLoader.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Model/Records/Blueprints/BlueprintTypes.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/CleanRobotApi.h"
#include "Network/World/MultiPlayApi.h"
#include "Network/World/QuestApi.h"
#include "Network/World/ShopProductionApi.h"
#include "Network/World/SiteApis.h"
#include "Network/World/StructureModelRecordRepo.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace Rpcs = Protocol::Rpcs;

class WorldApis : public ApiTest {};

TEST_F(WorldApis, BuyNothingWhenTheBlueprintHasChanged) {
    BlueprintApi api(*sender);
    Protocol::ProtoBuyBlueprintItemRes2 answer;
    // Touching the field is enough to make it present, and its presence says that the blueprint
    // has changed.
    answer.mutable_changedblueprintinfo();
    Answer(Rpcs::BuyBlueprintItem2, answer);
    const BlueprintPurchase purchase{.Grade = 3, .BlueprintType = BlueprintType::SearchResult};
    // No commands at all, so neither money nor items change on the client.
    EXPECT_EQ("", NamesOf(Await(api.BuyBlueprintItem2Async(purchase)).Transaction));
    EXPECT_EQ(Protocol::ProtoBlueprintReferrer::FromSearch, Sent(Rpcs::BuyBlueprintItem2).blueprintreferrer());
    // There is no Await here: the call itself throws for a type that cannot be bought this way.
    EXPECT_THROW(api.BuyBlueprintItem2Async({.BlueprintType = BlueprintType::Item}), InvalidOperationException);
}

TEST_F(WorldApis, CountWhatASiteGaveUntilItIsClean) {
    SiteCleanApi api(*sender);
    Protocol::ProtoFinishWorkResourceSiteRes answer;
    // The clean info is present but not marked as cleaned, so this is an ordinary collection.
    answer.mutable_sitecleaninfo()->set_collectingcount(1);
    Answer(Rpcs::FinishWorkResourceSite, answer);
    const auto collected = Await(api.FinishWorkResourceSiteAsync(VillageSiteIndex(4)));
    EXPECT_EQ(TransactionType::FinishWorkResourceSite_Collect, collected.Transaction.TransactionType);
    // The names come in the order of the commands, so moving a command in CreateFinished breaks
    // this.
    EXPECT_EQ(
        "UpdateCleanSiteCommand IncreaseCollectingResourcePropCommand IncreaseAccumulatedResourcePropCommand "
        "FinishWorkCleanRobotCommand ",
        NamesOf(collected.Transaction));
    // The rest of the answer is unchanged; this flag alone switches the transaction type.
    answer.mutable_sitecleaninfo()->set_iscleaned(true);
    Answer(Rpcs::FinishWorkResourceSite, answer);
    const auto cleaned = Await(api.FinishWorkResourceSiteAsync(VillageSiteIndex(4)));
    EXPECT_EQ(TransactionType::FinishWorkResourceSite_Clean, cleaned.Transaction.TransactionType);

    // The error is recognised by its text, although the status is only a general Internal.
    Fail(Rpcs::FinishWorkResourceSite, StatusCode::Internal, "SVR_ERROR_51200_EXCEED_INVENTORY_STORAGE_CAP");
    const auto full = Await(api.FinishWorkResourceSiteAsync(VillageSiteIndex(4)));
    EXPECT_EQ(FinishWorkResourceSiteError::SVR_ERROR_51200_EXCEED_INVENTORY_STORAGE_CAP, full.TryGetError());
}

TEST_F(WorldApis, CountTheShopsThatTheServerAnsweredFor) {
    ShopProductionApi api(*sender);
    Protocol::ProtoAllCollectProfitFromShopSegmentRes answer;
    const SegmentGuid shop(Guid::New());
    // Only one of the two shops asked for below appears in the answer.
    answer.add_segmentproductionupdateresults()->mutable_productioninfo()->set_segmentguidbytes(shop.ToByteString());
    Answer(Rpcs::AllCollectProfitFromShopSegment, answer);
    const auto result = Await(api.AllCollectProfitFromShopSegmentAsync({shop, SegmentGuid(Guid::New())}));
    // The amount follows the answer, not the request: two guids are sent, one result comes back,
    // and 1 is counted.
    EXPECT_EQ(1, result.Transaction.First<IncreaseCollectingDetailCommand>()->Amount);
    EXPECT_EQ(2, Sent(Rpcs::AllCollectProfitFromShopSegment).segmentguidbyteslist_size());
}

TEST_F(WorldApis, LeaveTheWalletAloneWhenAnAnswerIsEmpty) {
    // No answer is prepared here, so the response has none of its fields set and must lead to no
    // commands.
    EXPECT_EQ("", NamesOf(Await(CleanRobotApi(*sender).BuyCleanRobotAsync(CleanRobotGuid(2))).Transaction));
}

TEST_F(WorldApis, GoOnWithTheNextQuest) {
    QuestApi api(*sender);
    // Of the four flags only 2 starts another quest; the letters and the empty flag just complete
    // this one.
    const struct {
        const char* flag;
        const char* commands;
    } cases[] = {
        {"o", "CompleteQuestCommand "},
        {"x", "CompleteQuestCommand "},
        {"2", "CompleteQuestCommand StartQuestCommand "},
        {"", "CompleteQuestCommand "},
    };
    for (const auto& [flag, commands] : cases) {
        Protocol::ProtoCompleteQuestMemberRes answer;
        answer.set_updatedflag(flag);
        // The details are read as JSON, so the answer holds an empty array.
        answer.mutable_detail()->set_detailjsonstr("[]");
        Answer(Rpcs::CompleteQuestMember, answer);
        const QuestKey key(QuestGroupKey(7), QuestMemberIndex(1));
        const auto result = Await(api.CompleteQuestMemberAsync(key, IQuestApi::Completion::Skipped));
        EXPECT_EQ(commands, NamesOf(result.Transaction)) << flag;
    }
}

TEST_F(WorldApis, SaveOnlyTheTextsOfAPlayMap) {
    MultiPlayApi api(*sender);
    const auto result = Await(api.TemporarySaveMultiModePlayMapAsync({}));
    // Saving changes nothing in the client's records, so the transaction is an invalid one with
    // nothing to apply.
    EXPECT_TRUE(result.Transaction.IsInvalid());
    const auto& request = Sent(Rpcs::TemporarySaveMultiModePlayMap);
    EXPECT_EQ("00000000-0000-0000-0000-000000000000", request.playmapguid());
    EXPECT_TRUE(request.has_mapdescription());
    // Presence is checked, not content, because an unset field and an empty one are different
    // messages to the server.
    EXPECT_FALSE(request.has_mapname() || request.has_playmaprule() || request.has_playmapimagebytes());
}

TEST_F(WorldApis, AskOnceForTheBlocksOfABlueprint) {
    BlueprintApi api(*sender);
    const BlueprintPresetTable presets({});
    const PathTranslator files("");
    const BuildTutorialTable tutorials(std::vector<BuildTutorialInfo>{});
    const BlueprintLoader presetLoader(files, tutorials);
    const auto repo = MakeOwned<StructureModelRecordRepo>(api, presets, presetLoader);
    std::vector<BlueprintGuid> guids;
    // 31 is one more than fits into a request, so the guids go out as batches of 30 and 1.
    for (int i = 0; i < 31; ++i) guids.emplace_back(Guid::New());
    // The repeated guid must not confuse the sorting into missing and known ones.
    guids.push_back(guids.front());
    Protocol::ProtoGetBlueprintInfoListByGuidRes answer;
    // Each batch receives this whole answer; records are stored by guid, so getting one twice only
    // replaces it.
    for (const auto& guid : guids) answer.add_blueprintinfolist()->set_blueprintguidbytes(guid.ToByteString());
    Answer(Rpcs::GetBlueprintInfoListByGuid, answer);
    repo->GetBlueprintAsync(guids).GetResult();
    repo->GetBlueprintAsync(guids).GetResult();
    // Two calls for the two batches of the first round; the second round finds everything recorded
    // and sends nothing.
    EXPECT_EQ(2, calls);
    EXPECT_TRUE(repo->TryGetStructure(guids.back()));
}

TEST_F(WorldApis, GatherAllPagesOfASeller) {
    BlueprintApi api(*sender);
    Protocol::ProtoGetOnSaleBlueprintInfoListByOwnerRes page;
    for (int i = 0; i < 30; ++i) {
        page.add_simpleblueprintinfolist()->set_blueprintguidbytes(BlueprintGuid(Guid::New()).ToByteString());
    }
    Answer(Rpcs::GetOnSaleBlueprintInfoListByOwner, page);
    // A whole page at the maximum, and an empty one, are both the last.
    EXPECT_EQ(60u, Await(GetAllBlueprintListAsync(api, Mid("a"), 60)).size());
    Answer(Rpcs::GetOnSaleBlueprintInfoListByOwner, {});
    // Without a maximum an empty page ends the loop at once.
    EXPECT_EQ(0u, Await(GetAllBlueprintListAsync(api, Mid("a"))).size());
}

}
