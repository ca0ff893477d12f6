/*
 * Reads reward entries from rows of texts and casts entries back to typed keys and amounts. Parse
 * takes the key from the front of the row and the amount from its end, so rows with and without a
 * key go through the same code. The casts test the kind of the key and give nothing when it is
 * another one.
 */
#include "Base/Records/RewardPair.h"

#include "Base/Numbers/ParseInteger.h"
#include "Base/Records/ItemCurrencies.h"
#include "Engine/Records/Record.h"

namespace Nimb::Base {

namespace {

const std::string& TokenAt(std::span<const std::string> tokens, std::size_t index) {
    if (index >= tokens.size()) throw IndexOutOfRangeException("The reward lacks its text " + std::to_string(index));
    return tokens[index];
}

}

RewardPair RewardPair::Parse(std::span<const std::string> tokens) { return {ParseKey(tokens), ParseAmount(tokens)}; }

ItemKey RewardPair::ParseKey(std::span<const std::string> tokens) {
    const std::string& kind = TokenAt(tokens, 1);
    // Runs only for kinds that have a key. In a currency row of three texts, index 2 already holds
    // the amount.
    const auto readKey = [&](ItemType type) { return ItemKey(type, ParseInteger<int>(TokenAt(tokens, 2))); };
    if (kind == "FunctionalItem") return readKey(ItemType::Functional);
    // Both words give the same type of key. Whether a block is special is told by its grade in the
    // data tables.
    if (kind == "Block" || kind == "SpecialBlock") return readKey(ItemType::Block);
    if (kind == "Pipo") return readKey(ItemType::Pipo);
    if (kind == "Blueprint") throw ArgumentException("판매 도면은 보상으로 받을 수 없습니다.");
    // Every other word is left to the currency parser, so a new kind needs its own line above this
    // one.
    return ItemCurrencyTypeUtils::Parse(kind);
}

int RewardPair::ParseAmount(std::span<const std::string> tokens) {
    // For an empty row the subtraction wraps around to the largest index, which TokenAt rejects
    // with its exception.
    return ParseInteger<int>(TokenAt(tokens, tokens.size() - 1));
}

std::optional<BlockKeyAndAmount> RewardPair::TryCastAsBlock() const {
    const auto key = Key.TryCast<BlockKey>();
    return key ? std::optional(BlockKeyAndAmount(*key, Amount)) : std::nullopt;
}

std::optional<std::pair<SeasonCurrencyKey, BlockMileage>> RewardPair::TryCastAsSeasonBlockMileage() const {
    const auto key = Key.TryCastAsSeasonBlockMileage();
    return key ? std::optional(std::pair(*key, BlockMileage(std::int64_t{Amount}))) : std::nullopt;
}

std::optional<std::pair<SeasonCurrencyKey, CostumeMileage>> RewardPair::TryCastAsSeasonCostumeMileage() const {
    const auto key = Key.TryCastAsSeasonCostumeMileage();
    return key ? std::optional(std::pair(*key, CostumeMileage(std::int64_t{Amount}))) : std::nullopt;
}

std::optional<TimeCurrencyKeyAndAmount> RewardPair::TryCastAsTimeCurrency() const {
    const auto key = Key.TryCast<TimeCurrencyType>();
    return key ? std::optional(TimeCurrencyKeyAndAmount(*key, Amount)) : std::nullopt;
}

std::string RewardPair::ToString() const { return "(" + Key.ToString() + ", " + std::to_string(Amount) + ")"; }

void RewardPair::Describe(Record<RewardPair>& record) {
    using Self = RewardPair;
    record.Fields<&Self::Key, &Self::Amount>();
}

}
