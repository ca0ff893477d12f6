/*
 * Wraps a shared pointer, so that copies of a handle read and change the same entries. The methods
 * pass their work on to the dictionary behind it, and the subscript adds the key and its type to
 * the error. Being const protects the handle alone, not the entries. The functions at the end make
 * handles from a shared dictionary, from pairs, or from values and a way to get their keys.
 */
#pragma once

#include <functional>
#include <memory>
#include <ranges>

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Dictionary.h"

namespace Nimb::Base {

// A handle to a shared dictionary whose failures name the missing key. The default one refers to none.
template <class Key, class Value>
class DescriptiveDictionary {
public:
    DescriptiveDictionary() = default;
    // The capacity must not be negative, since the cast would turn -1 into the largest possible
    // size.
    explicit DescriptiveDictionary(int capacity) : _dict(std::make_shared<Dictionary<Key, Value>>()) {
        _dict->Reserve(static_cast<std::size_t>(capacity));
    }
    // The caller keeps its share, and changes made on either side show on both. The next
    // constructor takes a dictionary by value instead, which then belongs to the handles alone.
    explicit DescriptiveDictionary(std::shared_ptr<Dictionary<Key, Value>> dictionary) : _dict(std::move(dictionary)) {}
    explicit DescriptiveDictionary(Dictionary<Key, Value> dictionary)
        : _dict(std::make_shared<Dictionary<Key, Value>>(std::move(dictionary))) {}

    // The other methods follow the pointer without a check, so a default handle has to be assigned
    // before they are called.
    bool IsValid() const { return _dict != nullptr; }
    // Throws a KeyNotFoundException such as "Key Not Found: 1001 (BlockKey)".
    Value& operator[](const Key& key) const {
        // The result refers to the stored value, so that assigning to it changes the entry. A
        // missing key is not inserted, unlike with the subscript of std::map.
        if (Value* found = _dict->Find(key)) return *found;
        throw KeyNotFoundException("Key Not Found: " + LogText(key) + " (" + TypeName<Key>() + ")");
    }
    void Set(const Key& key, Value value) const { _dict->Set(key, std::move(value)); }
    // Throws an ArgumentException for a key that is there already.
    void Add(const Key& key, Value value) const { _dict->Add(key, std::move(value)); }
    bool ContainsKey(const Key& key) const { return _dict->ContainsKey(key); }
    // Null when there is none.
    Value* TryGetValue(const Key& key) const { return _dict->Find(key); }
    bool Remove(const Key& key) const { return _dict->Remove(key); }
    void Clear() const { _dict->Clear(); }
    int Count() const { return static_cast<int>(_dict->Count()); }
    // A view of the dictionary, not a copy. It holds no share, so some handle has to outlive it.
    auto Keys() const { return std::views::keys(*_dict); }
    auto Values() const { return std::views::values(*_dict); }
    auto begin() const { return _dict->begin(); }
    auto end() const { return _dict->end(); }

private:
    std::shared_ptr<Dictionary<Key, Value>> _dict;
};

// Shares the dictionary.
template <class Key, class Value>
DescriptiveDictionary<Key, Value> ToDescriptive(std::shared_ptr<Dictionary<Key, Value>> dictionary) {
    return DescriptiveDictionary<Key, Value>(std::move(dictionary));
}
// Both throw an ArgumentException for two equal keys.
template <std::ranges::input_range Pairs>
auto ToDescriptiveDictionary(const Pairs& pairs) {
    using Pair = std::ranges::range_value_t<Pairs>;
    // Pairs from a map have a const key, which the new dictionary's key type must not be.
    DescriptiveDictionary<std::remove_const_t<typename Pair::first_type>, typename Pair::second_type> dictionary(0);
    for (const auto& [key, value] : pairs) dictionary.Add(key, value);
    return dictionary;
}
template <std::ranges::input_range Values, class SelectKey>
auto ToDescriptiveDictionary(const Values& values, SelectKey selectKey) {
    using Value = std::ranges::range_value_t<Values>;
    // The selector may return a reference, as a pointer to a member does; the key type drops it,
    // so that keys are stored by value.
    DescriptiveDictionary<std::decay_t<std::invoke_result_t<SelectKey&, const Value&>>, Value> dictionary(0);
    for (const Value& value : values) dictionary.Add(std::invoke(selectKey, value), value);
    return dictionary;
}

}
