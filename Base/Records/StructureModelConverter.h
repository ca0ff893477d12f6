#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "Base/Geometry/BlockPlacement.h"

// The blocks of a building as the bytes in which they travel, one record after the other. Of a position, only the low
// 16 bits fit into a record.
namespace Nimb::Base::StructureModelConverter {

BlockNode DecodeBlock(const SegmentBlock& block);
// What is left behind the last whole record is ignored.
std::vector<BlockNode> FromBytes(std::span<const std::uint8_t> bytes);

std::vector<SegmentBlock> ToProtoBlocks(std::span<const BlockNode> structure);
std::vector<std::uint8_t> ToBytes(std::span<const BlockNode> structure);
// The same bytes for the same blocks, whatever their order.
std::vector<std::uint8_t> ToBytesWithSorting(std::span<const BlockNode> structure);

}
