#pragma once

#include <cstdint>
#include <span>
#include <utility>
#include <variant>
#include <vector>

#include "Engine/Core/Color.h"
#include "Engine/Core/InternedText.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/Rotation.h"

namespace Nimb::Engine {

class Texture;

using ShaderValue = std::variant<float, int, Vector4, Matrix4x4, Handle<Texture>, std::vector<Vector4>>;

// Values by the names that shaders give them. Materials, property blocks and the globals are made of these.
class ShaderValues {
public:
    void SetFloat(InternedText name, float value) { Set(name, value); }
    void SetInt(InternedText name, int value) { Set(name, value); }
    void SetVector(InternedText name, Vector4 value) { Set(name, value); }
    void SetColor(InternedText name, Color value) { Set(name, Vector4{value.r, value.g, value.b, value.a}); }
    void SetMatrix(InternedText name, const Matrix4x4& value) { Set(name, value); }
    void SetTexture(InternedText name, Texture* value);
    void SetVectorArray(InternedText name, std::span<const Vector4> values);

    // Zero, or null, where nothing was set.
    float GetFloat(InternedText name) const;
    int GetInt(InternedText name) const;
    Vector4 GetVector(InternedText name) const;
    Color GetColor(InternedText name) const;
    Matrix4x4 GetMatrix(InternedText name) const;
    Texture* GetTexture(InternedText name) const;

    bool Has(InternedText name) const { return Find(name) != nullptr; }
    const ShaderValue* Find(InternedText name) const;
    void Clear();

    // Differs from that of all other values that there ever were, so that the device sees what it has already passed
    // on.
    std::uint64_t Version() const { return _version; }

protected:
    void Change();

private:
    void Set(InternedText name, ShaderValue value);
    template <class Value>
    Value Get(InternedText name) const;

    std::vector<std::pair<InternedText, ShaderValue>> _values;
    std::uint64_t _version = 0;
};

// Values for single draws or renderers, which go before those of the material.
class MaterialPropertyBlock : public ShaderValues {};

}
