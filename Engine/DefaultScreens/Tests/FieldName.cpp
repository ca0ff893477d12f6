/*
 * Checks how names in code are split into words and cut down to the stem that captions are made
 * of.
 */
#include "Engine/DefaultScreens/FieldName.h"

#include <gmock/gmock.h>

#include "Engine/Core/Text.h"

namespace Nimb::Engine {

TEST(FieldNames, TellWhatAPartIsFor) {
    // The cases cover runs of capitals, which stay one word, digits, which become a word, and
    // words for kinds of parts, which the stem drops unless nothing else is left, as with "_text".
    // A bare "HandleOnClick" has an empty stem.
    const struct {
        const char* name;
        const char* words;
        const char* stem;
    } cases[] = {
        {"_receiveAllButton", "receive all button", "receive all"},
        {"_buttonBuyText", "button buy text", "buy"},
        {"_buttonAction1", "button action 1", "action 1"},
        {"_imageContentRoot", "image content root", "image"},
        {"_text", "text", "text"},
        {"UIShopNPCPanel", "ui shop npc panel", "shop npc panel"},
        {"HandleOnClickBuyButton", "handle on click buy button", "buy"},
        {"HandleOnClick", "handle on click", ""},
        {"OnClickBanner", "on click banner", "banner"},
        {"", "", ""},
    };
    for (const auto& [name, words, stem] : cases) {
        EXPECT_EQ(words, Join(" ", WordsOf(name))) << name;
        EXPECT_EQ(stem, Join(" ", StemOf(name))) << name;
    }
    EXPECT_EQ("Receive all", SentenceOf(StemOf("_receiveAllButton")));
}

}
