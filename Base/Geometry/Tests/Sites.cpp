/*
 * Checks the small values that villages are built from: bit sets, site layouts with their groups,
 * and painted tiles. Positions pass between chunks and metres at 12 metres to the chunk. Sets are
 * read back as lists of their indices, and road tiles are compared byte by byte with their stored
 * form. An index out of range is treated differently by type: BitField32 wraps it, the neighbour
 * lists come back empty, and others throw.
 */
#include <gmock/gmock.h>

#include "Base/Geometry/Adjacent8SiteGroup.h"
#include "Base/Geometry/RotationCW4.h"
#include "Base/Geometry/Site.h"
#include "Base/Geometry/TileMap.h"
#include "Engine/Core/Errors.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

using testing::ElementsAre;

TEST(BitField, ListsItsMembersUpToTheLastBit) {
    EXPECT_THAT(BitField32(0b101000), ElementsAre(3, 5));
    EXPECT_THAT(BitField64(std::uint64_t{1} << 63), ElementsAre(63));
    EXPECT_THAT(BitField32(), ElementsAre());
    EXPECT_EQ(32, std::distance(BitField32::All.begin(), BitField32::All.end()));
    EXPECT_EQ("00000000000000000000000000101000", BitField32(0b101000).ToString());
}

TEST(BitField, ComputesWithSets) {
    BitField32 bits;
    // The index wraps at 32 bits, so 33 sets bit 33 - 32 = 1.
    bits.Set(33);
    bits.Set(3);
    EXPECT_EQ(BitField32(0b1010), bits);
    EXPECT_TRUE(bits.Contains(BitField32(0b1000)) && bits.Contains(BitField32()));
    EXPECT_FALSE(bits.Contains(BitField32(0b1100)));
    // A difference of sets, not of numbers: bit 3 goes, and bit 2, which was not set, changes
    // nothing.
    EXPECT_EQ(BitField32(0b0010), bits - BitField32(0b1100));
    EXPECT_EQ(BitField32(0x0F), BitField32(0xFF).TrimFrom(4));
    // No bit lies from 32 on, so all stay. A plain shift of 32 bits by 32 would be undefined.
    EXPECT_EQ(BitField32::All, BitField32::All.TrimFrom(32));
    EXPECT_EQ(1, bits.LSBIndex());
    EXPECT_EQ(-1, BitField32().LSBIndex());
}

TEST(Site, LiesInItsCell) {
    const SiteLayout site{VillageSiteIndex(1), {10, 20}, ResourcePropKey(7), {4, 2}, SiteGroupIndex(3)};
    // The middle is (10 + 4 / 2) * 12 = 144 and (20 + 2 / 2) * 12 = 252.
    EXPECT_EQ(CMeter2(144, 252), site.Center());
    EXPECT_EQ((SitePropKey{ResourcePropKey(7), SiteGroupIndex(3), true}), site.GetPropKey(true));
    EXPECT_EQ(Vector2Int(3, 7), (SiteGroupLayout{{}, {{36, 84}, {1, 1}}}.Coord()));
    // Half a chunk is added: 2 * 12 + 6 = 30.
    EXPECT_EQ(UMeter2(30, 42), SChunk2(2, 3).Center());
    EXPECT_EQ(SMeter2(24, 36), SChunk2(2, 3).ToMeter());
}

TEST(Site, GroupsFormSets) {
    const SiteGroupBitField groups(0b1011);
    EXPECT_EQ(3, groups.Count());
    EXPECT_TRUE(groups.IsSet(SiteGroupIndex(1)));
    EXPECT_TRUE(groups.IsUnset(SiteGroupIndex(2)));
    EXPECT_EQ(SiteGroupBitField(0b1001), groups - SiteGroupBitField(0b0010));
    // An index on the right adds its one bit, here bit 2.
    EXPECT_EQ(SiteGroupBitField(0b1111), groups | SiteGroupIndex(2));
    EXPECT_THAT(BitField64(groups), ElementsAre(0, 1, 3));
}

TEST(Site, RemembersItsChunks) {
    // A row is 10 chunks wide, so (5, 7) has the index 7 * 10 + 5 = 75.
    SiteChunkBitField chunks(10);
    EXPECT_EQ(75, chunks.ToIndex({5, 7}));
    for (const int index : {0, 23, 75, 191}) chunks.Set(index);
    chunks.Unset(0);
    std::vector<int> set;
    for (int i = 0; i < 192; ++i) {
        if (chunks[i]) set.push_back(i);
    }
    EXPECT_THAT(set, ElementsAre(23, 75, 191));
    // The indices end at 191, and one beyond throws instead of wrapping as in a BitField32.
    EXPECT_THROW(chunks.Set(192), IndexOutOfRangeException);
}

