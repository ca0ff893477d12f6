/*
 * Copies blocks to and from packed records, and puts them in a fixed order. Write and Read do the
 * copying for one record and check nothing, so their callers first run CheckRecord or size the
 * buffer to fit. Records in opposite byte order are turned around as a whole and then read like
 * the others.
 */
#include "Base/Geometry/SegmentBlock.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <bit>
#include <cstring>
#include <tuple>

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

namespace {

// The integers are copied as they lie in memory, so the record is little-endian only where the
// machine is.
static_assert(std::endian::native == std::endian::little);

// The members lie as in a record, apart from a gap before the last.
constexpr std::size_t HeadSize = 10;
// These two asserts tie the copies to the layout: 4 + 2 + 2 + 2 bytes, then the key at byte 10 of
// the record. In memory alignment puts the key at 12, so one copy of 14 bytes would take in the
// gap and cut off half of the key.
static_assert(offsetof(SegmentBlock, PosX) + sizeof(SegmentBlock::PosX) == HeadSize);
static_assert(HeadSize + sizeof(SegmentBlock::BlockKey) == SegmentBlock::BytesSize);

void Write(const SegmentBlock& block, std::uint8_t* record) {
    std::memcpy(record, &block, HeadSize);
    std::memcpy(record + HeadSize, &block.BlockKey, sizeof block.BlockKey);
}

void Read(SegmentBlock& block, const std::uint8_t* record) {
    std::memcpy(static_cast<void*>(&block), record, HeadSize);
    std::memcpy(&block.BlockKey, record + HeadSize, sizeof block.BlockKey);
}

void CheckRecord(std::size_t length, std::int64_t offset) {
    // The sum is made in 64 bits, so an offset near the largest int does not wrap past the check.
    // Of 28 bytes, offset 14 still fits and 15 does not.
    if (offset >= 0 && offset + SegmentBlock::BytesSize <= static_cast<std::int64_t>(length)) return;
    throw IndexOutOfRangeException(fmt::format("There is no whole block at byte {} of {}.", offset, length));
}

// Tuples compare from left to right, so this order is the sort order. All five members take part,
// so blocks that tie are identical and an unstable sort still gives one result.
auto KeyAndPlace(const SegmentBlock& block) {
    return std::tuple(block.BlockKey, block.PosX, block.PosZ, block.PosY, block.Rotation);
}

}

int SegmentBlock::ToBytes(std::span<std::uint8_t> bytes, int offset) const {
    // Checked before writing, so a failed call leaves the bytes untouched.
    CheckRecord(bytes.size(), offset);
    Write(*this, bytes.data() + offset);
    return offset + BytesSize;
}

std::vector<std::uint8_t> SegmentBlock::ToBytes(std::span<const SegmentBlock> blocks) {
    std::vector<std::uint8_t> bytes(blocks.size() * BytesSize);
    std::uint8_t* record = bytes.data();
    for (const SegmentBlock& block : blocks) {
        Write(block, record);
        record += BytesSize;
    }
    return bytes;
}

SegmentBlock SegmentBlock::FromBytes(std::span<const std::uint8_t> bytes, int offset) {
    CheckRecord(bytes.size(), offset);
    SegmentBlock block;
    Read(block, bytes.data() + offset);
    return block;
}

std::vector<SegmentBlock> SegmentBlock::FromBytes(std::span<const std::uint8_t> bytes) {
    const std::size_t rest = bytes.size() % BytesSize;
    // With a remainder this call throws in any case, since the last record is cut short: 30 bytes
    // leave 2, and no block fits at byte 28. Empty input gives an empty list.
    if (rest != 0) CheckRecord(bytes.size(), static_cast<std::int64_t>(bytes.size() - rest));
    std::vector<SegmentBlock> blocks(bytes.size() / BytesSize);
    const std::uint8_t* record = bytes.data();
    for (SegmentBlock& block : blocks) {
        Read(block, record);
        record += BytesSize;
    }
    return blocks;
}

std::vector<SegmentBlock> SegmentBlock::Sort(std::span<const SegmentBlock> blocks) {
    std::vector<SegmentBlock> sorted(blocks.begin(), blocks.end());
    std::ranges::sort(sorted, {}, KeyAndPlace);
    return sorted;
}

int SegmentBlock::GetHashCode() const {
    int hash = 17;
    for (const int part : {BlockKey, int{PosX}, int{PosZ}, int{PosY}, Rotation}) hash = hash * 23 + part;
    return hash;
}

SegmentBlockBytes SegmentBlockBytes::ReadFromBytes(std::span<const std::uint8_t> bytes, int index) {
    // The index counts records, not bytes, and is widened before multiplying so that the product
    // does not overflow. A negative index gives a negative offset and is refused.
    const std::int64_t offset = std::int64_t{index} * BytesSize;
    CheckRecord(bytes.size(), offset);
    std::array<std::uint8_t, BytesSize> record;
    // Reversing all 14 bytes restores both the order of the members and the order of bytes within
    // each. The source therefore begins with the highest byte of the key.
    std::reverse_copy(bytes.data() + offset, bytes.data() + offset + BytesSize, record.begin());
    SegmentBlockBytes block;
    Read(block, record.data());
    return block;
}

std::string NimbCommon::BlockCoord3::ToString() const { return fmt::format("{{X: {}, Z: {}, Y: {}}}", X, Z, Y); }
std::string NimbCommon::ChunkCoord2::ToString() const { return fmt::format("{{X: {}, Z: {}}}", X, Z); }
// No space follows the colons here, unlike in ChunkCoord2: {X:1, Z:2} against {X: 1, Z: 2}.
std::string NimbCommon::SiteCoord2::ToString() const { return fmt::format("{{X:{}, Z:{}}}", X, Z); }

}
