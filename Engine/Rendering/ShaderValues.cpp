/*
 * Stores shader values by name in a flat list that is searched from the start, and gives each
 * state a version number. Every change goes through Change, so whoever remembers a version can
 * tell whether the values are still the same.
 */
#include "Engine/Rendering/ShaderValues.h"

#include <algorithm>

#include "Engine/Rendering/Texture.h"

namespace Nimb::Engine {

void ShaderValues::Change() {
    // One counter for all objects. It starts at 1 for the first change, so 0 means never changed;
    // a copy shares its version until either changes.
    static std::uint64_t latest = 0;
    _version = ++latest;
}

void ShaderValues::Set(InternedText name, ShaderValue value) {
    // Counts as a change even when the value is equal to the old one.
    Change();
    const auto entry = std::ranges::find(_values, name, [](const auto& pair) { return pair.first; });
    if (entry != _values.end()) {
        entry->second = std::move(value);
    } else {
        _values.emplace_back(name, std::move(value));
    }
}

// The pointer holds until a new name is added or the values are cleared.
const ShaderValue* ShaderValues::Find(InternedText name) const {
    const auto entry = std::ranges::find(_values, name, [](const auto& pair) { return pair.first; });
    return entry == _values.end() ? nullptr : &entry->second;
}

void ShaderValues::Clear() {
    Change();
    _values.clear();
}

void ShaderValues::SetTexture(InternedText name, Texture* value) { Set(name, Handle<Texture>(value)); }

void ShaderValues::SetVectorArray(InternedText name, std::span<const Vector4> values) {
    Set(name, std::vector<Vector4>(values.begin(), values.end()));
}

template <class Value>
Value ShaderValues::Get(InternedText name) const {
    const ShaderValue* value = Find(name);
    // The type must match exactly: after SetInt with 3, GetFloat gives 0, not 3.
    const Value* typed = value ? std::get_if<Value>(value) : nullptr;
    return typed ? *typed : Value{};
}

float ShaderValues::GetFloat(InternedText name) const { return Get<float>(name); }
int ShaderValues::GetInt(InternedText name) const { return Get<int>(name); }
Vector4 ShaderValues::GetVector(InternedText name) const { return Get<Vector4>(name); }
Matrix4x4 ShaderValues::GetMatrix(InternedText name) const { return Get<Matrix4x4>(name); }
Texture* ShaderValues::GetTexture(InternedText name) const { return Get<Handle<Texture>>(name).Get(); }

// Colours are stored as vectors, so either getter reads what either setter wrote.
Color ShaderValues::GetColor(InternedText name) const {
    const Vector4 value = GetVector(name);
    return {value.x, value.y, value.z, value.w};
}

}
