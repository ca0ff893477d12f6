/*
 * Checks against mocked servers how BlueprintBuildResultApplier prices a skip, keeps track of a
 * step, skips the rest of a plan and makes a temporary save. One test runs these calls in order on
 * a single applier, so the record that the step changed is still there when the skip comes. Both
 * server interfaces are strict mocks, and a call without an expectation fails the test. The
 * tables, the plan and the stock are small enough to trace by hand.
 */
#include <gmock/gmock.h>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Blueprints/BlueprintBuildResultApplier.h"
#include "Model/Records/Blueprints/BuildModeRecords.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BuildingManagementApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

using namespace Network;
using testing::ElementsAre;

namespace {

// Only the skip gets an expectation. Under StrictMock a call to one of the other three methods
// fails the test.
struct BlueprintApiOfTest : IBuildBlueprintApi {
    MOCK_METHOD(Task<CompleteBlueprintBuildModeApiResult>, CompleteBlueprintBuildModeAsync,
                (SegmentGuid, std::vector<BlockNode>), (override));
    MOCK_METHOD(Task<std::shared_ptr<const Protocol::ProtoGetBlueprintBuildModeInfoListRes>>,
                GetBlueprintBuildModeInfoListAsync, (), (override));
    MOCK_METHOD(Task<std::shared_ptr<const Protocol::ProtoGetBlueprintBuildModeDetailInfoRes>>,
                GetBlueprintBuildModeDetailInfoAsync, (SegmentGuid), (override));
    MOCK_METHOD(Task<SkipBlueprintBuildModeApiResult>, SkipBlueprintBuildModeAsync,
                (SegmentGuid, std::vector<BlockNode>, Skip), (override));
};

// Only the temporary save gets an expectation, so a call to another of these methods fails the
// test too.
struct BuildingApiOfTest : IBuildingManagementApi {
    MOCK_METHOD(Task<ActivateBuildingApiResult>, ActivateBuildingAsync, (SegmentGuid), (override));
    MOCK_METHOD(Task<ActivateOriginalAttractionApiResult>, ActivateOriginalAttractionAsync,
                (SegmentGuid, std::string, NimbLanguage, BuildingBlueprint, std::vector<BlockPackageKey>), (override));
    MOCK_METHOD(Task<TemporarySaveAttractionBuildBlockInfoApiResult>, TemporarySaveAttractionBuildBlockInfoAsync,
                (SegmentGuid, StructureModel), (override));
    MOCK_METHOD(Task<HelpSaveAttractionBuildBlockInfoApiResult>, HelpSaveAttractionBuildBlockInfoAsync,
                (SegmentGuid, StructureModel), (override));
    MOCK_METHOD(Task<StartRenovateAttractionSegmentApiResult>, StartRenovateAttractionSegmentAsync, (SegmentGuid),
                (override));
    MOCK_METHOD(Task<CompleteRenovateAttractionSegmentApiResult>, CompleteRenovateAttractionSegmentAsync,
                (BuildingKey, SegmentGuid, StructureModel, BuildingBlueprint, std::string, NimbLanguage, bool),
                (override));
    MOCK_METHOD(Task<CollectResidenceApiResult>, CollectResidenceAsync, (), (override));
    MOCK_METHOD(Task<ChangeSignatureSegmentApiResult>, ChangeSignatureSegmentAsync, (SegmentGuid), (override));
    MOCK_METHOD(Task<UpdateAttractionMannequinInfoApiResult>, UpdateAttractionMannequinInfoAsync,
                (SegmentGuid, std::vector<PipoMannequinState>, std::vector<PerkKey>), (override));
};

}

