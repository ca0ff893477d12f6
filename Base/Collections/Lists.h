/*
 * Finds and reads elements in anything with random access and a known size, without changing the
 * list. The searches give a signed index, and TryGet turns an index into a pointer, with null for
 * whatever CheckIndex refuses. That is how a failed search passes through: NotFound and the
 * complement from BinarySearchIndex are both negative, so they end as null without a check of
 * their own. Pointers and references lead into the caller's list, keep its constness and last no
 * longer than its elements stay in place.
 */
#pragma once

#include <algorithm>
#include <concepts>
#include <functional>
#include <optional>
#include <ranges>

#include "Base/Types/Fwd.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Print.h"
#include "Engine/Core/Random.h"

// Looking into lists. Indexes are signed, as the game counts them; what may be missing is a pointer that is null then.
namespace Nimb::Base {

template <class T>
concept IsList = std::ranges::random_access_range<T> && std::ranges::sized_range<T>;

template <IsList List>
using ElementOf = std::ranges::range_value_t<List>;

// Also separates the overloads below: an int is no predicate, so TryGet with a number takes it as
// an index, and IndexOf with a plain value compares for equality.
template <class Predicate, class List>
concept IsTestOf = std::predicate<Predicate&, const std::ranges::range_value_t<List>&>;

// Outside every valid index, so CheckIndex refuses it like any other negative number.
inline constexpr int NotFound = -1;

template <IsList List>
int Count(const List& list) {
    // The size has to fit into an int, as the cast does not check it.
    return static_cast<int>(std::ranges::size(list));
}

template <IsList List>
bool CheckIndex(const List& list, int index) {
    return index >= 0 && index < Count(list);
}
template <IsList List>
bool OutOfIndex(const List& list, int index) {
    return !CheckIndex(list, index);
}

template <IsList List>
ElementOf<List> GetOrDefault(const List& list, int index, ElementOf<List> defaultValue) {
    // The sign is checked before the cast to an unsigned index. The result is a copy, so it does
    // not depend on the list afterwards.
    return CheckIndex(list, index) ? list[static_cast<std::size_t>(index)] : defaultValue;
}
template <IsList List>
ElementOf<List> LastOrDefault(const List& list, ElementOf<List> defaultValue) {
    // For an empty list this asks for index -1, which gives the default value.
    return GetOrDefault(list, Count(list) - 1, std::move(defaultValue));
}
template <IsList List>
auto* TryGet(List& list, int index) {
    return CheckIndex(list, index) ? &list[static_cast<std::size_t>(index)] : nullptr;
}

// The first element that matches.
template <IsList List, IsTestOf<List> Predicate>
int IndexOf(const List& list, Predicate predicate) {
    // The reference keeps find_if from copying the predicate, so state in it carries through the
    // search.
    const auto found = std::ranges::find_if(list, std::ref(predicate));
    return found == std::ranges::end(list) ? NotFound : static_cast<int>(found - std::ranges::begin(list));
}
template <IsList List>
int IndexOf(const List& list, const ElementOf<List>& element) {
    // The lambda is a predicate, so this reaches the overload above and not itself.
    return IndexOf(list, [&](const auto& other) { return other == element; });
}
template <IsList List>
int IndexOfValue(const List& list, const ElementOf<List>& element) {
    return IndexOf(list, element);
}
template <IsList List, IsTestOf<List> Predicate>
int LastIndexOf(const List& list, Predicate predicate) {
    // An empty list starts at -1, so the loop does not run and NotFound is returned.
    for (int index = Count(list) - 1; index >= 0; --index) {
        if (predicate(list[static_cast<std::size_t>(index)])) return index;
    }
    return NotFound;
}
template <IsList List>
std::optional<int> TryGetIndex(const List& list, const ElementOf<List>& element) {
    const int index = IndexOf(list, element);
    return index == NotFound ? std::nullopt : std::optional(index);
}
template <IsList List, IsTestOf<List> Predicate>
auto* TryGet(List& list, Predicate predicate) {
    // NotFound is -1, which the index overload turns into null.
    return TryGet(list, IndexOf(list, std::ref(predicate)));
}
template <IsList List, IsTestOf<List> Predicate>
std::optional<ElementOf<List>> Find_(const List& list, Predicate predicate) {
    // Copies the element into the result, which therefore stays valid when the list changes.
    const auto* found = TryGet(list, std::ref(predicate));
    return found ? std::optional(*found) : std::nullopt;
}
template <IsList List>
bool Contains(const List& list, const ElementOf<List>& element) {
    return IndexOf(list, element) != NotFound;
}

// In lists that are sorted. The index of an equal element, or the complement of the place where it would belong.
template <IsList List, class Key>
int BinarySearchIndex(const List& list, const Key& key) {
    // Everything before low is less than the key and everything after high is greater. That needs
    // a list sorted ascending by the same comparison; among equal elements any one may be found.
    int low = 0;
    for (int high = Count(list) - 1; low <= high;) {
        // Written as a difference because low + high could overflow an int.
        const int middle = low + (high - low) / 2;
        const auto& element = list[static_cast<std::size_t>(middle)];
        if (element < key) {
            low = middle + 1;
        } else if (key < element) {
            high = middle - 1;
        } else {
            return middle;
        }
    }
    // Low is now the place for the key, and its complement is negative even for place 0. In 10,
    // 20, 30 the key 25 ends with low at 2 and gives -3; applying ~ again gives 2 back.
    return ~low;
}
// The stored element, which may hold more than the key that it equals.
template <IsList List, class Key>
auto* BinarySearch(List& list, const Key& key) {
    // A miss is a negative index here, which TryGet answers with null.
    return TryGet(list, BinarySearchIndex(list, key));
}
// Throws a KeyNotFoundException with the key's text.
template <IsList List, class Key>
auto& BinarySearch2(List& list, const Key& key) {
    if (auto* found = BinarySearch(list, key)) return *found;
    throw KeyNotFoundException(fmt::format("{}", key));
}

// The nearest element that there is.
template <IsList List>
auto& Clamp(List& list, int index) {
    // Must come before the clamp, whose upper bound would otherwise be -1 and lie below its lower
    // one.
    if (Count(list) == 0) throw Exception("list empty");
    return list[static_cast<std::size_t>(std::clamp(index, 0, Count(list) - 1))];
}
// As if the list went on and on in both directions.
template <IsList List>
auto& GetByIndexWithRotation(List& list, int index) {
    const int count = Count(list);
    if (count == 0) throw IndexOutOfRangeException("The list is empty.");
    // The remainder in C++ takes the sign of the index, so the count is added and the remainder
    // taken again. With three elements, -4 gives -1, then 2; 7 gives 1, then 4, then 1.
    return list[static_cast<std::size_t>((index % count + count) % count)];
}
template <IsList List>
auto& Repeat(List& list, int index) {
    // Checked here too, so that an empty list gives this error instead of the one from
    // GetByIndexWithRotation.
    if (Count(list) == 0) throw Exception("empty");
    return GetByIndexWithRotation(list, index);
}

// The caller's generator gives a number that is not negative.
template <IsList List, std::invocable Generator>
auto& PickRandom(List& list, Generator&& generator) {
    if (Count(list) == 0) throw IndexOutOfRangeException("The list is empty.");
    // The remainder brings a number of any size into the list: 7 with three elements picks index
    // 1.
    return list[static_cast<std::size_t>(generator()) % std::ranges::size(list)];
}

template <IsList List, class Same>
bool AllUnique(const List& list, Same isSame) {
    // Compares each element with those after it, so each pair is seen once. The time grows with
    // the square of the length, but the elements need neither an order nor a hash. Lists with
    // fewer than two elements are unique.
    for (auto first = std::ranges::begin(list); first != std::ranges::end(list); ++first) {
        for (auto second = std::next(first); second != std::ranges::end(list); ++second) {
            if (isSame(*first, *second)) return false;
        }
    }
    return true;
}
template <IsList List>
bool AllUnique(const List& list) {
    return AllUnique(list, std::equal_to<>());
}

template <IsList List>
int LastIndex(const List& list) {
    // Gives -1 for an empty list, so callers that use it as an index have to check first.
    return Count(list) - 1;
}
template <std::ranges::sized_range Collection>
bool Empty(const Collection& collection) {
    return std::ranges::empty(collection);
}
template <std::ranges::sized_range Collection>
bool NotEmpty(const Collection& collection) {
    return !Empty(collection);
}

}
