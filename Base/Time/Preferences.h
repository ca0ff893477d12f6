#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "Base/Time/Fwd.h"
#include "Base/Types/TimeValues.h"

// Small values that last on the device, each under a key of its own.
namespace Nimb::Base {

// Asks the store once and then keeps what it found or wrote. Changes that come by another way are not seen.
template <class T>
class CachedPreference {
public:
    explicit CachedPreference(std::string key) : Key(std::move(key)) {}

    // Throws a FormatException when the store holds something else under the key.
    std::optional<T> TryGet() const;
    T GetOrDefault(T defaultValue) const { return TryGet().value_or(std::move(defaultValue)); }
    T ForceGet() const;
    bool HasKey() const;
    void Set(T value);
    void Delete();
    // "null" when there is none.
    std::string ToString() const;

    std::string Key;

private:
    mutable std::optional<T> _cachedValue;
};

using PrefInt = CachedPreference<int>;
using PrefLong = CachedPreference<std::int64_t>;
using PrefFloat = CachedPreference<float>;
using PrefString = CachedPreference<std::string>;
using PrefUtcTime = CachedPreference<UtcTime>;

extern template class CachedPreference<int>;
extern template class CachedPreference<std::int64_t>;
extern template class CachedPreference<float>;
extern template class CachedPreference<std::string>;
extern template class CachedPreference<UtcTime>;

// Any number but 0 is true.
class PrefBool {
public:
    PrefBool(std::string key, bool defaultValue) : _pref(std::move(key)), _defaultValue(defaultValue) {}

    const std::string& Key() const { return _pref.Key; }
    std::optional<bool> TryGet() const;
    bool GetOrDefault() const { return TryGet().value_or(_defaultValue); }
    void Set(bool value) { _pref.Set(value ? 1 : 0); }
    void Delete() { _pref.Delete(); }
    std::string ToString() const;

private:
    PrefInt _pref;
    bool _defaultValue;
};

}