// A lamp is special, and a candle stands in for it. The player has one lamp left.
TEST(BlueprintBuildResultApplier, UsesTheSpecialBlocksThatThePlayerHas) {
    constexpr BlockKey wall{1}, lamp{2}, candle{3};
    const auto at = [](BlockKey key, int x) { return BlockNode(key, BlockPlacement(BlockCoord3(x, 0, 0))); };
    // The lamp alone has a grade and an alternative, key 3, which is the candle. The wall and the
    // candle have nothing but their keys.
    const auto blocks = TableLoadUtils::ParseTable<BlockDetailTable>(
        R"([{"Key": 1}, {"Key": 2, "Grade": "B", "AltBlockKey": 3}, {"Key": 3}])");
    const ReplacementBlockTable replacements(*blocks);
    // Two steps: the wall at 0 with a lamp at 1, then lamps at 2 and 3. The plan wants three
    // lamps, and the stock below has one.
    const BuildingBlueprint plan{"", {{{at(wall, 0), at(lamp, 1)}, false}, {{at(lamp, 2), at(lamp, 3)}, false}}};
    const SpecialBlockInventory stock{Dictionary<BlockKey, int>{{lamp, 1}}};
    const BuildTutorialModeSettings settings{.SkipCrystalPricePerSubstep = Crystal(3)};
    testing::StrictMock<BlueprintApiOfTest> api;
    testing::StrictMock<BuildingApiOfTest> buildings;
    TransactionNotifier notifier;
    Transactor transactor(notifier);
    BlueprintBuildModeRecordSet records;
    SignalBus signals;
    const SegmentGuid site;
    // The record is added before the first call, and the checks below read it by the same key.
    records.AddNew(site);
    // Locals are destroyed in reverse order, so whatever the applier refers to has to be declared
    // above it.
    BlueprintBuildResultApplier applier(
        {api, buildings, plan, transactor, records, signals, stock, *blocks, replacements, settings}, site);

    // Two substeps at 3 crystals each make 6.
    EXPECT_EQ(Crystal(6), applier.CalculateSkipPrice(2));
    // No expectation is set yet, so a server call would already fail here. The step is kept in the
    // record alone.
    EXPECT_TRUE(applier.StepClear(1, false, {}).GetResult().IsEmpty()) << "The server is not asked.";
    EXPECT_EQ(1, records[site].Step);
    // The total is the number of steps in the plan, not of its blocks.
    EXPECT_EQ(2, records[site].TotalStep);

    // The message is empty and the transaction has no commands, so the lamp counted below cannot
    // come from the server.
    const SkipBlueprintBuildModeApiResult answer(std::make_shared<Protocol::ProtoSkipBlueprintBuildModeRes>(),
                                                 Model::Transaction(TransactionType::ActivateBuilding, CommandList()));
    // The building already has the wall at 0 and a candle at 1, which leaves the lamps at 2 and 3.
    // The one lamp in stock covers the place at 2, so only the lamp at 3 is sent. The expectation
    // has to be set before the skip is called.
    EXPECT_CALL(api, SkipBlueprintBuildModeAsync(site, ElementsAre(at(lamp, 3)), IBuildBlueprintApi::Skip::Plain))
        .WillOnce([&](auto...) { return Task<SkipBlueprintBuildModeApiResult>::FromResult(answer); });
    const StructureModel built({at(wall, 0), at(candle, 1)});
    const auto result = applier.SkipBuildTutorial(built).GetResult();
    // One lamp is spent, for the place at 2.
    EXPECT_EQ(1, *result.second.Find(lamp));

    // A refusal for lack of items has to come back as false. An exception would fail the check
    // below.
    const TemporarySaveAttractionBuildBlockInfoApiResult refusal(
        TemporarySaveAttractionBuildBlockInfoError::SVR_ERROR_51202_NOT_ENOUGH_ITEM);
    EXPECT_CALL(buildings, TemporarySaveAttractionBuildBlockInfoAsync(site, built)).WillOnce([&](auto...) {
        return Task<TemporarySaveAttractionBuildBlockInfoApiResult>::FromResult(refusal);
    });
    EXPECT_FALSE(applier.TemporarySaveBuildTutorial(built).GetResult());
}

}
