/*
 * Checks reward groups from the script or table they are read from, through merging, prices and
 * removal, to the order in which they are shown. A RewardGroup holds nothing, one entry or a list,
 * and several calls behave differently for these forms. FakeDetails derives grades and orders from
 * the digits of the keys, so expected orders can be worked out by hand. The fixture counts logged
 * errors, because bad input is often logged and replaced by a default instead of thrown.
 */
#include <gtest/gtest.h>

#include "Base/Records/BlockRewardsInputModel.h"
#include "Base/Records/RewardInfo.h"
#include "Base/Records/RewardItems.h"
#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

namespace {

using Rewards = std::vector<RewardPair>;

// Blocks from 100 on are special, those from 200 on mannequins, and all else is ordered by its key.
class FakeDetails : public IRewardItemDetails {
public:
    Block GetBlock(BlockKey key) const override {
        const int value = key.GetValue();
        // Key 302 is a mannequin with grade 2, since 302 % 200 is 102; 201 is a mannequin with
        // grade 0; 102 is no mannequin and has grade 2. The negated key puts greater keys first.
        return {value >= 200, value % 200 >= 100 ? value % 100 : 0, -value};
    }
    Costume GetCostume(CostumeItemKey key) const override {
        const int value = key.GetValue();
        // The hundreds are the part, the tens the grade, and odd keys sort behind even ones. Key
        // 16 is part 0, grade 1, order 0.
        return {static_cast<PipoFashionPartType>(value / 100), static_cast<CostumeGrade>(value / 10 % 10), value % 2};
    }
    PerkPipoGrade GetGrade(PerkKey key) const override { return static_cast<PerkPipoGrade>(key.GetValue() / 100); }
    std::string GetName(BlueprintPresetKey key) const override { return key.ToString(); }
    int GetSortBy(ItemCurrencyType currency) const override { return -static_cast<int>(currency); }
    int GetSortBy(BadgeKey key) const override { return -key.GetValue(); }
    int GetSortBy(ProfileCardBackgroundKey key) const override { return -key.GetValue(); }
};

struct Reward : testing::Test {
    FakeDetails Details;
    RewardPairComparerForRewardList Comparer{Details};
    // Declared ahead of Listener, whose callback writes to it, so that it is initialised first and
    // destroyed last.
    int ErrorCount = 0;
    Log::Listener Listener{[this](const LogLine& line) { ErrorCount += line.Kind == LogKind::Error; }};
};

Rewards ToList(const RewardGroup& group) { return {group.begin(), group.end()}; }

const RewardPair Coins(GreenEssence(5)), OneBlock(BlockKey(1), 1);

}

TEST_F(Reward, IsReadFromAScript) {
    // The script nests entries in groups, and all groups end up in one flat list. The first text
    // of an entry has no effect here. A currency needs no key and so has three texts where a block
    // has four; numbers may be quoted or not.
    const Rewards both{{ItemCurrencyType::GreenEssence, 100}, {BlockKey(1234), 2}};
    EXPECT_EQ(both,
              ToList(RewardGroup::Parse(R"({"Rewards":[[["a","GreenEssence",100]],[["","Block","1234","2"]]]})")));
    EXPECT_TRUE(RewardGroup::Parse(R"({"Rewards":[[["a","Pipo","17","1"]]]})").IsSingle());
    EXPECT_TRUE(RewardGroup::Parse("").IsEmpty());
    EXPECT_TRUE(RewardGroup::Parse("{}").IsEmpty());
    EXPECT_EQ(0, ErrorCount);
    // An unknown type is no exception: it becomes the default currency, keeps its amount of 5 and
    // logs one error.
    EXPECT_EQ(RewardPair(ItemCurrencyType{}, 5), RewardGroup::Parse(R"({"Rewards":[[["a","Gold","5"]]]})").Single());
    EXPECT_EQ(1, ErrorCount);
}

