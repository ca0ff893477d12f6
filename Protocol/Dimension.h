/*
 * Compile-time sizes of the ground units, from which the ratios between them are computed.
 */
#pragma once

namespace Nimb::Protocol {

// Lengths in metres and how many of one fill the next.
struct Dimension {
    static constexpr int Meter = 1;
    static constexpr int Chunk = 12;
    static constexpr int Subzone = 48;
    static constexpr int Zone = 144;
    // Integer division, so each length must stay a multiple of the smaller ones: 144 / 48 = 3.
    static constexpr int ChunkDividedByMeter = Chunk / Meter;
    static constexpr int SubzoneDividedByChunk = Subzone / Chunk;
    static constexpr int SubzoneDividedByMeter = Subzone / Meter;
    static constexpr int ZoneDividedBySubzone = Zone / Subzone;
    static constexpr int ZoneDividedByChunk = Zone / Chunk;
    static constexpr int ZoneDividedByMeter = Zone / Meter;
};

}
