/*
 * Checks the helpers for protocol coordinates: chunks in metres, overlap of rectangles, equality
 * and hashing. Rectangles name their last metre and not the one after it, which the expected
 * numbers depend on.
 */
#include "Protocol/Coordinates.h"

#include <gtest/gtest.h>

#include <unordered_set>

#include "Protocol/Entities/Common.pb.h"

namespace Nimb::Protocol {

namespace {

ProtoMeterRect Metres(int left, int bottom, int right, int top) {
    return Make<ProtoMeterRect>(Make<ProtoMeterCoord2>(left, bottom), Make<ProtoMeterCoord2>(right, top));
}

// Gives a copy whose components are unchanged although the message holds more data.
template <class Message>
Message WithUnknownField(Message message) {
    message.GetReflection()->MutableUnknownFields(&message)->AddVarint(15, 1);
    return message;
}

}

TEST(Coordinates, ChunkCoversItsTwelveMetres) {
    // Chunk -1 starts at -1 * 12 = -12 and ends at -1; chunk 2 goes from 24 to 35.
    EXPECT_EQ(ToProtoMeterRect(Make<ProtoChunkCoord2>(-1, 2)), Metres(-12, 24, -1, 35));
    // Width is right minus left, so twelve metres give 11.
    EXPECT_EQ(Width(ToProtoMeterRect(Make<ProtoChunkCoord2>(0, 0))), 11);
}

TEST(Coordinates, RectanglesThatTouchDoNotOverlap) {
    const auto chunk = Make<ProtoChunkCoord2>(0, 0);
    EXPECT_TRUE(Overlay(chunk, Metres(5, 5, 20, 20)));
    // The chunk ends at 11, and sharing just that edge does not count.
    EXPECT_FALSE(Overlay(chunk, Metres(11, 0, 20, 11)));
    EXPECT_FALSE(Overlay(chunk, Metres(0, 11, 11, 20)));
    EXPECT_FALSE(Overlay(chunk, ToProtoMeterRect(Make<ProtoChunkCoord2>(1, 0))));
}

TEST(Coordinates, EqualityLooksAtComponents) {
    const auto position = Make<ProtoMeterCoord3>(1, 2, 3);
    EXPECT_EQ(WithUnknownField(position), position);
    EXPECT_NE(Make<ProtoMeterCoord3>(1, 2, 4), position);
    EXPECT_EQ((std::unordered_set{position, WithUnknownField(position)}.size()), 1u);

    const auto corner = Make<ProtoMeterCoord2>(0, 0);
    const auto rect = Make<ProtoMeterRect>(corner, corner);
    EXPECT_EQ(WithUnknownField(rect), rect);
    EXPECT_EQ((std::unordered_set{rect, WithUnknownField(rect)}.size()), 1u);
    // An unknown field on the rectangle itself is ignored, but one inside a corner makes a
    // difference.
    EXPECT_NE(Make<ProtoMeterRect>(corner, WithUnknownField(corner)), rect);
    EXPECT_NE(ProtoMeterRect(), rect) << "An absent corner is not a corner at zero.";
}

}
