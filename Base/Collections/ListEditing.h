/*
 * Changes vectors by index, by value or by predicate, on top of the lookups in Lists.h. An index
 * or pointer from IndexOf, LastIndexOf or TryGet leads on to RemoveAt, TakeAt or Apply, which do
 * the change itself and check nothing. So the callers have to deal with a missing match or an
 * empty list first: depending on the function they report it, throw or add an element. Removing
 * closes the gap and adding may move the storage, so indexes, pointers and references from before
 * an edit may no longer fit after it.
 */
#pragma once

#include <utility>
#include <vector>

#include "Base/Collections/Lists.h"

// Changing lists. What stays keeps its order. Where several elements match, the first one counts.
namespace Nimb::Base {

// The index has to be from 0 to Count - 1; it is not checked here. Everything behind it moves down
// by one, which takes time in proportion to what follows.
template <class T>
void RemoveAt(std::vector<T>& list, int index) {
    list.erase(list.begin() + index);
}
template <class T>
T TakeAt(std::vector<T>& list, int index) {
    // Moved out before the erase, because erasing shifts the following elements over this place.
    T taken = std::move(list[static_cast<std::size_t>(index)]);
    RemoveAt(list, index);
    return taken;
}

template <class T>
bool AddIfUnique(std::vector<T>& list, const T& item) {
    if (Contains(list, item)) return false;
    list.push_back(item);
    return true;
}
template <class T>
int AddIfUniqueAndGetIndex(std::vector<T>& list, const T& item) {
    // One search answers both questions, whether the item is there and where.
    const int index = IndexOf(list, item);
    if (index != NotFound) return index;
    list.push_back(item);
    // Read after the push, so it is the new element's index: the sixth element gets 5.
    return LastIndex(list);
}
template <class T, std::ranges::input_range Items>
void AddRange(std::vector<T>& list, const Items& items) {
    // The items must not be a part of the list itself, as a vector cannot insert from iterators
    // into its own storage.
    list.insert(list.end(), std::ranges::begin(items), std::ranges::end(items));
}
template <class T>
void Append(std::vector<T>& list, const std::vector<T>& other) {
    AddRange(list, other);
}
template <class T, class Predicate, std::invocable Create>
T& FirstOrAdd(std::vector<T>& list, Predicate predicate, Create createItemToAdd) {
    // The returned reference points into the list and holds until the list grows or elements
    // before it are removed. The factory runs just when nothing matches.
    if (T* found = TryGet(list, std::ref(predicate))) return *found;
    return list.emplace_back(createItemToAdd());
}
template <class T, class Predicate>
void ReplaceFirstOrAdd(std::vector<T>& list, Predicate predicate, T item) {
    if (T* found = TryGet(list, std::ref(predicate))) {
        *found = std::move(item);
    } else {
        list.push_back(std::move(item));
    }
}

// A modification either returns the new element or changes the one that it is given.
template <class T, class Modify>
void Apply(T& element, Modify& modify) {
    // The return type decides at compile time. A modification like value * 2 has its result
    // assigned, one that takes a reference and returns void works in place. One that edits in
    // place and also returns something gets its result assigned over the edit.
    if constexpr (std::is_void_v<std::invoke_result_t<Modify&, T&>>) {
        modify(element);
    } else {
        element = modify(element);
    }
}
template <IsList List, class Predicate, class Modification>
void Modify(List& list, Predicate predicate, Modification modify) {
    // Each element is tested right before its own change and not again afterwards. The
    // modification must not add to or remove from the list, since the loop holds iterators into
    // it.
    for (auto& element : list) {
        if (predicate(element)) Apply(element, modify);
    }
}
template <class T, class Predicate, class Modification>
void ModifyAll(std::vector<T>& list, Predicate predicate, Modification modify) {
    Modify(list, std::move(predicate), std::move(modify));
}
template <class T, class Predicate, class Modification>
void ModifyFirst(std::vector<T>& list, Predicate predicate, Modification modify) {
    T* found = TryGet(list, std::ref(predicate));
    // TryGet gives null for a missing match, so this has to come before the dereference below.
    if (!found) throw Exception("Item not found.");
    Apply(*found, modify);
}
template <class T, class Predicate, class Modification, std::invocable Create>
void ModifyFirstOrAdd(std::vector<T>& list, Predicate predicate, Modification modify, Create createItemToAdd) {
    if (T* found = TryGet(list, std::ref(predicate))) {
        Apply(*found, modify);
    } else {
        // The new item is added as it was created, without passing through the modification.
        list.push_back(createItemToAdd());
    }
}
// Removes what should not be modified.
template <class T, class Predicate, class ShouldModify, class Modification>
bool TryModifyFirstOrRemove(std::vector<T>& list, Predicate predicate, ShouldModify shouldModify, Modification modify) {
    // An index rather than a pointer, because RemoveAt needs the place if the element has to go.
    const int index = IndexOf(list, std::ref(predicate));
    if (index == NotFound) return false;
    T& found = list[static_cast<std::size_t>(index)];
    // The check gets a const view, so the decision cannot change the element by accident.
    if (shouldModify(std::as_const(found))) {
        Apply(found, modify);
    } else {
        RemoveAt(list, index);
    }
    // True means that a match was found, whether it was modified or removed.
    return true;
}
template <class T, class Predicate, class ShouldModify, class Modification>
void ModifyFirstOrRemove(std::vector<T>& list, Predicate predicate, ShouldModify shouldModify, Modification modify) {
    // Passed on by reference, so that callables with state of their own are not copied again.
    if (!TryModifyFirstOrRemove(list, std::ref(predicate), std::ref(shouldModify), std::ref(modify))) {
        throw Exception("Item not found.");
    }
}

template <class T, class Predicate>
bool TryRemoveFirst(std::vector<T>& list, Predicate predicate) {
    const int index = IndexOf(list, std::ref(predicate));
    if (index != NotFound) RemoveAt(list, index);
    // The index still tells whether there was a match, though the element is already gone.
    return index != NotFound;
}
template <class T, class Predicate>
T RemoveFirst(std::vector<T>& list, Predicate predicate) {
    const int index = IndexOf(list, std::ref(predicate));
    if (index == NotFound) throw Exception("Item for predicate not found.");
    // The element is handed out by value, so it outlives its place in the list.
    return TakeAt(list, index);
}
template <class T, class Predicate>
void MustRemoveFirst(std::vector<T>& list, Predicate predicate) {
    RemoveFirst(list, std::move(predicate));
}
template <class T, class Predicate>
T RemoveAndGet(std::vector<T>& list, Predicate predicate) {
    return RemoveFirst(list, std::move(predicate));
}
template <class T>
void RemoveLast(std::vector<T>& list) {
    // An empty list is left as it is, where PopLast would throw.
    if (!list.empty()) list.pop_back();
}
template <class T, class Predicate>
bool RemoveLast(std::vector<T>& list, Predicate predicate) {
    // Searches from the back, so of several matches the one nearest to the end goes.
    const int index = LastIndexOf(list, std::ref(predicate));
    if (index != NotFound) RemoveAt(list, index);
    return index != NotFound;
}
// The action sees each element before it goes.
template <class T, class ShouldRemove, class Action>
void RemoveAllWithAction(std::vector<T>& list, ShouldRemove shouldRemove, Action action) {
    // The count is read anew each time and the index advances just when an element stays. After a
    // removal the next element stands at the same index: in a, b, b, c both b are taken at index
    // 1. Advancing there would skip the second.
    for (int index = 0; index < Count(list);) {
        T& element = list[static_cast<std::size_t>(index)];
        if (shouldRemove(std::as_const(element))) {
            action(element);
            RemoveAt(list, index);
        } else {
            ++index;
        }
    }
}
template <class T>
void RemoveToLast(std::vector<T>& list, int start) {
    // A start equal to the count is allowed and removes nothing; 0 empties the list.
    if (start < 0 || start > Count(list)) throw IndexOutOfRangeException("There is no such place in the list.");
    list.erase(list.begin() + start, list.end());
}
// A list without the first equal element, or nothing when there is none.
template <class T>
std::optional<std::vector<T>> TryRemoveOne(const std::vector<T>& list, const T& value) {
    const int index = IndexOf(list, value);
    if (index == NotFound) return std::nullopt;
    // The copy is made after the search, so a miss costs none, and the caller's list stays whole.
    std::vector<T> rest = list;
    RemoveAt(rest, index);
    return rest;
}
template <class T, class Set>
void ExceptWith(std::vector<T>& list, const Set& items) {
    // Goes through the list once and asks the set for each element, so all equal elements go, not
    // just the first.
    std::erase_if(list, [&](const T& element) { return items.contains(element); });
}

// All of these throw an IndexOutOfRangeException for an empty list, but for the try forms.
template <class T>
std::optional<T> TryPopFirst(std::vector<T>& list) {
    return list.empty() ? std::nullopt : std::optional(TakeAt(list, 0));
}
template <class T>
std::optional<T> TryGetAndRemoveLast(std::vector<T>& list) {
    return list.empty() ? std::nullopt : std::optional(TakeAt(list, LastIndex(list)));
}
template <class T>
T PopFirst(std::vector<T>& list) {
    // Has to come first, since TakeAt does not check its index.
    if (list.empty()) throw IndexOutOfRangeException("The list is empty.");
    return TakeAt(list, 0);
}
template <class T>
T PopLast(std::vector<T>& list) {
    if (list.empty()) throw IndexOutOfRangeException("The list is empty.");
    return TakeAt(list, LastIndex(list));
}
template <class T>
T Pop(std::vector<T>& list) {
    return PopLast(list);
}

template <IsList List>
void SetLast(List& list, ElementOf<List> value) {
    // Without this, the last index of an empty list would be -1 and turn into a huge number in the
    // cast.
    if (Count(list) == 0) throw IndexOutOfRangeException("The list is empty.");
    list[static_cast<std::size_t>(LastIndex(list))] = std::move(value);
}
template <class T, class Predicate, std::invocable Create>
T GetOrAppend(std::vector<T>& list, Predicate predicate, Create create) {
    // FirstOrAdd gives a reference, but the return type makes a copy of it. Changes to the result
    // do not reach the list.
    return FirstOrAdd(list, std::move(predicate), std::move(create));
}
template <IsList List>
List CloneArray(const List& list) {
    return list;
}

// The numbers from 0 on, in an order that the seed decides, the same everywhere.
std::vector<int> CreateShuffledIndex(int length, std::uint32_t seed);
std::vector<int> CreateShuffledIndex(int length);

}
