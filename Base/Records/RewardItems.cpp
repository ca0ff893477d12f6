/*
 * Flattens the columns of a data row into a list of reward entries or picks one price from them.
 * CreateRewards walks the columns in a fixed order and leaves out the parts it is told to. The
 * group conversions differ in those parts, and only the unfiltered one replaces an empty result.
 * Columns of texts are parsed while they are iterated, so a broken entry throws from the
 * conversion and not when the row is read.
 */
#include "Base/Records/RewardItems.h"

#include <algorithm>
#include <limits>

#include "Base/Numbers/ParseInteger.h"
#include "Engine/Records/Record.h"

namespace Nimb::Base {

namespace {

constexpr DebugLogger rewardItemsLogger{"RewardItems"};

const std::string& TextAt(const std::vector<std::string>& texts, std::size_t index) {
    if (index >= texts.size()) throw IndexOutOfRangeException("The item lacks its text " + std::to_string(index));
    return texts[index];
}

template <class Amount>
std::optional<Amount> OnlyPositive(Amount amount) {
    // Zero and negative amounts both become nothing.
    return amount > Amount::Zero ? std::optional(amount) : std::nullopt;
}

}

std::vector<CurrencyKeyAndAmount> RewardCurrencyGroup::GetEnumerable() const {
    // The order matters beyond display, as ToPrice takes the first entry: a row with FreeCrystal 5
    // and GreenEssence 100 costs 5 free crystals.
    const std::pair<ItemCurrencyType, const std::optional<int>&> ordered[] = {
        {ItemCurrencyType::FreeCrystal, FreeCrystal},
        {ItemCurrencyType::PaidCrystal, PaidCrystal},
        {ItemCurrencyType::Crystal, Crystal},
        {ItemCurrencyType::GreenEssence, GreenEssence},
        {ItemCurrencyType::FreeBlockPiece, FreeBlockPiece},
        {ItemCurrencyType::PaidBlockPiece, PaidBlockPiece},
        {ItemCurrencyType::BlockPiece, BlockPiece},
        {ItemCurrencyType::TourToken, TourToken},
        {ItemCurrencyType::Hint, Hint},
        {ItemCurrencyType::BlockMileage, BlockMileage},
        {ItemCurrencyType::CostumeMileage, CostumeMileage},
    };
    std::vector<CurrencyKeyAndAmount> items;
    for (const auto& [currency, amount] : ordered) {
        if (amount) items.emplace_back(currency, *amount);
    }
    return items;
}

Crystal RewardCurrencyGroup::GetTotalCrystal() const {
    // Being there is what counts, not the value: Crystal 0 beside FreeCrystal 50 ends the search
    // at once and gives 0.
    for (const auto& amount : {Crystal, FreeCrystal, PaidCrystal}) {
        if (amount) return Base::Crystal(std::int64_t{*amount});
    }
    return Base::Crystal::Zero;
}

void RewardCurrencyGroup::Describe(Record<RewardCurrencyGroup>& record) {
    using Self = RewardCurrencyGroup;
    record.Fields<&Self::GreenEssence, &Self::Crystal, &Self::FreeCrystal, &Self::PaidCrystal, &Self::BlockPiece,
                  &Self::FreeBlockPiece, &Self::PaidBlockPiece, &Self::Hint, &Self::TourToken, &Self::BlockMileage,
                  &Self::CostumeMileage>();
}

std::vector<TimeCurrencyKeyAndAmount> RewardTimeCurrencyGroup::GetEnumerable() const {
    if (!MultiPlayToken) return {};
    return {{TimeCurrencyType::MultiPlayToken, *MultiPlayToken}};
}

void RewardTimeCurrencyGroup::Describe(Record<RewardTimeCurrencyGroup>& record) {
    record.Fields<&RewardTimeCurrencyGroup::MultiPlayToken>();
}

// The columns that a caller can leave out. Those without a value here go into every list.
enum class RewardItems::Part { Currencies, TimeCurrencies, Costumes, Blocks };

GreenEssence RewardItems::GreenEssence() const {
    return Base::GreenEssence(std::int64_t{_currency.GreenEssence.value_or(0)});
}

void RewardItems::SetGreenEssence(Base::GreenEssence amount) {
    // Zero is stored as absent. Otherwise GetEnumerable would keep an entry of 0 and IsEmpty would
    // turn false.
    _currency.GreenEssence.reset();
    if (amount != Base::GreenEssence::Zero) _currency.GreenEssence = static_cast<int>(amount.GetValue());
}

std::optional<BlockPiece> RewardItems::BlockPiece() const {
    // Absent and 0 stay apart here, while GreenEssence gives 0 for both.
    if (!_currency.BlockPiece) return std::nullopt;
    return Base::BlockPiece(std::int64_t{*_currency.BlockPiece});
}

std::optional<GreenEssence> RewardItems::TryGetGreenEssence() const { return OnlyPositive(GreenEssence()); }

std::optional<Crystal> RewardItems::TryGetCrystal() const { return OnlyPositive(Crystal()); }

std::optional<BlockPiece> RewardItems::TryGetBlockPiece() const {
    return OnlyPositive(BlockPiece().value_or(Base::BlockPiece::Zero));
}

int RewardItems::ReadNumber(const Texts& texts, std::size_t index) { return ParseInteger<int>(TextAt(texts, index)); }

BlueprintReward RewardItems::ReadBlueprint(const Texts& texts) {
    // Any third text other than this exact word means without blocks, but it has to be there: a
    // row of two texts throws.
    return {BlueprintPresetKey(TextAt(texts, 0)), ReadNumber(texts, 1), TextAt(texts, 2) == "WithVesk"};
}

std::pair<SeasonCurrencyKey, int> RewardItems::ReadSeasonCurrency(const Texts& texts) {
    return {SeasonCurrencyKey(TextAt(texts, 0)), ReadNumber(texts, 1)};
}

// Looks only at what is there and parses no texts, so a broken entry does not throw here. A
// currency with 0 counts as filled.
bool RewardItems::IsEmpty() const {
    return _currency.IsEmpty() && _timeCurrency.IsEmpty() && _functionalItem.empty() && _costumeItem.empty() &&
           _pipoList.empty() && _blueprintList.empty() && _blockList.empty() && _specialBlockList.empty() &&
           _mannequinBlockList.empty() && _seasonCurrencyList.empty() && _badgeList.empty() &&
           _profileCardBackground.empty();
}

// Nothing is merged: a pipo that is listed twice becomes two entries of 1. The order of the calls
// below is the order of the entries.
std::vector<RewardPair> RewardItems::CreateRewards(std::initializer_list<Part> except) const {
    std::vector<RewardPair> rewards;
    // The capture copies only a view. The array behind it belongs to the caller's expression and
    // lives until CreateRewards has returned.
    const auto includes = [except](Part part) { return std::ranges::find(except, part) == except.end(); };
    const auto add = [&](const auto& items) {
        for (const auto& [key, amount] : items) rewards.emplace_back(ItemKey(key), amount);
    };
    // For columns that name keys without an amount. Each key counts as one piece.
    const auto addKeys = [&](const auto& keys) {
        for (const auto& key : keys) rewards.push_back(RewardPair::One(key));
    };
    if (includes(Part::Currencies)) add(CurrencyItems());
    if (includes(Part::TimeCurrencies)) add(TimeCurrencyItems());
    add(FunctionalItems());
    if (includes(Part::Costumes)) add(CostumeItems());
    addKeys(_pipoList);
    // IsWithBlocks is lost here, since a RewardPair has no place for it. Code that has to grant
    // the blocks as well must read Blueprints().
    for (const BlueprintReward& blueprint : Blueprints()) rewards.emplace_back(blueprint.Key, blueprint.Amount);
    add(SeasonCurrencies());
    if (includes(Part::Blocks)) {
        addKeys(_blockList);
        add(SpecialBlocks());
        add(MannequinBlocks());
    }
    addKeys(Badges());
    addKeys(ProfileCardBackgrounds());
    return rewards;
}

RewardGroup RewardItems::ToRewardGroup() const {
    std::vector<RewardPair> rewards = CreateRewards({});
    // A row with nothing but experience gets here, too, as CreateRewards makes no entry for it.
    // The filtered conversions skip this check and pass on an empty list, for example for a row of
    // currencies alone in ToRewardGroupExceptCurrency.
    if (rewards.empty()) {
        rewardItemsLogger.Error("보상이 하나도 없습니다. 사용하는 곳에서 문제가 없도록 블록피스를 추가합니다.");
        rewards.emplace_back(ItemCurrencyType::BlockPiece, std::numeric_limits<int>::max());
    }
    return RewardGroup(std::move(rewards));
}

RewardGroup RewardItems::ToRewardGroupExceptCurrency() const { return RewardGroup(CreateRewards({Part::Currencies})); }

RewardGroup RewardItems::ToRewardGroupExceptBlocks() const { return RewardGroup(CreateRewards({Part::Blocks})); }

RewardGroup RewardItems::ToRewardGroupExceptBlocksAndCostumes() const {
    return RewardGroup(CreateRewards({Part::Blocks, Part::Costumes}));
}

std::optional<Price> RewardItems::ToPrice() const {
    // Dereferences begin(), so every call needs the check for emptiness in front of it. A currency
    // that is there with 0 passes that check and gives a price of 0. Costumes, pipos or blocks
    // alone give no price.
    const auto first = [](const auto& items) { return Price(ItemKey((*items.begin()).Key), (*items.begin()).Amount); };
    if (!_currency.IsEmpty()) return first(CurrencyItems());
    if (!_timeCurrency.IsEmpty()) return first(TimeCurrencyItems());
    if (!_functionalItem.empty()) return first(FunctionalItems());
    return std::nullopt;
}

// The texts are names in the data and independent of the fields: "SeasonBlockMileage" fills
// _seasonCurrencyList. A field can be renamed freely, a text only together with the data.
void RewardItems::Describe(Record<RewardItems>& record) {
    using Self = RewardItems;
    record.Field("Currency", &Self::_currency);
    record.Field("TimeCurrency", &Self::_timeCurrency);
    record.Field("FunctionalItem", &Self::_functionalItem);
    record.Field("CostumeItem", &Self::_costumeItem);
    record.Field("VeskMasterExp", &Self::_veskMasterExp);
    record.Field("Pipo", &Self::_pipoList);
    record.Field("Blueprint", &Self::_blueprintList);
    record.Field("Block", &Self::_blockList);
    record.Field("SpecialBlock", &Self::_specialBlockList);
    record.Field("Mannequin", &Self::_mannequinBlockList);
    record.Field("SeasonBlockMileage", &Self::_seasonCurrencyList);
    record.Field("Badge", &Self::_badgeList);
    record.Field("ProfileCardBackground", &Self::_profileCardBackground);
}

}
