#pragma once

#include "Data/Tables/Blocks/BlockColorTable.h"

namespace Nimb::Data {

// A block colour that only members can use, as the palette shows it.
class BlockMembershipInfo {
public:
    BlockMembershipColorKey Key;
    BlockColorKey ColorKey;
    int Sortby = 0;

    Color ColorForUI() const { return ColorRow(_red, _green, _blue); }
    static BlockMembershipInfo CreateErrorInfo(BlockMembershipColorKey key);
    std::strong_ordering operator<=>(const BlockMembershipInfo& other) const { return Key <=> other.Key; }
    static void Describe(Record<BlockMembershipInfo>& record);

private:
    std::uint8_t _red = 0, _green = 0, _blue = 0;
};

// In the order of the palette.
class BlockMembershipTable : public SimpleKeyValueTable<BlockMembershipTable, BlockMembershipInfo> {
public:
    // Throws an ArgumentException when two rows offer the same colour.
    explicit BlockMembershipTable(std::vector<BlockMembershipInfo> rows);
    static BlockMembershipInfo CreateErrorInfo(BlockMembershipColorKey key) {
        return BlockMembershipInfo::CreateErrorInfo(key);
    }

    using SimpleKeyValueTable::operator[];
    // Throws a KeyNotFoundException for a colour that no row offers.
    const BlockMembershipInfo& operator[](BlockColorKey color) const { return _byColor.At(color); }

private:
    RowIndex<BlockColorKey, BlockMembershipInfo> _byColor;
};

struct BlockMembershipRichInfo {
    BlockMembershipInfo MembershipInfo;
    BlockColorInfo ColorInfo;

    BlockMembershipColorKey Key() const { return MembershipInfo.Key; }
};

// The palette with its colours. A missing key throws a KeyNotFoundException.
class BlockMembershipRichTable
    : public SimpleKeyValueTable<BlockMembershipRichTable, BlockMembershipRichInfo, &BlockMembershipRichInfo::Key> {
public:
    BlockMembershipRichTable(const BlockMembershipTable& memberships, const BlockColorTable& colors);
};

}
