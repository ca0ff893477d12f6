/*
 * Checks that rewards in the tables can be given: that the items looked up here exist, that blocks
 * are of the kind they are listed as, and that amounts are high enough. ValidateTyped runs one
 * check per sort of reward, loading the tables through the cached loader. All of them report
 * through Require, which throws, so the first failure ends the validation and later ones show only
 * once it is corrected.
 */
#include "Data/Tables/Rewards/RewardItemsValidator.h"

#include <fmt/format.h>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/Seasons/SeasonTables.h"

namespace Nimb::Data {

namespace {

// Formats the message only on failure. The message is a parameter and not a constant, so
// fmt::runtime is needed, and the compiler does not compare placeholders with values: a message
// with more placeholders than values fails only when it is used. Spare values are ignored.
template <class... Value>
void Require(bool holds, std::string_view message, const Value&... values) {
    if (!holds) throw TableValidationException(fmt::format(fmt::runtime(message), LogText(values)...));
}

// What differs between the three lists of blocks: the test for belonging to the list and the
// messages. The first two messages are given the key, the last one the key and the amount.
// Includes is a plain function pointer, so the lambdas below must not capture anything.
struct BlockKind {
    bool (*Includes)(const BlockDetailInfo& block);
    std::string_view IsOfOtherKind, IsNotExistable, HasNoAmount;
};
constexpr BlockKind normalBlocks{[](const BlockDetailInfo& block) { return !block.IsSpecialBlock(); },
                                 "브릭 키 [{}]는 일반 브릭이 아닌데 일반 브릭 보상으로 포함되어 있습니다.",
                                 "일반 브릭 키 [{}]는 Existable == false 이지만 보상에 포함되어 있습니다.", ""};
constexpr BlockKind specialBlocks{[](const BlockDetailInfo& block) { return block.IsSpecialBlock(); },
                                  "브릭 키 [{}]는 특별 브릭이 아닌데 특별 브릭 보상으로 포함되어 있습니다.",
                                  "특별 브릭 키 [{}]는 Existable == false 이지만 보상에 포함되어 있습니다.",
                                  "특별 브릭 키 [{}]의 수량이 1 이상이 아닙니다: {}"};
constexpr BlockKind mannequinBlocks{
    [](const BlockDetailInfo& block) { return block.IsMannequin; },
    "마네킹 브릭 키 [{}]는 IsMannequin == false 이지만 마네킹 보상으로 포함되어 있습니다.",
    "마네킹 브릭 키 [{}]는 Existable == false 이지만 보상에 포함되어 있습니다.",
    "마네킹 브릭 키 [{}]의 수량이 1 이상이 아닙니다: {}"};

// The order matters: the key must be known to exist before the row is read, and the row is needed
// for the kind and for Existable.
void CheckBlock(const BlockDetailTable& blocks, const BlockKind& kind, BlockKey key, int amount) {
    Require(blocks.Contains(key), "브릭 키 [{}]가 존재하지 않습니다.", key);
    const BlockDetailInfo& block = blocks[key];
    Require(kind.Includes(block), kind.IsOfOtherKind, key);
    Require(block.Existable, kind.IsNotExistable, key);
    Require(amount >= 1, kind.HasNoAmount, key, amount);
}

void CheckBlocks(const RewardItems& reward, const BlockDetailTable& blocks) {
    // Normal blocks are listed without an amount. The 1 always passes the check of the amount, so
    // that message is not used for them.
    for (const BlockKey key : reward.NormalBlocks()) CheckBlock(blocks, normalBlocks, key, 1);
    for (const auto& [key, amount] : reward.SpecialBlocks()) CheckBlock(blocks, specialBlocks, key, amount);
    for (const auto& [key, amount] : reward.MannequinBlocks()) CheckBlock(blocks, mannequinBlocks, key, amount);
}

// Checks the preset, then the structure it names, then the amount, and the blocks of the structure
// only if they are given along with it. A blueprint without its blocks may therefore contain some
// that are not Existable.
void CheckBlueprint(const BlueprintReward& blueprint, const BlueprintPresetTable& presets,
                    const BlockDetailTable& blocks, ICachedLoader& loader) {
    const auto& [key, amount, isWithBlocks] = blueprint;
    const BlueprintPresetInfo* preset = presets.TryGet(key);
    // Has to stand before the preset is used, since TryGet gives null for an unknown key.
    Require(preset, "도면 프리셋 키 [{}]가 존재하지 않습니다.", key);
    // Loaded even when no blocks are given, because the path has to be valid in either case.
    const StructureModel structure = loader.LoadBuildingTemplate(preset->BuildingBlueprint);
    Require(structure != StructureModel::Error, "도면 프리셋 키 [{}]의 BuildingBlueprint 경로가 유효하지 않습니다: {}",
            key, preset->BuildingBlueprint);
    Require(amount >= 1, "도면 프리셋 키 [{}]의 지급 수량이 1 이상이 아닙니다: {}", key, amount);
    if (!isWithBlocks) return;
    for (const BlockNode& node : structure) {
        Require(blocks[node.BlockKey].Existable,
                "도면 프리셋 키 [{}]의 WithVesk == true인데 Existable == false인 브릭 [{}]이 포함되어 있습니다.", key,
                node.BlockKey);
    }
}

// Zero is allowed for currencies, unlike for the other rewards with amounts, which need at least
// 1. Only time currencies are looked up in a table; for the others just the amount is checked.
void CheckCurrencies(const RewardItems& reward, ICachedLoader& loader) {
    constexpr std::string_view isNegative = "{} Currency 수량이 0 이상이 아닙니다: {}";
    for (const auto& [type, amount] : reward.CurrencyItems()) Require(amount >= 0, isNegative, type, amount);
    const auto& table = loader.LoadTable<TimeCurrencyTable>();
    for (const auto& [type, amount] : reward.TimeCurrencyItems()) {
        // The rows are searched one by one for the type.
        const bool exists = std::ranges::find(table, type, &TimeCurrencyInfo::Type) != table.end();
        Require(exists, "TimeCurrency 키 [{}]가 테이블에 존재하지 않습니다.", type);
        Require(amount >= 0, isNegative, type, amount);
    }
}

// For rewards that are just keys without amounts. The table has to be named in the call, while the
// type of the keys is deduced. The message gets the key as its only value.
template <class Table, class Keys>
void CheckKeys(const Keys& keys, ICachedLoader& loader, std::string_view isMissing) {
    const auto& table = loader.LoadTable<Table>();
    for (const auto& key : keys) Require(table.ContainsKey(key), isMissing, key);
}

void CheckFunctionalItems(const RewardItems& reward, ICachedLoader& loader) {
    const auto& table = loader.LoadTable<FunctionalItemTable>();
    for (const ItemKeyAndAmount& item : reward.FunctionalItems()) {
        // The list holds general pairs of key and amount; ToFunctional gives the pair with the key
        // that this table takes. CheckCostumes does the same with ToCostume.
        const auto [key, amount] = item.ToFunctional();
        Require(table.TryGet(key), "Functional Item 키 [{}]가 존재하지 않습니다.", key);
        Require(amount >= 1, "Functional Item 키 [{}]수량이 1 이상이 아닙니다: {}", key, amount);
    }
}

void CheckCostumes(const RewardItems& reward, ICachedLoader& loader) {
    const auto& table = loader.LoadTable<CostumeItemTable>();
    for (const ItemKeyAndAmount& item : reward.CostumeItems()) {
        const auto [key, amount] = item.ToCostume();
        Require(table.ContainsKey(key), "Costume Item 키 [{}]가 존재하지 않습니다.", key);
        // Existence is checked first, so a costume that is unknown and also has amount 0 is
        // reported as unknown.
        Require(amount >= 1, "Costume Item 키 [{}]수량이 1 이상이 아닙니다: {}", key, amount);
    }
}

void CheckSeasonCurrencies(const RewardItems& reward, ICachedLoader& loader) {
    const auto& table = loader.LoadTable<SeasonCurrencyTable>();
    for (const auto& [key, amount] : reward.SeasonCurrencies()) {
        Require(table.ContainsKey(key), "Season Currency키 [{}]가 존재하지 않습니다.", key);
        // The amount must be at least 1 here: 0 is refused, though CheckCurrencies accepts it.
        Require(amount >= 1, "Season Currency 키 [{}] 수량이 1 이상이 아닙니다: {}", key, amount);
    }
}

}

void RewardItemsValidator::ValidateTyped(const RewardItems& rewardItems, ICachedLoader& cachedLoader,
                                         std::string_view) const {
    CheckCurrencies(rewardItems, cachedLoader);
    // Loaded once and shared, since both the block lists and the blueprints given with their
    // blocks are checked against it.
    const auto& blocks = cachedLoader.LoadTable<BlockDetailTable>();
    CheckBlocks(rewardItems, blocks);
    const auto& presets = cachedLoader.LoadTable<BlueprintPresetTable>();
    for (const BlueprintReward& blueprint : rewardItems.Blueprints()) {
        CheckBlueprint(blueprint, presets, blocks, cachedLoader);
    }
    CheckFunctionalItems(rewardItems, cachedLoader);
    CheckKeys<PerkPipoDetailTable>(rewardItems.Pipos(), cachedLoader, "피포 키 [{}]가 존재하지 않습니다.");
    CheckCostumes(rewardItems, cachedLoader);
    CheckSeasonCurrencies(rewardItems, cachedLoader);
    CheckKeys<BadgeItemTable>(rewardItems.Badges(), cachedLoader, "Badge 키 [{}]가 존재하지 않습니다.");
    CheckKeys<ProfileCardBackgroundItemTable>(rewardItems.ProfileCardBackgrounds(), cachedLoader,
                                              "ProfileCardBackground 키 [{}]가 존재하지 않습니다.");
}

const TV::TypeValidator<RewardItemsValidator> validatorOfRewardItems;

}
