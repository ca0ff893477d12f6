#pragma once

#include <compare>
#include <string>

#include "Base/Records/RewardPair.h"
#include "Base/Types/PipoTypes.h"
#include "Base/Types/ShopTypes.h"

namespace Nimb::Base {

// What the data tables tell about items, as far as their order depends on it.
class IRewardItemDetails {
public:
    struct Block {
        bool IsMannequin = false;
        int Grade = 0;
        int SortBy = 0;

        bool IsSpecialBlock() const { return Grade > 0; }
    };
    struct Costume {
        PipoFashionPartType Part{};
        CostumeGrade Grade{};
        int SortBy = 0;
    };

    virtual ~IRewardItemDetails() = default;
    virtual Block GetBlock(BlockKey key) const = 0;
    virtual Costume GetCostume(CostumeItemKey key) const = 0;
    virtual PerkPipoGrade GetGrade(PerkKey key) const = 0;
    // In the player's language.
    virtual std::string GetName(BlueprintPresetKey key) const = 0;
    virtual int GetSortBy(ItemCurrencyType currency) const = 0;
    virtual int GetSortBy(BadgeKey key) const = 0;
    virtual int GetSortBy(ProfileCardBackgroundKey key) const = 0;
};

// The order in which rewards are shown. Reward groups use the one that was made last, on the main thread only.
class RewardPairComparerForRewardList {
public:
    explicit RewardPairComparerForRewardList(const IRewardItemDetails& details);
    ~RewardPairComparerForRewardList();
    RewardPairComparerForRewardList(const RewardPairComparerForRewardList&) = delete;
    RewardPairComparerForRewardList& operator=(const RewardPairComparerForRewardList&) = delete;

    // Throws an InvalidOperationException when there is none yet.
    static const RewardPairComparerForRewardList& Instance();

    // The lowest comes first.
    int GetItemTypePriority(const ItemKey& key) const;
    // Throws an ArgumentOutOfRangeException for two items of a kind that has no order.
    std::weak_ordering Compare(const RewardPair& x, const RewardPair& y) const;

private:
    std::weak_ordering CompareSameType(const ItemKey& x, const ItemKey& y) const;
    std::weak_ordering CompareBlocks(BlockKey x, BlockKey y) const;
    std::weak_ordering CompareCostumes(CostumeItemKey x, CostumeItemKey y) const;
    template <class Key>
    std::weak_ordering CompareSortBy(const ItemKey& x, const ItemKey& y) const {
        return _details.GetSortBy(x.Cast<Key>()) <=> _details.GetSortBy(y.Cast<Key>());
    }

    const IRewardItemDetails& _details;
};

}
