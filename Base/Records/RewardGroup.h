#pragma once

#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Base/Records/Price.h"

namespace Nimb::Base {

// Rewards as the data tables and mails write them: groups of entries, each a row of texts.
struct RewardScript {
    std::vector<std::vector<std::vector<std::string>>> Rewards;
    static void Describe(Record<RewardScript>& record);
};

// What a player receives. Most rewards are a single entry, for which no list is made. Copies share their list.
class RewardGroup {
public:
    static const RewardGroup Empty;

    RewardGroup() = default;
    // An entry without an amount is no reward when it stands alone.
    RewardGroup(const RewardPair& reward) : _single(reward) {}
    RewardGroup(const ItemKey& key, int amount) : _single(key, amount) {}
    explicit RewardGroup(std::vector<RewardPair> rewards);

    // Throw what RewardPair::Parse and the JSON reader throw. An empty text is an empty reward.
    static RewardGroup Parse(std::string_view rewardScript);
    static RewardGroup Parse(const RewardScript& script);
    // Logs an error for an empty list.
    static RewardGroup ParseAndConcatRewardJsonList(std::span<const std::string> rewardScripts);

    bool IsEmpty() const { return Count() == 0; }
    bool IsSingle() const { return _single.Amount != 0; }
    int Count() const { return static_cast<int>(Iterate().size()); }
    // All zero for a list.
    const RewardPair& Single() const { return _single; }
    // A single entry stands at every index. Throws an IndexOutOfRangeException outside of a list.
    const RewardPair& operator[](int index) const;
    std::span<const RewardPair> Iterate() const;
    auto begin() const { return Iterate().begin(); }
    auto end() const { return Iterate().end(); }

    // The sum over all entries of the item.
    int operator[](const ItemKey& key) const { return CountItems(key); }
    int CountItems(const ItemKey& key) const;
    int Sum(ItemCurrencyType currency) const { return CountItems(currency); }
    bool HasItemType(ItemType type) const;

    // The first entry of its kind.
    std::optional<HappinessPoint> TryGetHappiness() const { return TryGet<HappinessPoint>(); }
    std::optional<GreenEssence> TryGetGreenEssence() const { return TryGet<GreenEssence>(); }
    std::optional<BlockPiece> TryGetBlockPiece() const { return TryGet<BlockPiece>(); }
    std::optional<Crystal> TryGetCrystal() const { return TryGet<Crystal>(); }
    std::optional<VeskMasterExp> TryGetVeskMasterExp() const { return TryGet<VeskMasterExp>(); }
    std::optional<BlockMileage> TryGetBlockMileage() const { return TryGet<BlockMileage>(); }
    std::optional<std::pair<SeasonCurrencyKey, BlockMileage>> TryGetSeasonBlockMileage() const;
    std::optional<std::pair<SeasonCurrencyKey, CostumeMileage>> TryGetSeasonCostumeMileage() const;
    // A single entry is a price whatever it is, a list has the price of its first currency. Nothing for an empty group.
    // Throws an InvalidOperationException for a list without a currency.
    std::optional<Price> GetPrice() const;

    static RewardGroup Concat(const RewardGroup& group, const RewardGroup& other);
    // An entry of amount 0 stays as well.
    static RewardGroup Concat(const RewardGroup& group, const RewardPair& entry);
    // One entry for each item, in the order of display. Sums of 0 stay.
    static RewardGroup Merge(const RewardGroup& a, const RewardGroup& b);
    // Adds up each currency over its free and its paid part and puts it behind all other entries. Sums of 0 go.
    static RewardGroup MergeSameCurrencyReward(const RewardGroup& group);
    std::vector<RewardPair> ConvertToDisplayRewardPairs() const;
    RewardGroup DiscardPipos() const;
    // Copies that share the list lose the entries, too.
    void Remove(const ItemKey& key);

    // One line for each entry.
    std::string ToString() const;
    static void Describe(Record<RewardGroup>& record);

private:
    template <class Cast>
    auto FindFirst(Cast cast) const -> decltype(cast(RewardPair())) {
        for (const RewardPair& reward : Iterate()) {
            if (auto found = cast(reward)) return found;
        }
        return {};
    }
    template <class Amount>
    std::optional<Amount> TryGet() const {
        return FindFirst([](const RewardPair& reward) { return reward.TryCast<Amount>(); });
    }

    RewardPair _single;
    std::shared_ptr<std::vector<RewardPair>> _multi;
};

inline const RewardGroup RewardGroup::Empty;

}
