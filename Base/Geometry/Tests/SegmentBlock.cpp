/*
 * Checks the 14-byte record of a segment block, its reversed form and its sort order. Writing and
 * reading must undo each other, also at an offset into a larger buffer. A list of bytes has to
 * divide into whole records, and what does not fit throws.
 */
#include "Base/Geometry/SegmentBlock.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <random>

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

using testing::ElementsAre;
using Bytes = std::vector<std::uint8_t>;

const SegmentBlock Block(1201, -3, 5, 2, 4);
// The fields in the reverse order of the constructor, low byte first: 4 in four bytes, 2, 5 and -3
// in two each, and 1201 = 0x04B1 in four.
const Bytes BlockBytes{0x04, 0, 0, 0, 0x02, 0, 0x05, 0, 0xFD, 0xFF, 0xB1, 0x04, 0, 0};

TEST(SegmentBlock, HasItsBytesInTheOrderOfTheServer) {
    EXPECT_EQ(BlockBytes, SegmentBlock::ToBytes(std::vector{Block}));
    EXPECT_THAT(SegmentBlock::FromBytes(BlockBytes), ElementsAre(Block));
    EXPECT_THAT(SegmentBlock::FromBytes(Bytes()), ElementsAre());
    Bytes room(30);
    EXPECT_EQ(30, Block.ToBytes(room, 16));
    EXPECT_EQ(Block, SegmentBlock::FromBytes(room, 16));
}

TEST(SegmentBlock, ReadsReversedRecords) {
    Bytes bytes(14);
    bytes.insert(bytes.end(), BlockBytes.rbegin(), BlockBytes.rend());
    // The index counts records, not bytes: 1 starts at byte 14.
    EXPECT_EQ(Block, SegmentBlockBytes::ReadFromBytes(bytes, 1));
    EXPECT_THROW(SegmentBlockBytes::ReadFromBytes(bytes, 2), IndexOutOfRangeException);
    EXPECT_THROW(SegmentBlockBytes::ReadFromBytes(bytes, -1), IndexOutOfRangeException);
}

TEST(SegmentBlock, RefusesBrokenRecords) {
    Bytes bytes(27);
    EXPECT_THROW(SegmentBlock::FromBytes(bytes), IndexOutOfRangeException);
    // From 14 on, fewer than 14 of the 27 bytes are left. At INT32_MAX, offset + 14 would overflow
    // an int.
    for (const int offset : {-1, 14, 27, INT32_MAX}) {
        EXPECT_THROW(SegmentBlock::FromBytes(bytes, offset), IndexOutOfRangeException) << offset;
        EXPECT_THROW(Block.ToBytes(bytes, offset), IndexOutOfRangeException) << offset;
    }
}

TEST(SegmentBlock, SortsBySignedPlaces) {
    // Read as unsigned, -1 would come after 9.
    const std::vector<SegmentBlock> blocks{{5, 0, 0, 0, 0}, {3, 9, 0, 0, 0}, {3, -1, 0, 0, 0}};
    EXPECT_THAT(SegmentBlock::Sort(blocks), ElementsAre(blocks[2], blocks[1], blocks[0]));
}

TEST(SegmentBlock, ReadsWholeRecordsOfAnyBytesOrNone) {
    // The fixed seed repeats the same cases on each run.
    std::mt19937 random(14);
    for (int round = 0; round < 500; ++round) {
        Bytes bytes(random() % 100);
        std::ranges::generate(bytes, [&] { return static_cast<std::uint8_t>(random()); });
        if (bytes.size() % 14 != 0) {
            EXPECT_THROW(SegmentBlock::FromBytes(bytes), IndexOutOfRangeException);
        } else {
            EXPECT_EQ(bytes, SegmentBlock::ToBytes(SegmentBlock::FromBytes(bytes)));
        }
    }
}

}
