/*
 * Orders rewards by a fixed priority of their item type and, within one type, by details looked up
 * through IRewardItemDetails. The constructor registers the object as the shared instance and the
 * destructor withdraws it. The comparer keeps only a reference to the details, so they must
 * outlive it.
 */
#include "Base/Records/RewardPairComparerForRewardList.h"

#include <tuple>

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

namespace {

const RewardPairComparerForRewardList* instance = nullptr;

}

RewardPairComparerForRewardList::RewardPairComparerForRewardList(const IRewardItemDetails& details)
    : _details(details) {
    instance = this;
}

RewardPairComparerForRewardList::~RewardPairComparerForRewardList() {
    // A newer comparer may have taken over by now, and the end of an older one must not withdraw
    // it. When the newest goes, no older one comes back.
    if (instance == this) instance = nullptr;
}

const RewardPairComparerForRewardList& RewardPairComparerForRewardList::Instance() {
    if (!instance) throw InvalidOperationException("Rewards cannot be sorted before the data tables are there.");
    return *instance;
}

int RewardPairComparerForRewardList::GetItemTypePriority(const ItemKey& key) const {
    switch (key.Type) {
        case ItemType::Pipo: return 100;
        case ItemType::Costume: return 200;
        case ItemType::Block: {
            const auto block = _details.GetBlock(key.Cast<BlockKey>());
            // Tested first, so that a mannequin with a grade gets 300 and not 500.
            if (block.IsMannequin) return 300;
            return block.IsSpecialBlock() ? 500 : 600;
        }
        case ItemType::ProfileCardBackground: return 350;
        case ItemType::BlueprintPreset: return 400;
        case ItemType::SeasonCostumeMileage: return 700;
        case ItemType::SeasonBlockMileage: return 800;
        case ItemType::Currency: return 900;
        case ItemType::Functional: return 1000;
        case ItemType::TimeCurrency: return 1100;
        default: return 1500;
    }
}

std::weak_ordering RewardPairComparerForRewardList::Compare(const RewardPair& x, const RewardPair& y) const {
    const auto order = GetItemTypePriority(x.Key) <=> GetItemTypePriority(y.Key);
    if (order != 0) return order;
    // Different types share a priority only through the default, such as Badge and MiscItem at
    // 1500. The order of the enum then keeps each type together. Amounts play no part, so two
    // entries of one item are equivalent.
    return x.Key.Type == y.Key.Type ? CompareSameType(x.Key, y.Key) : x.Key.Type <=> y.Key.Type;
}

std::weak_ordering RewardPairComparerForRewardList::CompareSameType(const ItemKey& x, const ItemKey& y) const {
    switch (x.Type) {
        case ItemType::Currency: return CompareSortBy<ItemCurrencyType>(x, y);
        case ItemType::Badge: return CompareSortBy<BadgeKey>(x, y);
        case ItemType::ProfileCardBackground: return CompareSortBy<ProfileCardBackgroundKey>(x, y);
        case ItemType::Block: return CompareBlocks(x.Cast<BlockKey>(), y.Cast<BlockKey>());
        case ItemType::Costume: return CompareCostumes(x.Cast<CostumeItemKey>(), y.Cast<CostumeItemKey>());
        case ItemType::BlueprintPreset:
            // Compares the characters by value, so the order can change with the player's
            // language.
            return _details.GetName(x.Cast<BlueprintPresetKey>()) <=> _details.GetName(y.Cast<BlueprintPresetKey>());
        case ItemType::Pipo: {
            const auto a = x.Cast<PerkKey>(), b = y.Cast<PerkKey>();
            // The sides are swapped: the higher grade comes first and, within a grade, the higher
            // key.
            return std::tuple(_details.GetGrade(b), b) <=> std::tuple(_details.GetGrade(a), a);
        }
        case ItemType::MiscItem:
        case ItemType::Functional:
        case ItemType::SeasonBlockMileage:
        case ItemType::SeasonCostumeMileage:
        case ItemType::TimeCurrency: return x.Value <=> y.Value;
        default: throw ArgumentOutOfRangeException("Items of this kind have no order: " + x.ToString());
    }
}

std::weak_ordering RewardPairComparerForRewardList::CompareBlocks(BlockKey x, BlockKey y) const {
    // Grades order the special blocks. All others come before them, as mannequins can be of both sorts.
    const auto rank = [this](BlockKey key) {
        const auto block = _details.GetBlock(key);
        // The key breaks ties. A block without a grade and with SortBy 30 ranks as (0, 30, key),
        // before a special one of grade 2 with (2, 0, key).
        return block.IsSpecialBlock() ? std::tuple(block.Grade, 0, key) : std::tuple(0, block.SortBy, key);
    };
    return rank(x) <=> rank(y);
}

std::weak_ordering RewardPairComparerForRewardList::CompareCostumes(CostumeItemKey x, CostumeItemKey y) const {
    const auto a = _details.GetCostume(x), b = _details.GetCostume(y);
    // Only the grades are crossed, so they run downwards while part, SortBy and key run upwards.
    // With grades of value 3 for x and 1 for y, the left side holds 1 and x comes first.
    return std::tuple(a.Part, b.Grade, a.SortBy, x) <=> std::tuple(b.Part, a.Grade, b.SortBy, y);
}

}
