/*
 * Tests the records around blueprints and blocks: how protocol enums are translated, how items get
 * their names, when published blueprints are asked for again, how skipped steps are counted by day
 * and how block keys are read from shards. Server answers come from a fake service or from
 * protobuf text. Time is moved by hand, through a fixed clock in one test and through frames in
 * another, so no test waits.
 */
#include <gmock/gmock.h>

#include "Base/Time/Calendar.h"
#include "Base/Types/BuildingKeys.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Tasks/FrameTime.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Blueprints/BuildModeRecords.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Model/Records/Tests/Messages.h"
#include "Protocol/Entities/Block.pb.h"
#include "Protocol/Entities/Blueprint.pb.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Model {

using testing::ElementsAre;

namespace {

void PassSeconds(int seconds) {
    // Four frames of a quarter second make one second. 0.25 is exact in a float, so the sum does
    // not drift even over several minutes.
    for (int i = 0; i < seconds * 4; ++i) Time::BeginFrame(0.25F);
}

// Has one design of each player on sale.
struct SaleOfTest : ISaleBlueprintApi {
    // Writes down every request, so that a test can tell an answer of the server from one that was
    // kept.
    Task<std::shared_ptr<const Protocol::ProtoRefreshSaleBlueprintListRes>> RefreshSaleBlueprintListAsync(
        UtcTime lastRequestTime) override {
        Requests.push_back("refresh since " + lastRequestTime.ToString());
        return Answer<Protocol::ProtoRefreshSaleBlueprintListRes>();
    }
    Task<std::shared_ptr<const Protocol::ProtoGetSaleBlueprintListRes>> GetSaleBlueprintList2Async(Mid owner) override {
        Requests.push_back(owner.ToString());
        return Answer<Protocol::ProtoGetSaleBlueprintListRes>();
    }
    template <class Response>
    Task<std::shared_ptr<const Response>> Answer() const {
        // Built anew at each call from the current Likes. A test changes Likes and sees by the
        // number whether the server was really asked again.
        Response response;
        auto& info = *response.add_saleblueprintlist();
        info.set_blueprintguidbytes(Design.ToByteString());
        info.set_likecount(Likes);
        // The task is already finished, so GetResult gives the answer at once.
        return Task<std::shared_ptr<const Response>>::FromResult(std::make_shared<const Response>(response));
    }

    BlueprintGuid Design{Guid::New()};
    int Likes = 1;
    std::vector<std::string> Requests;
};

struct PresetNames : ITextProvider {
    // Finds a text for every key and repeats the key in it, which shows what was looked up.
    std::optional<std::string> TryGet(const TextKey& key) const override { return "Name of " + key.ToString(); }
    void Clear() override {}
};

}

TEST(BlueprintTypes, GoByNamesAndNotByNumbers) {
    for (const char* name : {"Normal", "VeskAcademy", "Hjw", "HjwPremium", "NpcChaos"}) {
        Protocol::ProtoBlueprintSource source;
        // Stops the test here when the name is unknown, because the source would then have no
        // meaningful value to compare.
        ASSERT_TRUE(Protocol::ProtoBlueprintSource_Parse("BlueprintSource" + std::string(name), &source));
        EXPECT_EQ(name, EnumName(GetSource(source)));
    }
    // A preset is a source in the protocol, but GetSource does not translate it.
    EXPECT_THROW(GetSource(Protocol::BlueprintSourcePreset), ArgumentOutOfRangeException);
    EXPECT_EQ(BlueprintState::Hidden, Unmarshal(Protocol::Hidden));
    EXPECT_EQ(BlueprintState::Deleted, Unmarshal(Protocol::Deleted));
    EXPECT_EQ(Protocol::FromCustomizeDateRecommend, ToBlueprintReferrer(BlueprintType::NewestMagazine));
    EXPECT_EQ(std::nullopt, ToBlueprintReferrer(BlueprintType::Item));
    EXPECT_EQ(BlueprintType::SeasonMagazine,
              TryInferBlueprintType(BlueprintMagazineCategoryKey("SeasonUserBlueprints")));
    EXPECT_EQ(std::nullopt, TryInferBlueprintType(BlueprintMagazineCategoryKey("Presets")));
}

TEST(BlueprintItems, AreNamedInTheLanguageOfThePlayer) {
    const auto presets = TableLoadUtils::ParseTable<BlueprintPresetTable>(
        R"([{"Key":"Wheel","Title":"WheelName","CreatorType":"HJW"}])");
    const TextRepo texts(std::make_unique<PresetNames>());
    const BlueprintItemRecordNameProvider names(texts, *presets);
    // A guid is read from 16 bytes, so each of these strings is one. Both items below share the
    // same design.
    const std::string item(16, '1'), otherItem(16, '2'), design(16, '3');
    const auto response = Read<Protocol::ProtoGetTotalBlueprintItemListRes>(
        "BlueprintItems { ItemGuidBytes: '" + item + "' BlueprintInfoGuidBytes: '" + design +
        "' BlueprintName: '$Wheel' } BlueprintItems { ItemGuidBytes: '" + otherItem + "' BlueprintInfoGuidBytes: '" +
        design + "' BlueprintName: 'Mine' } BlueprintSortingInfoList { BlueprintGuidBytes: '" + design +
        "' BlueprintSource: BlueprintSourceHjw LikeCount: 5 }");
    BlueprintItemRecordSet items(response.blueprintitems(), response.blueprintsortinginfolist());
    // Taken before the name provider is set, so the 2 expected further down covers that call and
    // Add together.
    const auto version = items.Version();
    items.SetNameProvider(names);
    // '$Wheel' leads to the preset with the key Wheel, its title WheelName is the text key, and
    // the provider makes "Name of WheelName" of it. A name without the dollar sign, like 'Mine',
    // is kept.
    EXPECT_EQ("Name of WheelName", items[BlueprintItemGuid::FromByteString(item)]->Name);
    EXPECT_EQ("Mine", items[BlueprintItemGuid::FromByteString(otherItem)]->Name);
    // The maker is not part of the item. It comes from the sorting info, which is found by the
    // guid of the design.
    EXPECT_TRUE(items[BlueprintItemGuid::FromByteString(item)]->IsOriginMakerHjw());

    const auto info = Read<Protocol::ProtoSimpleBlueprintInfo>("BlueprintGuidBytes: '" + design + "'");
    items.Add({std::make_shared<BlueprintItemRecord>(BlueprintItemGuid(Guid::New()), info),
               std::make_shared<BlueprintItemRecord>(BlueprintItemGuid(Guid::New()), info)});
    EXPECT_EQ(version + 2, items.Version());
    // Two from the response and two added. The added ones have the same design but their own item
    // guids, so neither replaces the other.
    EXPECT_EQ(4, items.Count());
}

