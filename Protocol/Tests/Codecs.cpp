/*
 * Sends structures and tile maps through their LZ4 codecs and back, then feeds the decoders
 * damaged bytes. The round trips compare contents and order; the failure test expects a
 * FormatException and checks the exact text that a listener picks up from the log.
 */
#include "Protocol/Codecs.h"

#include <gmock/gmock.h>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"

namespace Nimb::Protocol {

using namespace Engine;
using namespace Base;

TEST(Codecs, KeepBlocksInTheirOrder) {
    const BlockNode tree(SegmentBlock(7, -3, 5, 2, 0)), lamp(SegmentBlock(1, 0, 0, 0, 0));
    const std::string one = StructureCodec::EncodeToLZ4(StructureModel({tree}));
    // The length 4 is given because the literal holds zero bytes, at which a string made from the
    // bare literal would end.
    EXPECT_THAT(one, testing::EndsWith(std::string("\x0E\0\0\0", 4)));
    const std::string compressed = StructureCodec::EncodeToLZ4(StructureModel({tree, lamp, tree}));
    EXPECT_THAT(StructureCodec::DecodeFromLZ4(compressed).Blocks(), testing::ElementsAre(tree, lamp, tree));
    EXPECT_EQ("", StructureCodec::EncodeToLZ4(StructureModel::Empty));
    EXPECT_TRUE(StructureCodec::DecodeFromLZ4("").IsEmpty());
}

TEST(Codecs, KeepTilesInTheirOrder) {
    const SiteTileModel sites[] = {{{2, 1}, 15, 3, 4}, {{1, 1}, 1, 3, 0}};
    const RoadTileModel roads[] = {{{7, 8}, ConnectionDigitArray(5), 1, 2, true}};
    using namespace RoadTileMapCodec;
    EXPECT_THAT(DecodeSiteTileFromLZ4(EncodeToLZ4(SiteTileMap(sites))).Raw(), testing::ElementsAreArray(sites));
    EXPECT_THAT(DecodeRoadTileFromLZ4(EncodeToLZ4(RoadTileMap(roads))).Raw(), testing::ElementsAreArray(roads));
    EXPECT_EQ("", EncodeToLZ4(RoadTileMap::Empty));
    EXPECT_EQ(0, DecodeRoadTileFromLZ4("").Count());
}

TEST(Codecs, LogWhatTheyCannotRead) {
    std::string log;
    // Captures the string by reference, so it has to be declared after it and be gone before it.
    const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
    std::string bytes = StructureCodec::EncodeToLZ4(StructureModel(std::vector<BlockNode>(100)));
    bytes.pop_back();
    EXPECT_THROW(StructureCodec::DecodeFromLZ4(bytes), FormatException);
    EXPECT_THROW(StructureCodec::DecodeFromLZ4("\xFF\xFF\xFF\xFF\xFF"), FormatException);
    // The structure codec may have logged its own failures, and the comparison below is with the
    // whole text.
    log.clear();
    EXPECT_THROW(RoadTileMapCodec::DecodeSiteTileFromLZ4("abc"), FormatException);
    // The log shows the refused bytes in Base64: "abc" becomes YWJj.
    EXPECT_EQ("[RoadTileMapCodec] lz4 압축해제 중 오류가 발생했습니다.\n원본 바이트어레이 : YWJj", log);
}

}
