#pragma once

#include <optional>
#include <ranges>
#include <string>
#include <utility>
#include <vector>

#include "Base/Records/ItemKeyAndAmountListWrapper.h"
#include "Base/Records/RewardGroup.h"

namespace Nimb::Base {

struct RewardCurrencyGroup {
    std::optional<int> GreenEssence, Crystal, FreeCrystal, PaidCrystal;
    std::optional<int> BlockPiece, FreeBlockPiece, PaidBlockPiece;
    std::optional<int> Hint, TourToken, BlockMileage, CostumeMileage;

    // Those that are there, be it with 0, in the order of display.
    std::vector<CurrencyKeyAndAmount> GetEnumerable() const;
    // The first that is there of the whole, the free and the paid part. They are never added up.
    Base::Crystal GetTotalCrystal() const;
    bool IsEmpty() const { return GetEnumerable().empty(); }
    static void Describe(Record<RewardCurrencyGroup>& record);
};

struct RewardTimeCurrencyGroup {
    std::optional<int> MultiPlayToken;

    std::vector<TimeCurrencyKeyAndAmount> GetEnumerable() const;
    bool IsEmpty() const { return !MultiPlayToken; }
    static void Describe(Record<RewardTimeCurrencyGroup>& record);
};

struct BlueprintReward {
    BlueprintPresetKey Key;
    int Amount = 0;
    // Granted together with the blocks that it takes to build it.
    bool IsWithBlocks = false;

    bool operator==(const BlueprintReward&) const = default;
};

// What a row of the data tables grants or costs. Lists of texts are read when someone asks for them, which then throws
// an IndexOutOfRangeException or a FormatException for a broken entry.
class RewardItems {
public:
    Base::VeskMasterExp VeskMasterExp() const { return _veskMasterExp; }
    Base::GreenEssence GreenEssence() const;
    void SetGreenEssence(Base::GreenEssence amount);
    Base::Crystal Crystal() const { return _currency.GetTotalCrystal(); }
    // Without regard to its free and paid parts.
    std::optional<Base::BlockPiece> BlockPiece() const;
    // Only amounts above zero.
    std::optional<Base::GreenEssence> TryGetGreenEssence() const;
    std::optional<Base::Crystal> TryGetCrystal() const;
    std::optional<Base::BlockPiece> TryGetBlockPiece() const;

    std::vector<CurrencyKeyAndAmount> CurrencyItems() const { return _currency.GetEnumerable(); }
    std::vector<TimeCurrencyKeyAndAmount> TimeCurrencyItems() const { return _timeCurrency.GetEnumerable(); }
    ItemKeyAndAmountListWrapper FunctionalItems() const { return {ItemType::Functional, _functionalItem}; }
    ItemKeyAndAmountListWrapper CostumeItems() const { return {ItemType::Costume, _costumeItem}; }
    const std::vector<PerkKey>& Pipos() const { return _pipoList; }
    const std::vector<BlockKey>& NormalBlocks() const { return _blockList; }
    auto Blueprints() const { return std::views::transform(_blueprintList, ReadBlueprint); }
    auto SpecialBlocks() const { return std::views::transform(_specialBlockList, ReadBlock); }
    auto MannequinBlocks() const { return std::views::transform(_mannequinBlockList, ReadBlock); }
    auto SeasonCurrencies() const { return std::views::transform(_seasonCurrencyList, ReadSeasonCurrency); }
    auto Badges() const { return std::views::transform(_badgeList, ReadKey<BadgeKey>); }
    auto ProfileCardBackgrounds() const {
        return std::views::transform(_profileCardBackground, ReadKey<ProfileCardBackgroundKey>);
    }
    // Experience alone does not count.
    bool IsEmpty() const;

    // One entry for each item, none for experience. Callers of the first one count on getting a reward, so that it
    // logs an error and grants block pieces when there is none.
    RewardGroup ToRewardGroup() const;
    RewardGroup ToRewardGroupExceptCurrency() const;
    RewardGroup ToRewardGroupExceptBlocks() const;
    RewardGroup ToRewardGroupExceptBlocksAndCostumes() const;
    // All zero when there are several.
    RewardPair Single() const { return ToRewardGroup().Single(); }
    // In the first currency, time currency or functional item.
    std::optional<Price> ToPrice() const;

    static void Describe(Record<RewardItems>& record);

private:
    using Texts = std::vector<std::string>;
    enum class Part;

    static BlockKeyAndAmount ReadBlock(const IntPair& pair) { return BlockKeyAndAmount(pair); }
    static BlueprintReward ReadBlueprint(const Texts& texts);
    static std::pair<SeasonCurrencyKey, int> ReadSeasonCurrency(const Texts& texts);
    static int ReadNumber(const Texts& texts, std::size_t index);
    template <class Key>
    static Key ReadKey(const Texts& texts) {
        return Key(ReadNumber(texts, 0));
    }
    std::vector<RewardPair> CreateRewards(std::initializer_list<Part> except) const;

    RewardCurrencyGroup _currency;
    RewardTimeCurrencyGroup _timeCurrency;
    std::vector<IntPair> _functionalItem;
    std::vector<IntPair> _costumeItem;
    Base::VeskMasterExp _veskMasterExp;
    std::vector<PerkKey> _pipoList;
    std::vector<Texts> _blueprintList;
    std::vector<BlockKey> _blockList;
    std::vector<IntPair> _specialBlockList;
    std::vector<IntPair> _mannequinBlockList;
    std::vector<Texts> _seasonCurrencyList;
    std::vector<Texts> _badgeList;
    std::vector<Texts> _profileCardBackground;
};

}
