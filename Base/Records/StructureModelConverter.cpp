/*
 * Translates blocks into fixed-size records and back. Writing goes through ToProtoBlocks and then
 * joins the records, with or without sorting them first; reading cuts the bytes into records and
 * decodes them one by one.
 */
#include "Base/Records/StructureModelConverter.h"

namespace Nimb::Base::StructureModelConverter {

namespace {

SegmentBlock EncodeBlock(const BlockNode& node) {
    // Keeps the low 16 bits of the doubled length, so 40000 becomes -25536.
    const auto low = [](UHalfMeter length) { return static_cast<std::int16_t>(length.GetValue()); };
    const auto& [position, rotation] = node.Placement;
    // Z stands before Y in the record; swapping them would exchange height and depth.
    return {node.BlockKey.GetValue(), low(position.DoubledX), low(position.DoubledZ), low(position.DoubledY),
            static_cast<std::int32_t>(rotation)};
}

}

BlockNode DecodeBlock(const SegmentBlock& block) { return BlockNode(block); }

std::vector<BlockNode> FromBytes(std::span<const std::uint8_t> bytes) {
    // The division rounds down, which drops an incomplete record at the end.
    const std::size_t count = bytes.size() / SegmentBlock::BytesSize;
    std::vector<BlockNode> nodes;
    nodes.reserve(count);
    for (std::size_t i = 0; i < count; ++i) {
        const auto record = bytes.subspan(i * SegmentBlock::BytesSize, SegmentBlock::BytesSize);
        nodes.push_back(DecodeBlock(SegmentBlock::FromBytes(record, 0)));
    }
    return nodes;
}

std::vector<SegmentBlock> ToProtoBlocks(std::span<const BlockNode> structure) {
    std::vector<SegmentBlock> blocks;
    blocks.reserve(structure.size());
    for (const BlockNode& node : structure) blocks.push_back(EncodeBlock(node));
    return blocks;
}

std::vector<std::uint8_t> ToBytes(std::span<const BlockNode> structure) {
    return SegmentBlock::ToBytes(ToProtoBlocks(structure));
}

// Loses the order of the blocks, so it suits comparing and hashing.
std::vector<std::uint8_t> ToBytesWithSorting(std::span<const BlockNode> structure) {
    return SegmentBlock::ToBytes(SegmentBlock::Sort(ToProtoBlocks(structure)));
}

}
