/*
 * Checks which sign an address gets, from the words in it or from a registration.
 */
#include "Engine/DefaultScreens/IconCatalog.h"

#include <gmock/gmock.h>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

TEST(IconCatalog, TakesTheMostTellingWord) {
    const auto isLike = [](const char* address, const char* other) {
        return FindIconSign(address) == FindIconSign(other);
    };
    // "Street" contains "tree" and "Blueprint" contains "print", so parts of words must not count.
    EXPECT_FALSE(isLike("Glyph_Street", "Glyph_Tree"));
    EXPECT_FALSE(isLike("Icon_Blueprint", "Icon_Print"));
    EXPECT_FALSE(isLike("Icon_HeadDown", "Icon_Down"));
    EXPECT_TRUE(isLike("Glyph_Street", "Icon_Menu_Road"));
}

TEST(IconCatalog, PrefersRegisteredSignsForTheirOwnAddressAlone) {
    const RegisterSign registered("Glyph_StreetOfTest", 0xF0ED);
    EXPECT_EQ(0xF0EDu, FindIconSign("Glyph_StreetOfTest"));
    // The other prefix makes it another address, so the word "Street" decides again.
    EXPECT_EQ(FindIconSign("Glyph_Street"), FindIconSign("Icon_StreetOfTest"));
    // An address can be registered only once at a time.
    EXPECT_THROW(RegisterSign("Glyph_StreetOfTest", 0xF0EE), ArgumentException);
}

}
