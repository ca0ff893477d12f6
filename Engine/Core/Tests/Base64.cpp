/*
 * Checks Base64 on known pairs, on text that it must refuse and on random strings.
 */
#include "Engine/Core/Base64.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <random>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

TEST(Base64, WritesAndReadsBytes) {
    const std::pair<std::vector<std::uint8_t>, std::string> cases[] = {
        {{}, ""}, {{'f'}, "Zg=="}, {{'f', 'o'}, "Zm8="}, {{'f', 'o', 'o'}, "Zm9v"}, {{0xFB, 0xFF, 0, 1}, "+/8AAQ=="}};
    for (const auto& [bytes, text] : cases) {
        EXPECT_EQ(text, Base64::Encode(bytes));
        EXPECT_EQ(bytes, Base64::Decode(text));
    }
    EXPECT_EQ(Base64::Decode("Zm9v"), Base64::Decode(" Zm\r\n9v"));
}

TEST(Base64, RefusesOtherText) {
    // Short groups, misplaced or surplus padding, text after padding, the URL alphabet and a byte
    // beyond ASCII.
    for (const char* text : {"Z", "Zg", "Zg=", "Zg=a", "====", "Z===", "Zg==Zg==", "Zm-v", "Zm9\xFF"}) {
        EXPECT_THROW(Base64::Decode(text), FormatException) << text;
    }
}

TEST(Base64, ReadsNothingOutOfBounds) {
    std::mt19937 random(5);
    for (int round = 0; round < 2000; ++round) {
        std::string text(random() % 12, ' ');
        // The literal has 12 characters, so the index never reaches its closing null.
        std::ranges::generate(text, [&] { return "AZaz09+/=\n?\xFF"[random() % 12]; });
        try {
            // Compares bytes, not text, because line breaks in the input do not come back from
            // Encode.
            EXPECT_EQ(Base64::Decode(text), Base64::Decode(Base64::Encode(Base64::Decode(text))));
        } catch (const FormatException&) {
        }
    }
}

}
