#pragma once

#include <optional>
#include <string>

#include "Base/Types/JsonConvertWrap.h"
#include "Engine/Core/Object.h"
#include "Engine/Platform/PlayerPreferences.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Small values that last over runs, for all accounts of the device.
class Preference : public Object {
public:
    // T may be a text, int, float or bool. Only a stored 1 is true.
    template <class T>
    std::optional<T> TryGet(const std::string& key) const;
    template <class T>
    T Get(const std::string& key, T defaultValue) const {
        return TryGet<T>(key).value_or(std::move(defaultValue));
    }
    void Set(const std::string& key, std::string_view value) const { PlayerPreferences::SetString(key, value); }
    void Set(const std::string& key, const char* value) const { Set(key, std::string_view(value)); }
    void Set(const std::string& key, int value) const { PlayerPreferences::SetInt(key, value); }
    void Set(const std::string& key, float value) const { PlayerPreferences::SetFloat(key, value); }
    void Set(const std::string& key, bool value) const { Set(key, value ? 1 : 0); }

    // Throws the errors of the JSON layer.
    template <class T>
    std::optional<T> TryGetJson(const std::string& key) const {
        const auto text = TryGet<std::string>(key);
        return text ? std::optional(JsonConvertWrap::Deserialize<T>(*text)) : std::nullopt;
    }
    template <class T>
    void SetJson(const std::string& key, const T& value) const {
        Set(key, std::string_view(JsonConvertWrap::Serialize(value)));
    }

    void Delete(const std::string& key) const { PlayerPreferences::DeleteKey(key); }
    // Everything that is stored, whoever did.
    void Clear() const { PlayerPreferences::DeleteAll(); }
};

template <>
std::optional<std::string> Preference::TryGet(const std::string& key) const;
template <>
std::optional<int> Preference::TryGet(const std::string& key) const;
template <>
std::optional<float> Preference::TryGet(const std::string& key) const;
template <>
std::optional<bool> Preference::TryGet(const std::string& key) const;

}