TEST_F(Reward, RefusesABrokenScript) {
    const auto parse = [](std::vector<std::string> tokens) { return RewardPair::Parse(tokens); };
    // Here the shape is what fails: a type that can't be parsed from a script, a key that is no
    // number, too few texts, none at all, and last a group whose entry is a text and not a list.
    EXPECT_THROW(parse({"a", "Blueprint", "b", "1"}), ArgumentException);
    EXPECT_THROW(parse({"a", "Block", "x", "1"}), FormatException);
    EXPECT_THROW(parse({"a", "Block"}), IndexOutOfRangeException);
    EXPECT_THROW(parse({}), IndexOutOfRangeException);
    EXPECT_THROW(RewardGroup::Parse(R"({"Rewards":[["a"]]})"), JsonException);
}

TEST_F(Reward, IsOneEntryOrAList) {
    // A single entry with amount 0 counts as no reward. Concat, tested at the end, keeps such
    // entries.
    EXPECT_TRUE(RewardGroup(ItemCurrencyType::GreenEssence, 0).IsEmpty());
    const RewardGroup single(Rewards{Coins});
    EXPECT_TRUE(single.IsSingle());
    // A single entry is returned for index 7 as well, while a list checks the index: three entries
    // make list[3] throw.
    EXPECT_EQ(Coins, single[7]);
    const RewardGroup list({Coins, OneBlock, Coins});
    EXPECT_EQ(10, list.Sum(ItemCurrencyType::GreenEssence));
    EXPECT_EQ(1, list[BlockKey(1)]);
    // This takes the first matching entry, 5, where Sum above adds both to 10.
    EXPECT_EQ(GreenEssence(5), list.TryGetGreenEssence());
    EXPECT_FALSE(list.TryGetCrystal());
    EXPECT_THROW(list[3], IndexOutOfRangeException);
    EXPECT_THROW(RewardGroup::Empty[0], IndexOutOfRangeException);
}

// Copies share their entries. Removing a block through the copy also takes it out of the const
// original, so a group that others hold must not be changed by Remove.
TEST_F(Reward, LosesEntriesInAllCopies) {
    const RewardGroup list({Coins, OneBlock});
    RewardGroup copy = list;
    copy.Remove(BlockKey(1));
    EXPECT_EQ(Rewards{Coins}, ToList(list));
    // Dropping the one entry of a single group leaves an empty group, not a broken one.
    EXPECT_TRUE(RewardGroup(PerkKey(3), 1).DiscardPipos().IsEmpty());
    EXPECT_EQ(Rewards{Coins}, ToList(RewardGroup({Coins, {PerkKey(3), 1}}).DiscardPipos()));
}

TEST_F(Reward, HasThePriceOfItsFirstCurrency) {
    // The block ahead is passed over and the coins behind are ignored: the first currency is the
    // price.
    EXPECT_EQ(Price(TimeCurrencyType::MultiPlayToken, 3),
              RewardGroup({OneBlock, {TimeCurrencyType::MultiPlayToken, 3}, Coins}).GetPrice());
    // Without a currency a lone entry serves as the price itself. Two such entries leave the
    // choice open and throw, while an empty group has no price.
    EXPECT_EQ(Price(OneBlock), RewardGroup(OneBlock).GetPrice());
    EXPECT_FALSE(RewardGroup::Empty.GetPrice());
    EXPECT_THROW(RewardGroup({OneBlock, OneBlock}).GetPrice(), InvalidOperationException);
}

TEST_F(Reward, MergesCurrenciesAndItems) {
    const RewardGroup parts({{ItemCurrencyType::FreeCrystal, 3},
                             {BlockKey(9), 1},
                             {ItemCurrencyType::PaidCrystal, 2},
                             {ItemCurrencyType::GreenEssence, 0},
                             {SeasonCurrencyKey("BlockMileage_1"), 4}});
    // Free and paid crystals fold into one entry, 3 + 2 = 5, the zero amount vanishes, and the
    // block moves ahead of the currencies. For display the season currency comes before the
    // crystals.
    const Rewards folded{{BlockKey(9), 1}, {ItemCurrencyType::Crystal, 5}, {SeasonCurrencyKey("BlockMileage_1"), 4}};
    EXPECT_EQ(folded, ToList(RewardGroup::MergeSameCurrencyReward(parts)));
    EXPECT_EQ((Rewards{folded[0], folded[2], folded[1]}), parts.ConvertToDisplayRewardPairs());

    // Merge adds up 5 and -5 and keeps the resulting 0 as an entry, unlike the folding above.
    const RewardGroup merged = RewardGroup::Merge(RewardGroup({Coins, OneBlock}), RewardPair(GreenEssence(-5)));
    EXPECT_EQ((Rewards{OneBlock, {ItemCurrencyType::GreenEssence, 0}}), ToList(merged));

    // A group made from an empty list is merged silently, but RewardGroup::Empty logs an error, so
    // the two empty forms are not interchangeable here.
    RewardGroup::MergeSameCurrencyReward(RewardGroup(Rewards()));
    EXPECT_EQ(0, ErrorCount);
    RewardGroup::MergeSameCurrencyReward(RewardGroup::Empty);
    EXPECT_EQ(1, ErrorCount);
}

