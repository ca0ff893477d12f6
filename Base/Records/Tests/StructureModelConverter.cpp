/*
 * Packs block nodes into records of 14 bytes and unpacks them again. Neither direction reports an
 * error: a cut record at the end is dropped and coordinates lose their high bits. Random bytes and
 * hand-written records check that both directions agree.
 */
#include "Base/Records/StructureModelConverter.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <random>

namespace Nimb::Base::StructureModelConverter {

namespace {

BlockNode Block(int key, const BlockCoord3& position, int rotation = 0) {
    return {BlockKey(key), {position, static_cast<PackedFixedRotation>(rotation)}};
}

}

TEST(StructureModelConverter, PacksABlockIntoFourteenBytes) {
    const std::vector nodes{Block(1201, {-3, 2, 5}, 14)};
    // In order: rotation in four bytes, Z, Y and X in two each, and the key in four, with the low
    // byte first. So 0xFD, 0xFF is -3, and 0xB1, 0x04 is 4 * 256 + 177 = 1201.
    const std::vector<std::uint8_t> bytes{14, 0, 0, 0, 5, 0, 2, 0, 0xFD, 0xFF, 0xB1, 0x04, 0, 0};
    EXPECT_EQ(bytes, ToBytes(nodes));
    EXPECT_EQ(nodes, FromBytes(bytes));
}

TEST(StructureModelConverter, IgnoresAnIncompleteRecord) {
    const std::pair<std::size_t, std::size_t> cases[] = {{0, 0}, {13, 0}, {27, 1}, {28, 2}};
    for (const auto& [size, count] : cases) EXPECT_EQ(count, FromBytes(std::vector<std::uint8_t>(size)).size()) << size;
}

TEST(StructureModelConverter, KeepsAnyBytes) {
    std::mt19937 random(3);
    for (int round = 0; round < 500; ++round) {
        std::vector<std::uint8_t> bytes(random() % 100);
        std::ranges::generate(bytes, [&] { return static_cast<std::uint8_t>(random()); });
        const auto packed = ToBytes(FromBytes(bytes));
        // Cuts off the incomplete record that unpacking drops: of 99 bytes, 98 come back.
        bytes.resize(packed.size());
        EXPECT_EQ(bytes, packed);
    }
}

TEST(StructureModelConverter, SortsOnlyWhenAsked) {
    const BlockNode a = Block(1, {0, 0, 0}), b = Block(2, {0, 0, 0});
    // Both blocks stand at the same place, so the sort has to look at the key too, or the bytes
    // would depend on the input order.
    EXPECT_EQ(ToBytesWithSorting(std::vector{a, b}), ToBytesWithSorting(std::vector{b, a}));
    EXPECT_NE(ToBytes(std::vector{a, b}), ToBytes(std::vector{b, a}));
}

TEST(StructureModelConverter, KeepsTheLowBitsOfAPosition) {
    const auto node = FromBytes(ToBytes(std::vector{Block(1, {40'000, 0, 0})})).front();
    // Sixteen bits are stored: 40'000 - 65'536 = -25'536.
    EXPECT_EQ(UHalfMeter(-25'536), node.Placement.Pos.DoubledX);
}

}
