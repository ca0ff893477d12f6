/*
 * Builds, combines and queries lists of rewards. Scripts are parsed into a flat list of pairs, and
 * the constructor then decides on the storage: one entry lies directly in _single, anything else
 * in a list behind _multi. Iterate hides that difference, and most queries and combinations go
 * through it. The combining methods return new groups, while Remove changes the group it is called
 * on. Concat keeps entries as they are, Merge sums equal keys, and MergeSameCurrencyReward sums
 * currencies only.
 */
#include "Base/Records/RewardGroup.h"

#include <algorithm>

#include "Base/Records/ItemCurrencies.h"
#include "Base/Records/RewardPairComparerForRewardList.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Errors.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

namespace {

constexpr DebugLogger rewardGroupLogger{"RewardGroup"};

// Flattens the nested groups in order, so [[a, b], [c]] becomes a, b, c. It appends, which lets
// several scripts be gathered in one list.
void AddParsed(const RewardScript& script, std::vector<RewardPair>& rewards) {
    for (const auto& group : script.Rewards) {
        for (const auto& tokens : group) rewards.push_back(RewardPair::Parse(tokens));
    }
}

// The stable sort keeps entries that the comparer ranks equal in the order in which they came.
void SortForDisplay(std::vector<RewardPair>& rewards) {
    const auto& comparer = RewardPairComparerForRewardList::Instance();
    std::ranges::stable_sort(rewards,
                             [&](const RewardPair& x, const RewardPair& y) { return comparer.Compare(x, y) < 0; });
}

// The currencies of a group, in the order in which they first come.
struct CurrencyTally {
    Dictionary<ItemCurrencyType, int> Currencies;
    Dictionary<SeasonCurrencyKey, int> Seasons;
    Dictionary<TimeCurrencyType, int> TimeCurrencies;

    // False means that the entry is no currency and the tally is unchanged, so the caller has to
    // keep the entry itself.
    bool TryAdd(const RewardPair& reward) {
        if (const auto currency = reward.Key.TryCast<ItemCurrencyType>()) {
            // Parts of a currency that have a common representative type are summed under it: 30
            // of one part and 20 of another become 50. A currency without one is summed under its
            // own type.
            const auto whole = ItemCurrencyTypeUtils::TryToRepresentativeType(*currency);
            Currencies[whole.value_or(*currency)] += reward.Amount;
        } else if (const auto season = reward.Key.TryCast<SeasonCurrencyKey>()) {
            Seasons[*season] += reward.Amount;
        } else if (const auto timeCurrency = reward.Key.TryCast<TimeCurrencyType>()) {
            TimeCurrencies[*timeCurrency] += reward.Amount;
        } else {
            return false;
        }
        return true;
    }
    void AppendTo(std::vector<RewardPair>& rewards) const {
        const auto append = [&](const auto& amounts) {
            for (const auto& [key, amount] : amounts) {
                // Sums of zero are left out, for instance when +5 and -5 cancel out.
                if (amount != 0) rewards.emplace_back(ItemKey(key), amount);
            }
        };
        // This order fixes the result: plain currencies, then seasons, then time currencies.
        append(Currencies);
        append(Seasons);
        append(TimeCurrencies);
    }
};

}

void RewardScript::Describe(Record<RewardScript>& record) { record.Fields<&RewardScript::Rewards>(); }

RewardGroup::RewardGroup(std::vector<RewardPair> rewards) {
    if (rewards.size() == 1) {
        _single = rewards.front();
    } else {
        // An empty list also lands here, so _multi can be set and still hold nothing.
        _multi = std::make_shared<std::vector<RewardPair>>(std::move(rewards));
    }
}

// Empty text means no reward and never reaches the JSON reader.
RewardGroup RewardGroup::Parse(std::string_view rewardScript) {
    return rewardScript.empty() ? Empty : Parse(Json::Read<RewardScript>(rewardScript));
}

RewardGroup RewardGroup::Parse(const RewardScript& script) {
    if (script.Rewards.empty()) return Empty;
    std::vector<RewardPair> rewards;
    AddParsed(script, rewards);
    return RewardGroup(std::move(rewards));
}

// Puts the entries of all scripts one after the other without summing equal keys. An empty list of
// scripts is logged as an error, whereas empty texts within the list are skipped silently.
RewardGroup RewardGroup::ParseAndConcatRewardJsonList(std::span<const std::string> rewardScripts) {
    if (rewardScripts.empty()) {
        rewardGroupLogger.Error("보상이 비어있습니다.");
        return Empty;
    }
    std::vector<RewardPair> rewards;
    for (const std::string& text : rewardScripts) {
        if (!text.empty()) AddParsed(Json::Read<RewardScript>(text), rewards);
    }
    return RewardGroup(std::move(rewards));
}

// The span points into this group, so it must not outlive the group or be used after Remove. With
// neither storage filled it is empty.
std::span<const RewardPair> RewardGroup::Iterate() const {
    if (IsSingle()) return {&_single, 1};
    return _multi ? std::span<const RewardPair>(*_multi) : std::span<const RewardPair>();
}

const RewardPair& RewardGroup::operator[](int index) const {
    if (IsSingle()) return _single;
    // Checked while still signed, since a negative index would turn into a huge size in the cast
    // below.
    if (index < 0 || index >= Count()) throw IndexOutOfRangeException("No such reward: " + std::to_string(index));
    return Iterate()[static_cast<std::size_t>(index)];
}

