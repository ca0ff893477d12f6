/*
 * Checks that a render mask acts as a set of levels of detail, and how masks follow from single
 * levels.
 */
#include "Base/Types/RenderTypes.h"

#include <gtest/gtest.h>

#include "Base/Types/PlayerTypes.h"

namespace Nimb::Base {

TEST(RenderMask, HoldsLevelsOfDetail) {
    // BelowDetailed includes Detailed itself, so it holds both levels of SimpleOrDetailed, while
    // the reverse fails for want of the lower ones.
    EXPECT_TRUE(Contains(RenderMask::BelowDetailed, RenderMask::SimpleOrDetailed));
    EXPECT_FALSE(Contains(RenderMask::SimpleOrDetailed, RenderMask::BelowDetailed));
    EXPECT_TRUE(Contains(RenderMask::SimpleOrDetailed, LOD::Any));
    EXPECT_TRUE(NotContains(RenderMask::SimpleOrDetailed, LOD::Basic));
    EXPECT_EQ(LOD::Detailed, GetHighest(RenderMask::BelowDetailed));
    EXPECT_EQ(LOD::Culled, GetHighest(RenderMask::Culled));
    // The most detailed level yields the named full set, and the culled one yields the number 255.
    EXPECT_EQ(RenderMask::All, MakeRenderMaskThatAllTrueUnderSelf(LOD::MostDetailed));
    EXPECT_EQ(RenderMask(255), MakeRenderMaskThatAllTrueUnderSelf(LOD::Culled));
}

TEST(NimbLanguage, HasAnIsoCode) {
    EXPECT_EQ("zh-Hans", GetISOCode(NimbLanguage::ZhHans, Hyphen::With));
    EXPECT_EQ("zhHant", GetISOCode(NimbLanguage::ZhHant, Hyphen::Without));
    EXPECT_EQ("en", GetISOCode(NimbLanguage::Undefined, Hyphen::With));
}

}
