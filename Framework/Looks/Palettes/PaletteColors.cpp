/*
 * Translates block colours between their stored, packed and readable forms, and tells their types
 * apart. A PaletteColorKey carries its type as a colour with a mark in red, which ColorTypeUtil
 * turns into the enum and back. The hashes let colour pairs and whole keys serve in hashed
 * containers, and the Describe() functions name the fields of the records.
 */
#include "Framework/Looks/Palettes/PaletteColors.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"
#include "Engine/Records/Json.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Texture.h"

// Reads a Color first and turns it into bytes last, so both kinds of colour accept the same JSON.
void Nimb::Engine::JsonForm<Nimb::Engine::Color32>::Read(JsonReader& reader, Color32& value) {
    Color color;
    JsonForm<Color>::Read(reader, color);
    value = Color32(color);
}

namespace Nimb::Framework {

namespace {

std::string Text(Color32 color) { return fmt::format("RGBA({}, {}, {}, {})", color.r, color.g, color.b, color.a); }

// One byte for each channel, red lowest: RGBA(1, 2, 3, 4) becomes 0x04030201. The channels are
// widened before the shift, since a large alpha moved up by 24 bits would not fit an int.
std::uint32_t Pack(Color32 color) {
    return color.r | static_cast<std::uint32_t>(color.g) << 8 | static_cast<std::uint32_t>(color.b) << 16 |
           static_cast<std::uint32_t>(color.a) << 24;
}

// Clamps and rounds to whole steps before comparing, so 1.2 equals 1, and near means at most one
// step apart. 0.5 and 0.504 become 128 and 129, which are near; 0.51 becomes 130, which is not
// near 128.
bool IsNear(float first, float second) {
    constexpr float _tolerance = 2;
    const auto step = [](float channel) { return std::nearbyint(std::clamp(channel, 0.0f, 1.0f) * 255); };
    return std::abs(step(first) - step(second)) < _tolerance;
}

const RegisterSettings<PaletteUsageInfo> registeredPaletteUsageInfo;
const RegisterSettings<CurveBaker> registeredCurveBaker;
const RegisterSettings<GradientBaker> registeredGradientBaker;

}

Color32 ColorTypeUtil::GetColor(ColorType colorType) {
    switch (colorType) {
        case ColorType::Default: return {0, 0, 0, 0};
        case ColorType::NightGlow: return {255, 0, 0, 0};
        case ColorType::Additive: return {254, 0, 0, 0};
        case ColorType::Specular: return {253, 0, 0, 0};
    }
    throw ArgumentOutOfRangeException("colorType");
}

// Looks at red alone and never throws: RGBA(254, 9, 9, 9) is Additive, and any red below 253 is
// Default.
ColorType ColorTypeUtil::GetColorType(Color32 color) {
    switch (color.r) {
        case 255: return ColorType::NightGlow;
        case 254: return ColorType::Additive;
        case 253: return ColorType::Specular;
        default: return ColorType::Default;
    }
}

// Codes other than 2, 3 and 4 count as Default, so an unknown number raises no error here.
ColorType ColorTypeUtil::GetColorType(int colorTypeCode) {
    switch (colorTypeCode) {
        case 2: return ColorType::NightGlow;
        case 3: return ColorType::Additive;
        case 4: return ColorType::Specular;
        default: return ColorType::Default;
    }
}

bool ColorHelper::Approximately(Color first, Color second) {
    return IsNear(first.r, second.r) && IsNear(first.g, second.g) && IsNear(first.b, second.b) &&
           IsNear(first.a, second.a);
}

std::string OriginalColor::ToString() const { return Text(Diffuse) + ", " + Text(Ambient); }
// A key with a red of 254 in its type and a sub-index of 2 ends in "(Additive 2)".
std::string PaletteColorKey::ToString() const {
    return fmt::format("{} ({} {})", OriginalColor().ToString(), EnumName(ColorTypeUtil::GetColorType(ColorType)),
                       SubIndex);
}

void PaletteColorKey::Describe(Record<PaletteColorKey>& record) {
    using Self = PaletteColorKey;
    record.Fields<&Self::SubIndex, &Self::ColorType, &Self::BaseDiffuse, &Self::BaseAmbient>();
}
void UsedPaletteRow::Describe(Record<UsedPaletteRow>& record) {
    using Self = UsedPaletteRow;
    record.Fields<&Self::PaletteIndex, &Self::ColorKey>();
}
void PaletteUsageInfo::Describe(Record<PaletteUsageInfo>& record) {
    using Self = PaletteUsageInfo;
    record.Fields<&Self::Rows, &Self::Meshes, &Self::IsReplacementBlock>();
}
void CurveBaker::Describe(Record<CurveBaker>& record) {
    using Self = CurveBaker;
    record.Fields<&Self::_curveR, &Self::_curveG, &Self::_curveB, &Self::_bakedTexture, &Self::_memo>();
}
void GradientBaker::Describe(Record<GradientBaker>& record) {
    using Self = GradientBaker;
    record.Fields<&Self::_gradient, &Self::_bakedTexture, &Self::_memo>();
}

}

using namespace Nimb::Framework;

std::size_t std::hash<OriginalColor>::operator()(const OriginalColor& color) const {
    // The product is taken before the xor, so the order of the two colours matters, and a pair of
    // equal colours does not cancel out to 0.
    return std::size_t{Pack(color.Diffuse)} * 397 ^ Pack(color.Ambient);
}
// Mixes in the same four fields that operator== compares. Equal keys must hash alike, so a field
// that equality ignores must not be added here.
std::size_t std::hash<PaletteColorKey>::operator()(const PaletteColorKey& key) const {
    const std::size_t type = static_cast<std::size_t>(key.SubIndex) * 397 ^ Pack(key.ColorType);
    return (type * 397 ^ Pack(key.BaseDiffuse)) * 397 ^ Pack(key.BaseAmbient);
}
