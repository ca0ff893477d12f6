/*
 * Parses the gacha tables from inline JSON and checks the gates, their tutorial overrides, the
 * chances and the random pools. A gate names its groups and its weights by key. The chances follow
 * those keys through groups and collections to single pipos, then multiply a pipo's own weight by
 * the weight of its grade. Gates are also checked against the time at which they close.
 */
#include "Base/Types/TimeParsing.h"
#include "Data/Tables/Collections/PipoCollectionTable.h"
#include "Data/Tables/Gacha/PipoGachaChances.h"
#include "Data/Tables/Gacha/PipoGachaGateTable.h"
#include "Data/Tables/Gacha/PipoGachaTables.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/Pipos/RandomPipoTables.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

using PipoGacha = TableTest;

TEST_F(PipoGacha, ShowsTheGateThatClosesLastFirst) {
    const auto gates = Parse<PipoGachaGateTable>(R"([
        {"Key":"Last","SortOrder":3}, {"Key":"Always","SortOrder":1},
        {"Key":"Soon","SortOrder":1,
         "AvailableTerm":{"StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-02-01T00:00:00Z"}},
        {"Key":"Late","SortOrder":1,
         "AvailableTerm":{"StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-03-01T00:00:00Z"}}])");
    std::string keys;
    for (const PipoGachaGateInfo& gate : *gates) keys += gate.Key.ToString() + " ";
    // SortOrder comes first, so "Last" with 3 is at the end. Within order 1 the later end date
    // leads, and a gate without a term follows those that have one.
    EXPECT_EQ("Late Soon Always Last ", keys);

    const UtcTime february = ClockUtils::ParseDateTime("2024-02-01T00:00:00Z");
    const PipoGachaGateInfo& soon = (*gates)[PipoGachaGateKey("Soon")];
    // The gate is still open at the very instant of its end date and closed one second later.
    EXPECT_TRUE(soon.IsAvailableAt(february));
    EXPECT_FALSE(soon.IsAvailableAt(february.AddSeconds(1)));
    EXPECT_TRUE((*gates)[PipoGachaGateKey("Always")].IsAvailableAt(february));
}

TEST_F(PipoGacha, HasOtherPricesForNewPlayers) {
    const auto tutorials = Parse<PipoGachaTutorialTable>(R"([
        {"Key":"First","TutorialPipoGachaGateKey":"Gate","Override":{"PipoGachaPriceKey":"Free"}},
        {"Key":"Second","TutorialPipoGachaGateKey":"Gate"}])");
    EXPECT_EQ(nullptr, tutorials->TryGet(PipoGachaGateKey("Other")));
    PipoGachaGateInfo gate;
    gate.PriceKey = PipoGachaPriceKey("Dear");
    gate.GateDisplayImageAsset = gate.BridgePassPortAsset = "Image";
    // Both tutorials name this gate, and the first row is used. The gate passed in supplies
    // whatever the override keeps.
    const PipoGachaTutorialGateInfo shown = tutorials->TryGet(PipoGachaGateKey("Gate"))->OverrideGateInfo(gate);
    EXPECT_EQ("First", shown.TutorialKey.ToString());
    EXPECT_EQ("Free", shown.PriceKey.ToString());
    // This image is kept from the gate although the override does not mention it, but the passport
    // image below comes out empty.
    EXPECT_EQ("Image", shown.GateDisplayImageAsset);
    EXPECT_EQ("", shown.BridgePassPortAsset);
}

// Whoever is in two groups does not come more often for that.
TEST_F(PipoGacha, BringsPiposByTheirWeightAndThatOfTheirGrade) {
    const auto groups = Parse<PipoGachaPipoGroupTable>(
        R"([{"Key":"All","CollectionKey":"All"},{"Key":"Best","CollectionKey":"Best"}])");
    // Pipo 3 is in both collections. The order of the entries, 3, 1, 2, is also the order of the
    // chances.
    const auto collections =
        Parse<PipoCollectionTable>(R"([{"Key":"All","PerkEntry":[3,1,2]},{"Key":"Best","PerkEntry":[3]}])");
    const auto weights =
        Parse<PipoGachaWeightTable>(R"([{"Key":"Rare","MasterWeight":1,"ExpertWeight":2,"CitizenWeight":4}])");
    const auto pipos = Parse<PerkPipoDetailTable>(R"([{"Key":1,"Grade":"Citizen","GachaWeight":30},
        {"Key":2,"Grade":"Expert","GachaWeight":15},{"Key":3,"Grade":"Master","GachaWeight":5}])");
    PipoGachaGateInfo gate;
    gate.WeightKey = PipoGachaWeightKey("Rare");
    gate.PipoGroups = {PipoGachaGroupKey("All"), PipoGachaGroupKey("Best")};
    // Own weight times grade weight: 5 × 1 = 5 for Master, 30 × 4 = 120 for Citizen and 15 × 2 =
    // 30 for Expert. Pipo 3 is listed once with 5, not twice and not with 10.
    const std::vector<PipoGachaChance> expected{{PerkKey(3), 5}, {PerkKey(1), 120}, {PerkKey(2), 30}};
    EXPECT_EQ(expected, PipoGachaChances(*groups, *collections, *weights, *pipos)[gate]);
}

TEST_F(PipoGacha, LogsEveryMissingPoolOfLooks) {
    const auto pools = Parse<VariousRandomPipoPoolTable>(R"([{"Key":1}])");
    // Asks twice because the miss must be logged on each request and not only on the first. The
    // result is an empty pool, not an exception.
    for (int request = 0; request < 2; ++request) {
        EXPECT_TRUE((*pools)[VariousRandomPipoAppearancePoolKey(2)].Fixed.empty());
        EXPECT_THAT(TakeLog(), testing::StartsWith("[VariousRandomPipoPoolTable] "));
    }
    // The parts table does not accept a repeated key and throws at parsing.
    EXPECT_THROW(Parse<VariousRandomPipoPartsPoolTable>(R"([{"Key":1},{"Key":1}])"), ArgumentException);
}

}