TEST_F(Reward, IsShownInOrder) {
    // The list is the expected order, and the fake details explain it. Costumes 2 and 4 tie in
    // part, grade and order, so the lower key decides; 1 is odd and follows them. Mannequin 205
    // comes before 201 by its negated key, and both before 301 and 302, which have a grade.
    const std::vector<ItemKey> ordered{
        PerkKey(202),
        PerkKey(201),
        PerkKey(105),  // The highest grade first.
        CostumeItemKey(16),
        CostumeItemKey(2),
        CostumeItemKey(4),
        CostumeItemKey(1),    // Grade, then order.
        CostumeItemKey(100),  // The next part.
        BlockKey(205),
        BlockKey(201),
        BlockKey(301),
        BlockKey(302),  // Mannequins of both sorts.
        ProfileCardBackgroundKey(2),
        ProfileCardBackgroundKey(1),
        BlueprintPresetKey("A"),
        BlueprintPresetKey("B"),
        BlockKey(101),
        BlockKey(102),  // Special by grade.
        BlockKey(2),
        BlockKey(1),  // Normal by order.
        SeasonCurrencyKey("CostumeMileage_1"),
        SeasonCurrencyKey("BlockMileage_1"),
        ItemCurrencyType::Crystal,
        ItemCurrencyType::GreenEssence,
        FunctionalItemKey(1),
        FunctionalItemKey(2),
        TimeCurrencyType::MultiPlayToken,
        MiscItemType::Like,
        BadgeKey(2),
        BadgeKey(1),
    };
    // Compares all pairs in both directions and also each entry with itself. This shows that the
    // order is consistent, which sorting needs; checking neighbours alone would miss a cycle.
    for (std::size_t i = 0; i < ordered.size(); ++i) {
        for (std::size_t k = 0; k < ordered.size(); ++k) {
            EXPECT_EQ(i <=> k, Comparer.Compare({ordered[i], 1}, {ordered[k], 1}))
                << ordered[i].ToString() << " " << ordered[k].ToString();
        }
    }
    // A default entry has no type that could be ranked.
    EXPECT_THROW(Comparer.Compare({}, {}), ArgumentOutOfRangeException);
}

TEST_F(Reward, SortsItsBlocks) {
    const RewardGroup rewards({{BlockKey(201), 1}, {BlockKey(102), 3}, Coins, {BlockKey(3), 2}});
    // The second argument lists the newly acquired keys. The coins are dropped, 201 is a
    // mannequin, 102 special by its grade and 3 normal. Normal blocks are kept as bare keys,
    // without the amount of 2.
    const auto blocks = BlockRewardsInputModel::FilterOutBlockRewards(rewards, {BlockKey(102)}, Details);
    EXPECT_EQ((std::vector<BlockKeyAndAmount>{{BlockKey(201), 1}}), blocks.MannequinBlocks);
    EXPECT_EQ((std::vector<BlockKeyAndAmount>{{BlockKey(102), 3}}), blocks.SpecialBlocks);
    EXPECT_EQ(std::vector{BlockKey(3)}, blocks.NormalBlocks);
    EXPECT_EQ(std::vector{BlockKey(102)}, blocks.NewlyAcquiredSpecialBlocks());
    EXPECT_TRUE(blocks.NewlyAcquiredNormalBlocks().empty());
}

