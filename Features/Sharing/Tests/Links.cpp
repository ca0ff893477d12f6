/*
 * Tests the links from the digits up to the finished address. The first test holds Base62 against
 * fixed values, the following ones send ids there and back and check names and languages, and the
 * last feeds in values that have to be refused. Where a test is about the language, a
 * LanguageOfTest stands in for the game's own choice while it lives.
 */
#include <gmock/gmock.h>

#include "Data/Texts/Localization.h"
#include "Engine/Core/Errors.h"
#include "Features/Sharing/Links/Base62.h"
#include "Features/Sharing/Links/DeepLinkParser.h"

namespace Nimb::Game {

using namespace Base62;
using testing::ElementsAreArray;
using testing::EndsWith;
using testing::HasSubstr;

namespace {

struct LanguageOfTest : Data::ILocalization {
    explicit LanguageOfTest(NimbLanguage language) : Language(language) {}
    NimbLanguage CurrentLanguage() const override { return Language; }
    NimbLanguage FallbackLanguage() const override { return NimbLanguage::En; }
    std::string GetLocalizedValue(const TextKey&) const override { return {}; }

    const NimbLanguage Language;
    // Comes after Language, since members are built in the order of their declaration and the
    // language should be set when this object is registered.
    const Data::RegisterLocalization Registered{*this};
};

}

TEST(Links, WriteBytesAsDigitsAndLetters) {
    // The bytes 1, 0 are 256 = 4 * 62 + 8, hence 48, and 0xFF is 255 = 4 * 62 + 7, hence 47. 0x24
    // is 36, the first sign after ten digits and 26 capitals. The cases with zeros in front show
    // that each zero byte there becomes one sign 0.
    const std::pair<std::vector<std::uint8_t>, const char*> cases[] = {
        {{0}, "0"},     {{0, 0, 0}, "000"}, {{0, 1}, "01"}, {{1, 0}, "48"}, {{0xFF}, "47"},
        {{0x3E}, "10"}, {{0, 0x3E}, "010"}, {{0x0A}, "A"},  {{0x24}, "a"},
    };
    for (const auto& [bytes, text] : cases) {
        EXPECT_EQ(text, ToBase62(bytes));
        EXPECT_THAT(FromBase62(text), ElementsAreArray(bytes)) << text;
    }
    EXPECT_EQ("a", ToBase62("\x0A", Alphabet::LowerFirst));
    // Three bytes for a number of two: only the last two count, and 0xFFFE is -2 as a signed
    // number.
    EXPECT_EQ(-2, FromBase62<std::int16_t>(ToBase62("\x01\xFF\xFE")));
    EXPECT_EQ("Mira", FromBase62<std::string>(ToBase62("Mira")));
    // Three bytes are too few for an int of four.
    EXPECT_THROW(FromBase62<int>(ToBase62("abc")), FormatException);
    EXPECT_THROW(FromBase62(" "), ArgumentNullException);
    EXPECT_THROW(ToBase62(""), ArgumentException);
}

TEST(Links, NameAPlayerAndWhatIsHis) {
    using namespace DeepLinkParser;
    const Mid player("abc");
    // A fixed value, so a change of the packing or the alphabet shows here even if reading and
    // writing still agree.
    EXPECT_THAT(CreateProfileLink(player), EndsWith("?deep_link_action=profile&deep_link_value=49WilJ8Pqjo"));
    EXPECT_EQ(player, UnpackProfileParam("49WilJ8Pqjo"));

    const auto segment = SegmentGuid::Parse("00112233-4455-6677-8899-aabbccddeeff");
    const std::string value = PackAttractionParam(player, segment);
    EXPECT_THAT(CreateAttractionLink(player, segment),
                EndsWith("?deep_link_action=attraction&deep_link_value=" + value));
    EXPECT_THAT(CreateHelpLink(player, segment),
                EndsWith("/help?deep_link_action=attraction&deep_link_value=" + value));
    EXPECT_EQ(std::pair(player, segment), UnpackAttractionParam(value));
    const std::vector<std::uint8_t> packed = FromBase62(value.substr(value.find('_') + 1));
    // Pins the byte order of the guid within the packed value: its first group 00112233 is stored
    // as 33 22 11 00.
    EXPECT_THAT(std::span(packed).first(6), testing::ElementsAre(0xF0, 0x01, 0x33, 0x22, 0x11, 0x00));

    const std::pair nobodys(player, BlueprintGuid::None);
    EXPECT_EQ(nobodys, UnpackBlueprintParam(PackBlueprintParam(player, BlueprintGuid::None)));
    // Korean letters take several bytes each, so this shows that a Mid is carried as bytes and
    // comes back whole.
    const std::pair map(Mid("미라"), PlayMapGuid(segment.GetValue()));
    EXPECT_EQ(map, UnpackPlayMapParam(PackPlayMapParam(map.first, map.second)));
}

TEST(Links, AskForFourThings) {
    EXPECT_EQ(DeepLinkActionType::OpenProfile, DeepLinkParameter("Profile", "").Action);
    EXPECT_EQ(DeepLinkActionType::VisitAttraction, DeepLinkParameter("attraction", "").Action);
    EXPECT_EQ(DeepLinkActionType::OpenBlueprint, DeepLinkParameter("blueprint", "").Action);
    EXPECT_EQ(DeepLinkActionType::OpenPlayMap, DeepLinkParameter("PLAYMAP", "").Action);
    // The word help names a page but no action, and a longer name that merely begins like a known
    // one does not match either.
    for (const char* name : {"help", "attraction2", ""}) {
        EXPECT_THROW(DeepLinkParser::ParseActionType(name), ArgumentOutOfRangeException) << name;
    }
}

TEST(Links, AreMadeInThreeLanguages) {
    for (const auto& [language, part] : {std::pair(NimbLanguage::En, "/open/en/profile?"),
                                         {NimbLanguage::Ko, "/open/ko/profile?"},
                                         {NimbLanguage::Ja, "/open/ja/profile?"}}) {
        // Lives for one round of the loop, so each language is gone before the next is registered.
        const LanguageOfTest chosen(language);
        EXPECT_THAT(DeepLinkParser::CreateProfileLink(Mid("abc")), HasSubstr(part));
    }
    const LanguageOfTest chinese(NimbLanguage::ZhHans);
    EXPECT_THROW(DeepLinkParser::CreateProfileLink(Mid("abc")), ArgumentOutOfRangeException);
}

// Links come from anybody.
TEST(Links, RefuseWhatNobodyPacked) {
    using namespace DeepLinkParser;
    const std::string player = PackProfileParam(Mid("abc")), longText = Compress(std::string(255, 'a'));
    // 255 bytes is the most that a text may have; one more is among the broken values below.
    EXPECT_EQ(255, UnpackProfileParam(longText).Text().size());
    // These fail at different steps: blank texts and the foreign sign in Base62, 256 letters at
    // the length after unpacking, the two bytes that are no UTF-8 in DecompressText, and the last
    // one at the limit on signs before any decoding.
    const std::string broken[] = {"",
                                  " ",
                                  "abc",
                                  "a-b",
                                  player + "0",
                                  player.substr(1),
                                  Compress(std::string(256, 'a')),
                                  Compress("\xFF\xFE"),
                                  std::string(130'000, 'a')};
    // Only the first 20 signs go into the message, as one value has 130,000.
    for (const std::string& value : broken) EXPECT_ANY_THROW(UnpackProfileParam(value)) << value.substr(0, 20);
    const std::string guid = Compress(Guid::New());
    // In turn: no underscore, no player, no guid, one part too many, and a second half one byte
    // too short and one too long for a guid.
    for (const std::string& value :
         {player, "_" + guid, player + "_", player + "_" + guid + "_" + guid,
          player + "_" + Compress(std::string(15, 'a')), player + "_" + Compress(std::string(17, 'a'))}) {
        EXPECT_ANY_THROW(UnpackBlueprintParam(value)) << value;
    }
}

}
