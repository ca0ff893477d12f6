#pragma once

#include <functional>
#include <optional>
#include <ranges>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

#include "Base/Collections/Lists.h"

// Anything that can be walked through. Views do their work when they are walked, each time anew.
namespace Nimb::Base {

template <class Sequence>
using SequenceItem = std::ranges::range_value_t<Sequence>;

template <std::ranges::input_range Sequence, IsTestOf<Sequence> Predicate>
std::optional<SequenceItem<Sequence>> Find(Sequence&& sequence, Predicate predicate) {
    for (auto&& item : sequence) {
        if (predicate(item)) return item;
    }
    return std::nullopt;
}
template <std::ranges::input_range Sequence, IsTestOf<Sequence> Predicate, class Convert, class Result>
Result FirstOrDefault(Sequence&& sequence, Predicate predicate, Convert convert, Result defaultValue) {
    const auto found = Find(sequence, std::ref(predicate));
    return found ? Result(convert(*found)) : defaultValue;
}
template <std::ranges::viewable_range Sequence, IsTestOf<Sequence> Predicate>
auto Except(Sequence&& sequence, Predicate predicate) {
    return std::views::filter(std::forward<Sequence>(sequence), std::not_fn(std::move(predicate)));
}

// The last delimiter goes only when there is more than it, so a single empty text leaves one.
std::string WithoutLastDelimiter(std::string text, std::string_view delimiter);

template <std::ranges::input_range Sequence>
std::string ConcatAsString(Sequence&& sequence, std::string_view delimiter) {
    std::string text;
    for (auto&& item : sequence) text.append(fmt::format("{}", item)).append(delimiter);
    return WithoutLastDelimiter(std::move(text), delimiter);
}
template <std::ranges::input_range Sequence, class Build>
    requires std::invocable<Build&, std::string&, const SequenceItem<Sequence>&>
std::string ConcatAsString(Sequence&& sequence, Build build) {
    std::string text;
    for (auto&& item : sequence) build(text, item);
    return text;
}

// Ends with the shortest of the three.
template <std::ranges::input_range First, std::ranges::input_range Second, std::ranges::input_range Third,
          class Combine>
auto ZipThree(First&& first, Second&& second, Third&& third, Combine combine) {
    std::vector<std::invoke_result_t<Combine&, SequenceItem<First>, SequenceItem<Second>, SequenceItem<Third>>> results;
    auto b = std::ranges::begin(second);
    auto c = std::ranges::begin(third);
    for (auto&& a : first) {
        if (b == std::ranges::end(second) || c == std::ranges::end(third)) break;
        results.push_back(combine(a, *b, *c));
        ++b;
        ++c;
    }
    return results;
}

// The first of each, in their order.
template <std::ranges::input_range Sequence>
std::vector<SequenceItem<Sequence>> ToDistinctList(Sequence&& sequence) {
    std::vector<SequenceItem<Sequence>> distinct;
    for (auto&& item : sequence) {
        if (!Contains(distinct, item)) distinct.push_back(item);
    }
    return distinct;
}

// Among equals the earliest; a default value when there is nothing.
template <std::ranges::input_range Sequence, class SelectKey, class Compare>
SequenceItem<Sequence> BestBy(Sequence&& sequence, SelectKey selectKey, Compare isBetter) {
    std::optional<SequenceItem<Sequence>> best;
    std::optional<std::decay_t<std::invoke_result_t<SelectKey&, const SequenceItem<Sequence>&>>> bestKey;
    for (auto&& item : sequence) {
        auto key = std::invoke(selectKey, std::as_const(item));
        if (best && !isBetter(key, *bestKey)) continue;
        best = item;
        bestKey = std::move(key);
    }
    return best ? *std::move(best) : SequenceItem<Sequence>();
}
template <std::ranges::input_range Sequence, class SelectKey>
SequenceItem<Sequence> MaxBy(Sequence&& sequence, SelectKey selectKey) {
    return BestBy(sequence, std::move(selectKey), std::greater<>());
}
template <std::ranges::input_range Sequence, class SelectKey>
SequenceItem<Sequence> MinBy(Sequence&& sequence, SelectKey selectKey) {
    return BestBy(sequence, std::move(selectKey), std::less<>());
}

// The element in whose share of the summed weights the value lies. Throws an InvalidOperationException beyond the last.
template <std::ranges::forward_range Collection, class Weight>
const SequenceItem<Collection>& PickWeighted(const Collection& collection, Weight weight, float value) {
    for (const auto& item : collection) {
        value -= std::invoke(weight, item);
        if (value < 0) return item;
    }
    throw InvalidOperationException("No element has a share in that value.");
}
// As likely as its weight. Throws an InvalidOperationException when nothing weighs anything.
template <std::ranges::forward_range Collection, class Weight>
const SequenceItem<Collection>& PickRandomWeighted(const Collection& collection, Weight weight) {
    float total = 0;
    const SequenceItem<Collection>* last = nullptr;
    for (const auto& item : collection) {
        const float share = std::invoke(weight, item);
        total += share;
        if (share > 0) last = &item;
    }
    const float draw = Engine::Random::Range(0.0f, total);
    // The end of the last share is drawn now and then, and belongs to it.
    if (last && draw >= total) return *last;
    return PickWeighted(collection, weight, draw);
}
template <std::ranges::forward_range Collection>
const SequenceItem<Collection>& PickRandomWithIgnore(const Collection& collection,
                                                     const SequenceItem<Collection>& ignored) {
    return PickRandomWeighted(collection, [&](const auto& item) { return item == ignored ? 0.0f : 1.0f; });
}
template <std::ranges::forward_range Collection>
const SequenceItem<Collection>& PickRandom(const Collection& collection) {
    const auto count = static_cast<int>(std::ranges::distance(collection));
    if (count == 0) throw ArgumentOutOfRangeException("There is nothing to choose from.");
    return *std::ranges::next(std::ranges::begin(collection), Engine::Random::Range(0, count));
}

// The smallest number from 0 on that is not taken.
int FindSmallestEmptyIndex(std::vector<int> taken);

// Lists of that size, the last one possibly shorter; a size of 0 gives all in one.
template <std::ranges::input_range Sequence>
std::vector<std::vector<SequenceItem<Sequence>>> Batch(Sequence&& sequence, int batchSize) {
    if (batchSize < 0) throw ArgumentOutOfRangeException("A batch cannot have less than no elements.");
    std::vector<std::vector<SequenceItem<Sequence>>> batches;
    for (auto&& item : sequence) {
        if (batches.empty() || Count(batches.back()) == batchSize) batches.emplace_back();
        batches.back().push_back(item);
    }
    return batches;
}

}