TEST(PublishedBlueprints, AreAskedForEveryTenSeconds) {
    SaleOfTest sale;
    FixedClock clock(UtcTime(100'000));
    PublishedBlueprintRecordSet records;
    UserPublishedBlueprintRecordRepo repo(records, sale, clock);
    repo.RefreshBlueprintAsync(true).GetResult();
    sale.Likes = 8;
    clock.Time = clock.Time.AddSeconds(5);
    repo.RefreshBlueprintAsync(false).GetResult();
    // Only five seconds have passed, so the server was not asked and the 8 is not seen yet.
    EXPECT_EQ(1, records[sale.Design]->LikeCount);
    clock.Time = clock.Time.AddSeconds(5);
    repo.RefreshBlueprintAsync(false).GetResult();
    EXPECT_EQ(8, records[sale.Design]->LikeCount);
    // The second answer carried the same design and replaced the record instead of adding one.
    EXPECT_EQ(1, records.Count());
    // The time sent is that of the first request. The call after five seconds asked nothing and
    // did not move it.
    EXPECT_EQ("refresh since 100000", sale.Requests.back());
}

TEST(PublishedBlueprints, OfOthersAreKeptForThreeMinutes) {
    SaleOfTest sale;
    PublishedBlueprintRecordRepoCache cache(sale);
    const Mid ann("ann"), bob("bob");
    cache.GetAsync(ann).GetResult();
    cache.GetAsync(bob).GetResult();
    // Keeps bob's blueprints beyond the three minutes, while ann's run out as usual.
    cache.SetBlockRemovingFromCache(bob);
    PassSeconds(179);
    cache.GetAsync(ann).GetResult();
    // After 179 seconds ann is still answered from the cache, so no third request appears.
    EXPECT_THAT(sale.Requests, ElementsAre("ann", "bob"));
    PassSeconds(2);
    // At 181 seconds ann is gone although she was read two seconds before: reading does not extend
    // the time.
    EXPECT_FALSE(cache.TryGetRecord(ann, sale.Design));
    EXPECT_TRUE(cache.TryGetRecord(bob, sale.Design));

    cache.UnsetBlockRemovingFromCache();
    PassSeconds(179);
    // Bob was fetched 360 seconds ago but is still there, so his three minutes do not run from the
    // fetch once he was blocked.
    EXPECT_TRUE(cache.TryGetRecord(bob, sale.Design));
    cache.GetAsync(ann).GetResult();
    EXPECT_THAT(sale.Requests, ElementsAre("ann", "bob", "ann"));
}

TEST(BuildMode, CountsTheStepsThatWereSkippedToday) {
    BlueprintBuildModeRecordSet records(
        Read<Protocol::ProtoGetBlueprintBuildModeInfoListRes>(
            "BlueprintBuildModeInfoList { SegmentGuidBytes: '0123456789abcdef' CurrentStep: 2 TotalStep: 2 }"),
        3, ClockUtils::ParsePSTToUtcTime("2024-03-05-23"));
    // Complete because the current step, 2, has reached the total of 2.
    EXPECT_TRUE(records[SegmentGuid::FromByteString("0123456789abcdef")].IsComplete);
    EXPECT_FALSE(records.AddNew(SegmentGuid(Guid::New())).IsComplete);
    // Eleven in the evening Pacific time is already the next day in UTC. The 3 skips are found
    // under the earlier date, so the day is the Pacific one.
    EXPECT_EQ(3, records.GetUseHelpSkipCount(GameDate::Parse("2024-03-05")));
    records.IncreaseUseHintSkipCount(GameDate::Parse("2024-03-06"));
    // The new day starts from 0, so one more skip makes 1 and not 4.
    EXPECT_EQ(1, records.GetUseHelpSkipCount(GameDate::Parse("2024-03-06")));
}

TEST(BlockUnlocks, AreReadFromTheirShards) {
    Protocol::ProtoGetBlockUnlockInfoRes response;
    auto& shard = *response.add_blockunlockinfolist();
    shard.set_shardkey(2);
    shard.set_flags("xx-");
    const BlockUnlockInfoRecord blocks(response.blockunlockinfolist());
    // The only '-' stands at index 2 of shard 2, and 2 * 1024 + 2 is 2050. The two blocks marked
    // with x are left out.
    EXPECT_THAT(blocks.Expose(), ElementsAre(BlockKey(2050)));
}

}
