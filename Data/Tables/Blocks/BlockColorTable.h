/*
 * Holds block colours, with diffuse and ambient parts from the base and an effect part added, and
 * finds them by key.
 */
#pragma once

#include "Base/Types/BlockKeys.h"
#include "Data/Tables/ColorRows.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// A colour in which blocks come.
struct BlockColorInfo : DiffuseAmbientPair {
    BlockColorKey Key;
    std::string Name;
    int ColorType = 0;
    std::uint8_t EffectR = 0, EffectG = 0, EffectB = 0;

    Color GetEffect() const { return ColorRow(EffectR, EffectG, EffectB); }
    // Magenta, which no one overlooks.
    static BlockColorInfo CreateErrorInfo(BlockColorKey key);
    // Compares keys alone, so two rows with one key rank as equal even if their colours differ.
    std::strong_ordering operator<=>(const BlockColorInfo& other) const { return Key <=> other.Key; }
    static void Describe(Record<BlockColorInfo>& record);
};

class BlockColorTable : public SimpleKeyValueTable<BlockColorTable, BlockColorInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    static BlockColorInfo CreateErrorInfo(BlockColorKey key) { return BlockColorInfo::CreateErrorInfo(key); }
};

}
