/*
 * Keeps a vector for each key in one Dictionary. Adding creates a missing vector, while reading
 * and removing look it up without creating one. Whatever takes values out also drops the vectors
 * it has emptied: RemoveIfEmpty does so for a single key, RemoveFromAll for the whole dictionary.
 * Code that removes values in a new way has to do the same, or ContainsKey and CountKeys would
 * count keys without values.
 */
#pragma once

#include "Base/Collections/Dictionaries.h"
#include "Base/Collections/ListEditing.h"

namespace Nimb::Base {

// Several values for each key, in their order. A key is there for as long as it has a value. Views of a key's values
// hold until something is removed.
template <class Key, class Value>
class ListDictionary {
public:
    using List = std::vector<Value>;

    void Add(const Key& key, Value value) { _dictionary[key].push_back(std::move(value)); }
    // A list newly made here cannot stay empty, as nothing in it can equal the value.
    bool AddIfUnique(const Key& key, const Value& value) { return Base::AddIfUnique(_dictionary[key], value); }

    bool Remove(const Key& key) { return _dictionary.Remove(key); }
    // The first equal value.
    bool Remove(const Key& key, const Value& value) {
        List* values = _dictionary.Find(key);
        // The key is dropped only after a value was removed. The comma turns that step, which
        // returns nothing, into true.
        return values && RemoveFrom(*values, value) && (RemoveIfEmpty(key, *values), true);
    }
    // The first equal value of every key.
    bool RemoveAll(const Value& value) {
        return RemoveFromAll([&](List& values) { return RemoveFrom(values, value); });
    }
    template <std::predicate<const Value&> Predicate>
    bool RemoveAll(Predicate predicate) {
        // Takes out all matches, not just the first of each key. The reference lets one predicate
        // serve all lists, so that any state it has carries over from key to key.
        return RemoveFromAll([&](List& values) { return std::erase_if(values, std::ref(predicate)) > 0; });
    }
    std::optional<Value> TryPopFirst(const Key& key) {
        List* values = _dictionary.Find(key);
        if (!values) return std::nullopt;
        std::optional<Value> first = Base::TryPopFirst(*values);
        RemoveIfEmpty(key, *values);
        return first;
    }
    void Clear() { _dictionary.Clear(); }

    bool ContainsKey(const Key& key) const { return _dictionary.ContainsKey(key); }
    bool ContainsValue(const Value& value) const {
        return std::ranges::any_of(_dictionary, [&](const auto& entry) { return Contains(entry.second, value); });
    }
    int Count(const Key& key) const { return Base::Count(TryIterate(key)); }
    int CountKeys() const { return static_cast<int>(_dictionary.Count()); }
    int CountAll() const {
        int count = 0;
        for (const auto& [key, values] : _dictionary) count += Base::Count(values);
        return count;
    }

    // Null for a missing key.
    const List* TryGetValue(const Key& key) const { return _dictionary.Find(key); }
    // Empty for a missing key.
    const List& TryIterate(const Key& key) const {
        // Static, so that the returned reference stays valid after the call.
        static const List none;
        const List* values = _dictionary.Find(key);
        return values ? *values : none;
    }
    // Throws a KeyNotFoundException for a missing key.
    const List& operator[](const Key& key) const { return _dictionary.At(key); }
    auto Keys() const { return std::views::keys(_dictionary); }
    auto Values() const { return _dictionary | std::views::values | std::views::join; }

private:
    static bool RemoveFrom(List& values, const Value& value) {
        return TryRemoveFirst(values, [&](const Value& other) { return other == value; });
    }
    void RemoveIfEmpty(const Key& key, const List& values) {
        // The key is copied because the caller's may refer to the one stored in the entry that
        // goes away. The list is gone after this too.
        if (values.empty()) _dictionary.Remove(Key(key));
    }
    template <class RemoveSome>
    bool RemoveFromAll(RemoveSome removeSome) {
        bool hasRemoved = false;
        // The operator does not short-circuit, as || would: every list has to be worked on even
        // after one has lost a value.
        for (auto& [key, values] : _dictionary) hasRemoved |= removeSome(values);
        // Emptied keys are gathered first, so that the dictionary does not change while it is
        // walked through. Removing 1 from a: [1], b: [1, 2] empties a, which then goes, and leaves
        // b with [2].
        std::vector<Key> emptied;
        for (const auto& [key, values] : _dictionary) {
            if (values.empty()) emptied.push_back(key);
        }
        for (const Key& key : emptied) _dictionary.Remove(key);
        return hasRemoved;
    }

    Dictionary<Key, List> _dictionary;
};

}