TEST_F(Reward, IsReadFromItsRowOnce) {
    const auto row = Json::Read<RewardInfo>(R"({"RewardKey":3,"RewardScript":{"Rewards":[[["a","Gold","5"]]]}})");
    // Reading the row does not parse its script yet. The first access does and logs the unknown
    // type; the second uses the kept result, so the count stays at 1.
    EXPECT_EQ(0, ErrorCount);
    EXPECT_EQ(5, row.RewardGroup().Single().Amount);
    EXPECT_EQ(5, row.RewardGroup().Single().Amount);
    EXPECT_EQ(1, ErrorCount);
}

TEST_F(Reward, ComesFromTheItemsOfATable) {
    const auto items = Json::Read<RewardItems>(R"({
        "Currency": {"FreeCrystal": 3, "PaidCrystal": 4, "GreenEssence": 0}, "TimeCurrency": {"MultiPlayToken": 1},
        "FunctionalItem": [[7, 2]], "CostumeItem": [[8, 1]], "VeskMasterExp": 50, "Pipo": [17, 17],
        "Blueprint": [["Cafe", "2", "WithVesk"]], "Block": [5], "SpecialBlock": [[6, 3]], "Mannequin": [[9, 1]],
        "SeasonBlockMileage": [["CostumeMileage_1", "40"]], "Badge": [["4"]], "ProfileCardBackground": [["6"]]})");
    // The order of the groups is fixed and differs from the order in the JSON. A pipo listed twice
    // gives two entries, a badge without an amount counts as 1, and the experience does not
    // appear.
    const Rewards all{{ItemCurrencyType::FreeCrystal, 3},
                      {ItemCurrencyType::PaidCrystal, 4},
                      {ItemCurrencyType::GreenEssence, 0},
                      {TimeCurrencyType::MultiPlayToken, 1},
                      {FunctionalItemKey(7), 2},
                      {CostumeItemKey(8), 1},
                      {PerkKey(17), 1},
                      {PerkKey(17), 1},
                      {BlueprintPresetKey("Cafe"), 2},
                      {SeasonCurrencyKey("CostumeMileage_1"), 40},
                      {BlockKey(5), 1},
                      {BlockKey(6), 3},
                      {BlockKey(9), 1},
                      {BadgeKey(4), 1},
                      {ProfileCardBackgroundKey(6), 1}};
    EXPECT_EQ(all, ToList(items.ToRewardGroup()));
    // Leaves out the first three entries; the time currency is not counted among those and stays.
    EXPECT_EQ(Rewards(all.begin() + 3, all.end()), ToList(items.ToRewardGroupExceptCurrency()));
    // Of the 15 entries the three from the block lists go, ordinary, special and mannequin, which
    // leaves 12. The costume is the next to go.
    EXPECT_EQ(12, items.ToRewardGroupExceptBlocks().Count());
    EXPECT_EQ(11, items.ToRewardGroupExceptBlocksAndCostumes().Count());
    EXPECT_EQ(BlueprintReward(BlueprintPresetKey("Cafe"), 2, true), items.Blueprints()[0]);
    // Gives the free crystals, 3, and does not add the 4 paid ones.
    EXPECT_EQ(Crystal(3), items.Crystal());
    // An amount of 0 counts as absent here, although the full group lists it.
    EXPECT_FALSE(items.TryGetGreenEssence());
    EXPECT_EQ(Price(ItemCurrencyType::FreeCrystal, 3), items.ToPrice());
}

TEST_F(Reward, IsNeverNothing) {
    const auto items = Json::Read<RewardItems>(R"({"VeskMasterExp": 50})");
    // The experience alone does not make the items non-empty.
    EXPECT_TRUE(items.IsEmpty());
    EXPECT_TRUE(items.ToRewardGroupExceptCurrency().IsEmpty());
    EXPECT_EQ(0, ErrorCount);
    EXPECT_EQ(RewardPair(ItemCurrencyType::BlockPiece, INT32_MAX), items.Single());
    EXPECT_EQ(1, ErrorCount);
}

TEST(RewardGroup, KeepsEntriesOfNothingWhenItGrows) {
    const RewardPair none(ItemCurrencyType::Crystal, 0);
    const RewardGroup group = RewardGroup::Concat(RewardGroup(RewardPair(BlockKey(3), 1)), none);
    EXPECT_EQ((Rewards{{BlockKey(3), 1}, none}), ToList(group));
}

}
