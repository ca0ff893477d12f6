/*
 * Keeps colours as bytes without alpha and converts them on request. The pair stores two colours
 * in six flat columns, and its getters build a ColorRow that then turns into a Color.
 */
#pragma once

#include <cstdint>

#include "Data/Tables/Fwd.h"
#include "Engine/Core/Color.h"
#include "Engine/Records/Record.h"

// Colours as rows hold them, from 0 to 255 for each part.
namespace Nimb::Data {

struct ColorRow {
    std::uint8_t R = 0, G = 0, B = 0;

    constexpr ColorRow() = default;
    constexpr ColorRow(std::uint8_t r, std::uint8_t g, std::uint8_t b) : R(r), G(g), B(b) {}
    operator Color32() const;
    // Has to stay implicit, because the getters of DiffuseAmbientPair return a ColorRow where a
    // Color is declared.
    operator Color() const;
    static void Describe(Record<ColorRow>& record);
};

struct DiffuseAmbientPair {
    std::uint8_t DiffuseR = 0, DiffuseG = 0, DiffuseB = 0;
    std::uint8_t AmbientR = 0, AmbientG = 0, AmbientB = 0;

    Color GetDiffuse() const { return ColorRow(DiffuseR, DiffuseG, DiffuseB); }
    Color GetLuminance() const { return ColorRow(AmbientR, AmbientG, AmbientB); }
    static void Describe(Record<DiffuseAmbientPair>& record);
};

}
