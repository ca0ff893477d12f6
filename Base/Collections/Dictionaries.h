#pragma once

#include <exception>
#include <optional>
#include <string>

#include "Base/Collections/Lists.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Dictionary.h"

namespace Nimb::Base {

template <class Key, class Value>
Value GetOrDefault(const Dictionary<Key, Value>& dictionary, const Key& key, Value defaultValue = {}) {
    const Value* found = dictionary.Find(key);
    return found ? *found : defaultValue;
}
// The factory makes what is missing, from the key.
template <class Key, class Value, class Create>
Value& GetOrAdd(Dictionary<Key, Value>& dictionary, const Key& key, Create create) {
    if (Value* found = dictionary.Find(key)) return *found;
    return dictionary.Add(key, create(key));
}
// A missing key is no matter.
template <class Key, class Value>
void MustRemove(Dictionary<Key, Value>& dictionary, const Key& key) {
    dictionary.Remove(key);
}
template <class Key, class Value>
std::optional<Value> TryPop(Dictionary<Key, Value>& dictionary, const Key& key) {
    Value* found = dictionary.Find(key);
    if (!found) return std::nullopt;
    std::optional<Value> taken(std::move(*found));
    dictionary.Remove(key);
    return taken;
}
// Throws a KeyNotFoundException for a missing key.
template <class Key, class Value>
Value Pop(Dictionary<Key, Value>& dictionary, const Key& key) {
    Value taken = std::move(dictionary.At(key));
    dictionary.Remove(key);
    return taken;
}
// Counts by key; an entry stays even when it comes to nothing.
template <class Key, class Number>
void Increase(Dictionary<Key, Number>& dictionary, const Key& key, std::type_identity_t<Number> amount) {
    dictionary[key] += amount;
}
// Throws an ArgumentException at the first key that is there already.
template <class Key, class Value>
void AddAll(Dictionary<Key, Value>& target, const Dictionary<Key, Value>& source) {
    for (const auto& [key, value] : source) target.Add(key, value);
}

void LogSkippedElement(const std::exception_ptr& error, const std::string& element);

template <class T>
std::string DescribeElement(const T& element) {
    if constexpr (requires { LogText(element); }) {
        return LogText(element);
    } else {
        return TypeName<T>();
    }
}

// Elements without a key, or with one that came before, are logged and left out.
template <IsList List, class SelectKey, class SelectValue>
auto ToDictionarySafe(const List& list, SelectKey selectKey, SelectValue selectValue) {
    using Element = ElementOf<List>;
    using Key = std::decay_t<std::invoke_result_t<SelectKey&, const Element&>>;
    using Value = std::decay_t<std::invoke_result_t<SelectValue&, const Element&>>;
    Dictionary<Key, Value> dictionary;
    dictionary.Reserve(std::ranges::size(list));
    for (const Element& element : list) {
        try {
            dictionary.Add(std::invoke(selectKey, element), std::invoke(selectValue, element));
        } catch (...) {
            LogSkippedElement(std::current_exception(), DescribeElement(element));
        }
    }
    return dictionary;
}
template <IsList List, class SelectKey>
auto ToDictionarySafe(const List& list, SelectKey selectKey) {
    return ToDictionarySafe(list, std::move(selectKey), std::identity());
}

}