// A key may occur several times, so all matches are added up: entries of 3 and 4 give 7. A key
// that does not occur gives 0.
int RewardGroup::CountItems(const ItemKey& key) const {
    int sum = 0;
    for (const RewardPair& reward : Iterate()) {
        if (reward.Key == key) sum += reward.Amount;
    }
    return sum;
}

bool RewardGroup::HasItemType(ItemType type) const {
    return std::ranges::any_of(Iterate(), [type](const RewardPair& reward) { return reward.Key.Type == type; });
}

// The cast is both the test and the result: an entry that does not fit gives an empty optional.
std::optional<std::pair<SeasonCurrencyKey, BlockMileage>> RewardGroup::TryGetSeasonBlockMileage() const {
    return FindFirst([](const RewardPair& reward) { return reward.TryCastAsSeasonBlockMileage(); });
}

std::optional<std::pair<SeasonCurrencyKey, CostumeMileage>> RewardGroup::TryGetSeasonCostumeMileage() const {
    return FindFirst([](const RewardPair& reward) { return reward.TryCastAsSeasonCostumeMileage(); });
}

// Gives nothing for an empty group, but throws when there are entries and none of them can serve
// as a price.
std::optional<Price> RewardGroup::GetPrice() const {
    if (IsEmpty()) return std::nullopt;
    // A single entry with a positive amount is the price whatever its item is; the search below
    // accepts currencies only.
    if (_single.Amount > 0) return Price(_single);
    const auto price = FindFirst([](const RewardPair& reward) {
        const bool isCurrency = reward.IsCurrency() || reward.Key.Type == ItemType::TimeCurrency;
        return isCurrency ? std::optional(Price(reward)) : std::nullopt;
    });
    if (!price) throw InvalidOperationException("Sequence contains no matching element");
    return price;
}

RewardGroup RewardGroup::Concat(const RewardGroup& group, const RewardGroup& other) {
    std::vector<RewardPair> rewards(group.begin(), group.end());
    rewards.insert(rewards.end(), other.begin(), other.end());
    return RewardGroup(std::move(rewards));
}

RewardGroup RewardGroup::Concat(const RewardGroup& group, const RewardPair& entry) {
    std::vector<RewardPair> rewards(group.begin(), group.end());
    rewards.push_back(entry);
    return RewardGroup(std::move(rewards));
}

// Equal keys are summed across both groups and also within each one, and the result is sorted for
// display. Unlike in CurrencyTally, a sum of zero stays in the list.
RewardGroup RewardGroup::Merge(const RewardGroup& a, const RewardGroup& b) {
    Dictionary<ItemKey, int> amounts;
    for (const RewardGroup* group : {&a, &b}) {
        for (const auto& [key, amount] : *group) amounts[key] += amount;
    }
    std::vector<RewardPair> rewards(amounts.begin(), amounts.end());
    SortForDisplay(rewards);
    return RewardGroup(std::move(rewards));
}

// Other rewards come first in their old order, followed by the summed currencies.
RewardGroup RewardGroup::MergeSameCurrencyReward(const RewardGroup& group) {
    // With nothing to sum, the entry keeps its own key, even if that has a representative type.
    if (group.IsSingle()) return group;
    if (!group._multi) {
        rewardGroupLogger.Error("보상이 비어있습니다.");
        return Empty;
    }
    std::vector<RewardPair> rewards;
    CurrencyTally tally;
    for (const RewardPair& reward : group) {
        if (!tally.TryAdd(reward)) rewards.push_back(reward);
    }
    tally.AppendTo(rewards);
    return RewardGroup(std::move(rewards));
}

std::vector<RewardPair> RewardGroup::ConvertToDisplayRewardPairs() const {
    // Leaving early keeps an empty group away from the merge, which logs an error when there is no
    // list.
    if (IsEmpty()) return {};
    const RewardGroup merged = MergeSameCurrencyReward(*this);
    std::vector<RewardPair> rewards(merged.begin(), merged.end());
    SortForDisplay(rewards);
    return rewards;
}

RewardGroup RewardGroup::DiscardPipos() const {
    std::vector<RewardPair> rewards;
    std::ranges::copy_if(Iterate(), std::back_inserter(rewards),
                         [](const RewardPair& reward) { return reward.Key.Type != ItemType::Pipo; });
    // The constructor chooses the storage anew, so a list of two that loses one ends up in
    // _single.
    return RewardGroup(std::move(rewards));
}

void RewardGroup::Remove(const ItemKey& key) {
    if (IsSingle()) {
        // Assigning a default pair is how the single entry is dropped.
        if (_single.Key == key) _single = {};
    } else if (_multi) {
        std::erase_if(*_multi, [&](const RewardPair& reward) { return reward.Key == key; });
    }
}

// One entry to a line, with a line break after the last one too.
std::string RewardGroup::ToString() const {
    std::string text;
    for (const RewardPair& reward : Iterate()) text += reward.ToString() + "\n";
    return text;
}

void RewardGroup::Describe(Record<RewardGroup>& record) {
    using Self = RewardGroup;
    // Both are listed because the entries may lie in either.
    record.Fields<&Self::_single, &Self::_multi>();
}

}
