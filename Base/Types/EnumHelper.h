/*
 * Turns enumerators into names and back. EnumToString reads the names of a type once into a
 * dictionary, and GetValues, GetNames, GetTotalCount, ToStringCached and TryParse all work from
 * it. Parse goes to ParseEnum instead, which also takes numbers. Failures differ: Parse and
 * ToStringCached throw, TryParse logs and returns nothing.
 */
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

// The names of all values, in the order of their numbers taken as unsigned. Made on first use and kept.
template <class T>
struct EnumToString {
    // A static local is built once, even when threads race for the first call, and the reference
    // stays valid until the program ends.
    static const Dictionary<T, std::string>& GetDictionary() {
        static const Dictionary<T, std::string> strings = Read();
        return strings;
    }
    // Lets a caller pay for the reading beforehand instead of at the first lookup.
    static void Init() { GetDictionary(); }
    // Throws a KeyNotFoundException for a number without a name.
    static const std::string& Get(T value) { return GetDictionary().At(value); }

private:
    static Dictionary<T, std::string> Read() {
        Dictionary<T, std::string> strings;
        // Run twice because a negative number taken as unsigned is larger than any positive one.
        // For AttractionStorageSortType, -1 thus comes behind 0 and 1.
        const auto add = [&](bool negative) {
            for (const auto& [value, name] : EnumEntries<T>()) {
                // The dictionary holds one name per number, so a second name for the same number
                // is not added.
                if ((value < 0) == negative) strings.TryAdd(static_cast<T>(value), std::string(name));
            }
        };
        add(false);
        add(true);
        return strings;
    }
};

namespace EnumHelper {

inline constexpr DebugLogger Logger{"EnumHelper"};

template <class T>
const Dictionary<T, std::string>& GetDictionary() {
    return EnumToString<T>::GetDictionary();
}
template <class T>
const std::string& ToStringCached(T value) {
    return EnumToString<T>::Get(value);
}

template <class T>
std::vector<T> GetValues() {
    std::vector<T> values;
    for (const auto& [value, name] : GetDictionary<T>()) values.push_back(value);
    return values;
}
template <class T>
std::vector<std::string> GetNames() {
    std::vector<std::string> names;
    for (const auto& [value, name] : GetDictionary<T>()) names.push_back(name);
    return names;
}
template <class T>
int GetTotalCount() {
    // Counts distinct numbers, which can be fewer than the declared names.
    return static_cast<int>(GetDictionary<T>().Count());
}

// Checks nothing: a number without an enumerator passes, and ToStringCached throws for it later.
template <class T>
constexpr T FromInt(int value) {
    return static_cast<T>(value);
}
template <class T>
constexpr int ToInt(T value) {
    return static_cast<int>(value);
}

// Takes a name or a number, and throws an ArgumentException for anything else.
template <class T>
T Parse(std::string_view text) {
    if (const auto value = ParseEnum<T>(text)) return *value;
    throw ArgumentException("Requested value '" + std::string(text) + "' was not found.");
}

// Takes only names, and logs what it refuses.
template <class T>
std::optional<T> TryParse(std::string_view text) {
    // An empty text gets its own message and never reaches the search.
    if (text.empty()) {
        Logger.ShouldNotBeNull("str");
        return std::nullopt;
    }
    for (const auto& [value, name] : GetDictionary<T>()) {
        if (name == text) return value;
    }
    Logger.ParseFailed(text, typeid(T));
    return std::nullopt;
}
// Falls back for an empty text as well as an unknown name, and TryParse has logged either by then.
template <class T>
T ParseOrDefault(std::string_view text, T defaultValue) {
    return TryParse<T>(text).value_or(defaultValue);
}

}

}