TEST(SiteLocalCube, HoldsItsMeters) {
    const SiteLocalCube cube{{0, 0, 0}, {12, 12, 8}};
    EXPECT_TRUE(cube.Inside({11, 11, 7}));
    EXPECT_FALSE(cube.Inside({12, 0, 0}));
    EXPECT_FALSE(cube.Inside({0, 0, 8}));
    // The second triple is a size, not a far corner: this cube ends before 5 + 2 = 7.
    EXPECT_TRUE((SiteLocalCube{{5, 5, 5}, {2, 2, 2}}.Inside({6, 6, 6})));
}

TEST(Adjacent8SiteGroup, GivesJobsTheNeighboursOfAGroup) {
    Adjacent8SiteGroup asset;
    // A map entry is a start and a count in its buffer. Group 1 asks for nine indices from 1 on,
    // more than the buffer of two holds, and so gets an empty list.
    JsonReader::Read(R"({"_count": 2, "_indexMap": [[0, 1], [1, 9]], "_indexBuffer": [1, 0],
                         "_dirMap": [[0, 1], [1, 1]], "_dirBuffer": [[1, 0], [-1, 0]]})",
                     [&](JsonReader& reader) { JsonForm<Adjacent8SiteGroup>::Read(reader, asset); });
    const Adjacent8SiteGroupForJob groups = asset.ToForJobData(Allocator::TempJob);
    EXPECT_EQ(2, groups.SiteGroupCount());
    EXPECT_THAT(groups.GetAdjacent8SiteGroupIndices(SiteGroupIndex(0)), ElementsAre(SiteGroupIndex(1)));
    EXPECT_THAT(groups.GetAdjacent8SiteGroupDirs(SiteGroupIndex(1)), ElementsAre(Vector2Int(-1, 0)));
    // Beyond the buffer, and beyond the groups.
    EXPECT_THAT(groups.GetAdjacent8SiteGroupIndices(SiteGroupIndex(1)), ElementsAre());
    EXPECT_THAT(groups.GetAdjacent8SiteGroupDirs(SiteGroupIndex(2)), ElementsAre());
}

TEST(RoadTile, TurnsBackToOneOfSixShapes) {
    // The six shapes are 0, 1, 3, 5, 7 and 15. Sides 8, for example, are shape 1 turned once.
    constexpr int shapes[] = {0, 1, 1, 3, 1, 5, 3, 7, 1, 3, 5, 7, 3, 7, 7, 15};
    for (int sides = 0; sides < 16; ++sides) {
        RotationCW4 rotation;
        const int shape = ConnectionDigitArray(sides).GetUnrotated(rotation);
        EXPECT_EQ(shapes[sides], shape) << sides;
        EXPECT_EQ(ConnectionDigitArray(sides), ConnectionDigitArray(shape).Rotate(rotation));
    }
    EXPECT_EQ(ConnectionDigitArray(8), ConnectionDigitArray(1).RotateCW());
    EXPECT_EQ(RotationCW4::_180, ConnectionDigitArray::DecodeRotation(0));
    EXPECT_EQ("0101", ConnectionDigitArray(5).ToBinaryString());
}

TEST(RoadTile, HasTheBytesOfTheServer) {
    const RoadTileModel tiles[] = {{{3, 7}, ConnectionDigitArray(5), 9, 2, true}, {{255, 0}, {}, 0, 7, false}};
    const auto* bytes = reinterpret_cast<const std::uint8_t*>(tiles);
    // 0xA5 is the connection 5, the variant 2 << 4 = 0x20 and the bridge 0x80. 0x70 is the variant
    // 7 alone.
    EXPECT_THAT(std::vector(bytes, bytes + sizeof tiles), ElementsAre(3, 7, 0xA5, 9, 255, 0, 0x70, 0));
    EXPECT_EQ(ConnectionDigitArray(5), tiles[0].Connection());
    EXPECT_EQ(2, tiles[0].Variation());
    EXPECT_TRUE(tiles[0].WithBridge());
    EXPECT_EQ(Vector2Int(36, 84), tiles[0].PositionAsMeter());
    // Without a bridge bit the variant has four bits and reaches 15.
    EXPECT_EQ(15, SiteTileModel({}, 3, 0, 15).Variation());
}

TEST(TileMap, KeepsACopy) {
    std::vector<RoadTileModel> tiles(2);
    const RoadTileMap map(tiles);
    // This change comes after the map was made and must not show in it.
    tiles[0].TileSet = 1;
    EXPECT_EQ(0, map.RoadTileModels()[0].TileSet);
    EXPECT_EQ(0, SiteTileMap::Empty.Count());
}

TEST(SingleDigit, EndsAtNine) {
    EXPECT_EQ("9", SingleDigit::ToSingleDigit(9));
    EXPECT_THROW(SingleDigit::ToSingleDigit(10), IndexOutOfRangeException);
}

}
