#pragma once

#include <optional>
#include <string>

#include "Base/Time/Preferences.h"

namespace Nimb::Base {

// Reads and writes the store each time, so that several may share a key.
template <class T>
class PreferenceAccessor {
public:
    PreferenceAccessor(std::string key, T defaultValue)
        : _key(std::move(key)), _defaultValue(std::move(defaultValue)) {}

    T Value() const;
    void SetValue(const T& value) const;
    operator T() const { return Value(); }

    // Writes the opposite and returns it.
    bool Toggle() const
        requires std::is_same_v<T, bool>
    {
        SetValue(!Value());
        return Value();
    }

private:
    std::string _key;
    T _defaultValue;
};

// Only the number 1 is true.
using PrefAccessor_Bool = PreferenceAccessor<bool>;
using PrefAccessor_Int = PreferenceAccessor<int>;
using PrefAccessor_Float = PreferenceAccessor<float>;
using PrefAccessor_String = PreferenceAccessor<std::string>;

extern template class PreferenceAccessor<bool>;
extern template class PreferenceAccessor<int>;
extern template class PreferenceAccessor<float>;
extern template class PreferenceAccessor<std::string>;

namespace PrefHelper {

// Only the number 1 is true.
bool GetBool(const std::string& key, bool defaultValue);
void SetBool(const std::string& key, bool value);
// Returns what was there before.
int Swap(const std::string& key, int value, int defaultValue);

template <IIntLike T>
void Set(PrefInt& pref, const T& value) {
    pref.Set(value.GetValue());
}
template <ILongLike T>
std::optional<T> TryGet(const PrefLong& pref) {
    const auto value = pref.TryGet();
    return value ? std::optional(T(*value)) : std::nullopt;
}
template <IStringLike T>
std::optional<T> TryGet(const PrefString& pref) {
    const auto value = pref.TryGet();
    return value ? std::optional(T(*value)) : std::nullopt;
}

}

}
