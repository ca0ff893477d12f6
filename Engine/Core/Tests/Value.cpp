/*
 * Checks the small value types: rotations, matrices, shapes, identifiers, colours, curves, enum
 * names and the ordered dictionary. Geometry is compared within a tolerance through ExpectNear, or
 * through the dot product of two quaternions, because float trigonometry rounds. Several tests
 * build a value, take it apart and rebuild or invert it, so a fault in either direction shows.
 */
#include <gtest/gtest.h>

#include "Engine/Core/Color.h"
#include "Engine/Core/Curve.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/InternedText.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Core/Shapes.h"

namespace Nimb::Engine {

void ExpectNear(Vector3 expected, Vector3 actual) {
    EXPECT_LT(Distance(expected, actual), 1e-4f) << ToString(expected) << " is not " << ToString(actual);
}

TEST(Rotation, TurnsAboutZThenXThenY) {
    ExpectNear({0, 0, -1}, Quaternion::Euler(0, 90, 0) * Vector3::Right);
    ExpectNear({0, -1, 0}, Quaternion::Euler(90, 0, 0) * Vector3::Forward);
    // Z takes Right to Up, then X takes Up to Forward. In the other order X would leave Right
    // alone and the result would be Up.
    ExpectNear({0, 0, 1}, Quaternion::Euler(90, 0, 90) * Vector3::Right);
    // The last one looks straight down, where EulerAngles takes its special branch.
    for (const Vector3 angles : {Vector3{10, 20, 30}, Vector3{300, 200, 100}, Vector3{90, 40, 0}}) {
        const Quaternion rotation = Quaternion::Euler(angles);
        const Quaternion again = Quaternion::Euler(rotation.EulerAngles());
        // Compared as turns and not as angles, and without the sign, since q and -q turn alike.
        EXPECT_NEAR(1, std::abs(Dot(rotation, again)), 1e-4f) << ToString(angles);
    }
}

TEST(Rotation, LooksAlongADirection) {
    ExpectNear(Vector3{1, 2, 3}.Normalized(), Quaternion::LookRotation({1, 2, 3}) * Vector3::Forward);
    // Forward and the default up coincide here, so this runs the fallback to the shortest turn.
    ExpectNear(Vector3::Up, Quaternion::LookRotation(Vector3::Up) * Vector3::Forward);
    ExpectNear(Vector3::Left, Quaternion::FromToRotation(Vector3::Right, Vector3::Left) * Vector3::Right);
}

TEST(Matrix, IsTakenApartAndInverted) {
    const Vector3 position{1, 2, 3};
    const Quaternion rotation = Quaternion::Euler(10, 130, 250);
    const Vector3 scale{2, 0.5f, 3};
    const Matrix4x4 matrix = Matrix4x4::TRS(position, rotation, scale);
    ExpectNear(position, matrix.Position());
    ExpectNear(scale, matrix.LossyScale());
    EXPECT_NEAR(1, std::abs(Dot(rotation, matrix.Rotation())), 1e-4f);
    ExpectNear({4, 5, 6}, matrix.Inverse().MultiplyPoint(matrix.MultiplyPoint({4, 5, 6})));
    // The order is scale, then turn, then move.
    ExpectNear(position + rotation * (Vector3{4, 5, 6} * scale), matrix.MultiplyPoint({4, 5, 6}));
}

TEST(Matrix, ProjectsNearAndFarToTheEndsOfDepth) {
    const Matrix4x4 projection = Matrix4x4::Perspective(90, 2, 1, 11);
    ExpectNear({0, 0, -1}, projection.MultiplyPoint({0, 0, -1}));
    // At depth 11 a 90 degree view reaches 11 up and, with aspect 2, 22 to the side: y is 11 / 11
    // and x is 11 / 22.
    ExpectNear({0.5f, 1, 1}, projection.MultiplyPoint({11, 11, -11}));
}

TEST(Shapes, PlaneIsHitOnlyAhead) {
    const Plane ground = Plane::Through(Vector3::Zero, Vector3::Up);
    float distance = 0;
    EXPECT_TRUE(ground.Raycast({{0, 4, 0}, Vector3::Down}, distance));
    EXPECT_EQ(4, distance);
    EXPECT_FALSE(ground.Raycast({{0, 4, 0}, Vector3::Up}, distance));
    // A parallel ray has slope 0, which gives distance 0 and no hit.
    EXPECT_FALSE(ground.Raycast({{0, 4, 0}, Vector3::Right}, distance));
}

TEST(Guid, KeepsTextAndBytesApart) {
    const Guid guid = Guid::Parse("00112233-4455-6677-8899-aabbccddeeff");
    // The first three groups are stored with their lowest byte first, 00112233 as 33 22 11 00, and
    // the remaining eight bytes as written.
    const std::array<std::uint8_t, 16> bytes = {0x33, 0x22, 0x11, 0x00, 0x55, 0x44, 0x77, 0x66,
                                                0x88, 0x99, 0xAA, 0xBB, 0xCC, 0xDD, 0xEE, 0xFF};
    EXPECT_EQ(bytes, guid.Bytes());
    EXPECT_EQ("00112233-4455-6677-8899-aabbccddeeff", guid.ToString());
    EXPECT_EQ(guid, Guid::Parse("{00112233-4455-6677-8899-AABBCCDDEEFF}"));
    EXPECT_EQ(guid, Guid::Parse("00112233445566778899aabbccddeeff"));
    // The order follows the text: by stored bytes, 0x33 against 0x00 would decide the other way.
    EXPECT_LT(guid, Guid::Parse("01000000-0000-0000-0000-000000000000"));
    EXPECT_NE(Guid::New(), Guid::New());
    // Among these are unmatched brackets and a text of the right length with its hyphens in the
    // wrong places.
    for (const char* wrong : {"", "0011", "(00112233-4455-6677-8899-aabbccddeeff}",
                              "00112233-4455-6677-8899-aabbccddeefg", "001122334455-6677-8899-aabbccddeeff-"}) {
        EXPECT_THROW(Guid::Parse(wrong), FormatException) << wrong;
    }
    EXPECT_THROW(Guid::FromBytes(std::span(bytes).first(15)), ArgumentException);
}

TEST(InternedText, TellsNullFromEmpty) {
    const InternedText null;
    const InternedText empty("");
    EXPECT_TRUE(null.IsNull());
    EXPECT_FALSE(empty.IsNull());
    EXPECT_LT(null, empty);
    EXPECT_LT(empty, InternedText("a"));
    // Compared by character code, where capitals come before small letters.
    EXPECT_LT(InternedText("B"), InternedText("a"));
    EXPECT_EQ(InternedText("same"), InternedText(std::string("sa") + "me"));
}

TEST(Color, ReadsAndWritesHexadecimal) {
    EXPECT_EQ(Color32(255, 128, 0), Color32(*Color::TryParse("#FF8000")));
    EXPECT_EQ("FF800040", Color(Color32(255, 128, 0, 64)).ToHexRgba());
    // Parts are clamped to 0..1 first, so 7 becomes 255 and -1 becomes 0; NaN counts as 0.
    EXPECT_EQ(Color32(255, 0, 0), Color32(Color{7, -1, std::nanf(""), 2}));
    for (const char* wrong : {"", "#FFF", "GG0000", "#FF00001"}) EXPECT_FALSE(Color::TryParse(wrong)) << wrong;
}

TEST(Curve, IsConstantOutsideAndSmoothInside) {
    const Curve curve = Curve::EaseInOut(1, 10, 3, 20);
    EXPECT_EQ(10, curve.Evaluate(0));
    EXPECT_NEAR(15, curve.Evaluate(2), 1e-4f);
    // A straight line would be at 10.5 here; the ease starts flat and stays below it.
    EXPECT_LT(curve.Evaluate(1.1f), 10.5f);
    EXPECT_EQ(20, curve.Evaluate(9));
    EXPECT_EQ(0, Curve().Evaluate(1));
    EXPECT_NEAR(2.5f, Curve::Linear(0, 0, 4, 10).Evaluate(1), 1e-4f);
}

TEST(Gradient, BlendsColoursAndAlphasApart) {
    const Gradient gradient({{0, Color::Black}, {1, Color::White}}, {{0, 1}, {0.5f, 0}});
    const Color color = gradient.Evaluate(0.25f);
    // A quarter of the way from black to white, but halfway along the alphas, which reach 0 at 0.5
    // already.
    EXPECT_NEAR(0.25f, color.r, 1e-5f);
    EXPECT_NEAR(0.5f, color.a, 1e-5f);
    EXPECT_EQ(Color::White, Gradient().Evaluate(3));
}

enum class Weather { Sunny, Rain = 3, Unknown = -1 };

TEST(EnumNames, AreThoseOfTheDeclaration) {
    EXPECT_EQ(3u, EnumEntries<Weather>().size());
    EXPECT_EQ("Rain", EnumName(Weather::Rain));
    // A value without a name is written as its number.
    EXPECT_EQ("2", EnumName(static_cast<Weather>(2)));
    EXPECT_EQ(Weather::Unknown, ParseEnum<Weather>("Unknown"));
    EXPECT_EQ(Weather::Rain, ParseEnum<Weather>("3"));
    EXPECT_EQ(Weather::Rain, ParseEnum<Weather>("rain", LetterCase::Ignored));
    EXPECT_FALSE(ParseEnum<Weather>("rain"));
    EXPECT_FALSE(IsDeclared(static_cast<Weather>(1)));
}

TEST(Dictionary, KeepsTheOrderInWhichEntriesCame) {
    Dictionary<std::string, int> stock{{"wood", 1}, {"stone", 2}, {"ash", 3}};
    // The reference has to stay good while another entry is removed and a new one is added.
    int& ash = stock.At("ash");
    stock.Remove("stone");
    stock["brick"] = 4;
    EXPECT_EQ(3, ash);
    std::string keys;
    // Walks a copy, which must keep the order too; "brick" comes last and does not fill the gap
    // left by "stone".
    for (const auto& [key, amount] : Dictionary(stock)) keys += key + " ";
    EXPECT_EQ("wood ash brick ", keys);
    EXPECT_THROW(stock.Add("ash", 0), ArgumentException);
    EXPECT_THROW(stock.At("stone"), KeyNotFoundException);
}

}
