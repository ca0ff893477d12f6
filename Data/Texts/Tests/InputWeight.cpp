/*
 * Checks the weight of texts and the cut that a limit makes, with a table of cases and two
 * nicknames.
 */
#include "Data/Texts/InputWeight.h"

#include <gtest/gtest.h>

namespace Nimb::Data {

TEST(InputWeights, CountWhatTextsLookLike) {
    const struct {
        const char* text;
        int weight;
        int limit;
        // Null where the text fits and nothing is cut. Otherwise whole letters are kept: four
        // syllables weigh 8, so a limit of 5 leaves two with a weight of 4, as a third would make
        // 6.
        const char* cut;
    } cases[] = {
        {"", 0, 0, nullptr},
        {"abc 1", 5, 5, nullptr},
        {"abcdefghij", 10, 6, "abcdef"},
        {"a.", 3, 2, "a"},
        {"가나다라", 8, 5, "가나"},
        {"😀", 4, 3, ""},
        // An accent of its own belongs to its letter.
        {"ae\u0301", 4, 3, "a"},
    };
    for (const auto& [text, weight, limit, cut] : cases) {
        EXPECT_EQ(weight, InputWeightCalculator::GetWeight(text)) << text;
        const auto expected = cut ? std::optional<std::string>(cut) : std::nullopt;
        EXPECT_EQ(expected, InputWeightCalculator::TryApplyCharacterLimit(text, limit)) << text;
    }
    EXPECT_FALSE(InputWeightValidator::NickNameValidator.Check("a"));
    EXPECT_TRUE(InputWeightValidator::NickNameValidator.Check("가"));
}

}
