/*
 * A hash map that remembers the order of insertion. The entries live in a linked list, which gives
 * the order and the fixed addresses, and an index leads from a key to its place in that list.
 * Insertion goes through TryAdd, removal through Remove or Clear, and these keep the list and the
 * index in step. A key is stored in both, so it has to be copyable.
 */
#pragma once

#include <initializer_list>
#include <list>
#include <unordered_map>
#include <utility>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

// Keeps its entries in the order in which they came, and where they are in memory until they are removed.
template <class Key, class Value>
class Dictionary {
    using Entries = std::list<std::pair<const Key, Value>>;

public:
    using key_type = Key;
    using mapped_type = Value;
    using value_type = std::pair<const Key, Value>;
    using iterator = typename Entries::iterator;
    using const_iterator = typename Entries::const_iterator;

    Dictionary() = default;
    Dictionary(std::initializer_list<value_type> entries) {
        for (const auto& [key, value] : entries) Add(key, value);
    }
    // Builds an index of its own, since copied iterators would still point into the list of the
    // other one.
    Dictionary(const Dictionary& other) {
        Reserve(other.Count());
        for (const auto& [key, value] : other) TryAdd(key, value);
    }
    // Leaves the other one empty. Iterators of a list stay valid when lists are swapped, so the
    // index still fits.
    Dictionary(Dictionary&& other) noexcept { Swap(other); }
    // The argument is a copy or a moved value by the time it gets here, so assigning a dictionary
    // to itself works, and a copy that throws leaves this one as it was.
    Dictionary& operator=(Dictionary other) noexcept {
        Swap(other);
        return *this;
    }

    iterator begin() { return _entries.begin(); }
    iterator end() { return _entries.end(); }
    const_iterator begin() const { return _entries.begin(); }
    const_iterator end() const { return _entries.end(); }
    std::size_t Count() const { return _index.size(); }
    std::size_t size() const { return Count(); }
    bool empty() const { return _index.empty(); }
    void Reserve(std::size_t count) { _index.reserve(count); }

    bool ContainsKey(const Key& key) const { return _index.contains(key); }
    // Null when there is none.
    Value* Find(const Key& key) {
        const auto found = _index.find(key);
        return found == _index.end() ? nullptr : &found->second->second;
    }
    const Value* Find(const Key& key) const { return const_cast<Dictionary*>(this)->Find(key); }
    // Throws a KeyNotFoundException when there is none.
    Value& At(const Key& key) {
        if (Value* value = Find(key)) return *value;
        throw KeyNotFoundException("The dictionary does not hold the key.");
    }
    const Value& At(const Key& key) const { return const_cast<Dictionary*>(this)->At(key); }

    // Makes a default value for a key that is not there yet.
    Value& operator[](const Key& key) { return *TryAdd(key, Value()).first; }
    // Throws an ArgumentException for a key that is there already.
    Value& Add(const Key& key, Value value) {
        const auto [place, added] = TryAdd(key, std::move(value));
        if (!added) throw ArgumentException("The dictionary already holds the key.");
        return *place;
    }
    std::pair<Value*, bool> TryAdd(const Key& key, Value value) {
        // A key that is there keeps its value, and the given one is dropped.
        if (Value* found = Find(key)) return {found, false};
        _entries.emplace_back(key, std::move(value));
        // Comes after the list, because the index needs the place of the new entry.
        _index.emplace(key, std::prev(_entries.end()));
        return {&_entries.back().second, true};
    }
    // A key that is there already keeps its place in the order.
    void Set(const Key& key, Value value) { (*this)[key] = std::move(value); }

    bool Remove(const Key& key) {
        const auto found = _index.find(key);
        if (found == _index.end()) return false;
        // The key may be a reference into this very entry, so it is not used from here on; the
        // index is erased by iterator.
        _entries.erase(found->second);
        _index.erase(found);
        return true;
    }
    void Clear() {
        _index.clear();
        _entries.clear();
    }

    // Without regard to the order.
    friend bool operator==(const Dictionary& left, const Dictionary& right) {
        // With equal counts and unique keys, finding each entry of the left on the right is
        // enough.
        if (left.Count() != right.Count()) return false;
        for (const auto& [key, value] : left) {
            const Value* other = right.Find(key);
            if (!other || !(*other == value)) return false;
        }
        return true;
    }

private:
    void Swap(Dictionary& other) noexcept {
        _entries.swap(other._entries);
        _index.swap(other._index);
    }

    Entries _entries;
    std::unordered_map<Key, iterator> _index;
};

}
