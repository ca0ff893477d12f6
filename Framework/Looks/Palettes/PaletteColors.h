#pragma once

#include <string>
#include <vector>

#include "Engine/Core/Color.h"
#include "Engine/Core/Curve.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/ValueForms.h"
#include "Framework/Looks/Fwd.h"

// The same as for other colours.
template <>
struct Nimb::Engine::JsonForm<Nimb::Engine::Color32> {
    static void Read(JsonReader& reader, Color32& value);
    static void Write(JsonWriter& writer, Color32 value) { JsonForm<Color>::Write(writer, value); }
};

// The colours of blocks, which a palette gives to their meshes.
namespace Nimb::Framework {

enum class ColorType { Default, NightGlow, Additive, Specular };

namespace ColorTypeUtil {

// Types stand in the red of a colour that is empty otherwise. Throws an ArgumentOutOfRangeException for others.
Color32 GetColor(ColorType colorType);
ColorType GetColorType(Color32 color);
// By the numbers of the tables.
ColorType GetColorType(int colorTypeCode);

}

namespace ColorHelper {

// Less than two steps of 255 apart.
bool Approximately(Color first, Color second);
inline bool Exactly(Color32 first, Color32 second) { return first == second; }

}

struct OriginalColor {
    Color32 Diffuse;
    Color32 Ambient;

    bool operator==(const OriginalColor&) const = default;
    std::string ToString() const;
};

struct PaletteColorKey {
    int SubIndex = 0;
    // See ColorTypeUtil.
    Color32 ColorType{0, 0, 0, 0};
    Color32 BaseDiffuse;
    Color32 BaseAmbient;

    PaletteColorKey() = default;
    explicit PaletteColorKey(const Framework::OriginalColor& original)
        : PaletteColorKey(original, Color32(0, 0, 0, 0), 0) {}
    PaletteColorKey(const Framework::OriginalColor& original, Color32 colorType, int subIndex)
        : PaletteColorKey(colorType, original.Diffuse, original.Ambient, subIndex) {}
    PaletteColorKey(Color32 colorType, Color32 baseDiffuse, Color32 baseAmbient, int subIndex)
        : SubIndex(subIndex), ColorType(colorType), BaseDiffuse(baseDiffuse), BaseAmbient(baseAmbient) {}

    Framework::OriginalColor OriginalColor() const { return {BaseDiffuse, BaseAmbient}; }
    bool IsSibling(const PaletteColorKey& other) const { return OriginalColor() == other.OriginalColor(); }

    bool operator==(const PaletteColorKey&) const = default;
    std::string ToString() const;
    static void Describe(Record<PaletteColorKey>& record);
};

struct UsedPaletteRow {
    int PaletteIndex = 0;
    PaletteColorKey ColorKey;

    static void Describe(Record<UsedPaletteRow>& record);
};

// Where a palette is used.
struct PaletteUsageInfo : Asset {
    std::vector<UsedPaletteRow> Rows;
    std::vector<Handle<Mesh>> Meshes;
    bool IsReplacementBlock = false;

    static void Describe(Record<PaletteUsageInfo>& record);
};

// Textures that were made from curves and gradients beforehand, with what they were made from.
struct CurveBaker : Asset {
    Curve _curveR = Curve::Linear(0, 0, 1, 1);
    Curve _curveG = Curve::Linear(0, 0, 1, 1);
    Curve _curveB = Curve::Linear(0, 0, 1, 1);
    Handle<Texture2D> _bakedTexture;
    std::string _memo;

    static void Describe(Record<CurveBaker>& record);
};
struct GradientBaker : Asset {
    Gradient _gradient;
    Handle<Texture2D> _bakedTexture;
    std::string _memo;

    static void Describe(Record<GradientBaker>& record);
};

}

template <>
struct std::hash<Nimb::Framework::OriginalColor> {
    std::size_t operator()(const Nimb::Framework::OriginalColor& color) const;
};
template <>
struct std::hash<Nimb::Framework::PaletteColorKey> {
    std::size_t operator()(const Nimb::Framework::PaletteColorKey& key) const;
};
