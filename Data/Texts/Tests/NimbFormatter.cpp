/*
 * Checks the text formatters, from the formats of single placeholders to texts that are looked up
 * by key and put into each other. LogOfTest records the log beside them, since a wrong argument
 * may be reported there while the call still returns a text. Broken patterns throw from
 * NimbFormatter, whereas SafeFormatter answers a message.
 */
#include "Data/Texts/NimbFormatter.h"

#include <gmock/gmock.h>

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/RichTextHelper.h"
#include "Data/Texts/SafeFormatter.h"
#include "Data/Texts/Tests/TextsOfTest.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"

namespace Nimb::Data {

namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;

// Collects the text of log lines for as long as it lives. The listener captures this, so the
// object has to stay where it was made. Lines stands first so that it exists before the listener
// and outlasts it.
struct LogOfTest {
    std::vector<std::string> Lines;
    Log::Listener Listener{[this](const LogLine& line) { Lines.push_back(line.Text); }};
};

const DateTime date(CalendarDate{.Year = 2024, .Month = 3, .Day = 5, .Hour = 14, .Minute = 7});

}

// The first case uses 1021 three times: 1021 % 100 is 21, which is no teen, so the last digit
// gives "st"; N0 groups the thousands, and sp takes the plural. Doubled braces come out as single
// ones.
TEST(NimbFormatter, WritesAllLanguages) {
    const struct {
        const char* pattern;
        TextArgument argument;
        const char* expected;
    } cases[] = {
        {"{0:on} of {0:N0} {0:sp:block/blocks}", 1021, "1021st of 1,021 blocks"},
        {"{0}{0:kp:을/를} 얻었습니다", "블록", "블록을 얻었습니다"},
        {"{0:N0}個のブロック", 1021, "1,021個のブロック"},
        {"{0:dateTime:yyyy年M月d日}开始", date, "2024年3月5日开始"},
        {"{0:P0} 的{{方塊}}", 0.5, "50 % 的{方塊}"},
        {"¡{0:uc}!", "año nuevo", "¡AÑO NUEVO!"},
        {"{0} {0:sp:bloc trouvé/blocs trouvés}", 1, "1 bloc trouvé"},
        {"{0:lc}", "GRÜNFLÄCHE", "grünfläche"},
        {"{0:uc}", "дом", "ДОМ"},
        {"ระดับ {0:D2}", 7, "ระดับ 07"},
        {"Faltam {0:hh\\:mm} até a inauguração", TimeSpan(95min), "Faltam 01:35 até a inauguração"},
    };
    const LogOfTest log;
    for (const auto& each : cases) EXPECT_EQ(each.expected, NimbFormatter::Format(each.pattern, each.argument));
    EXPECT_THAT(log.Lines, ElementsAre());
}

// The pattern writes the word by {0} and the particle by a second placeholder. Parentheses are
// skipped but not what they hold, so 집(학교) is judged by 교.
TEST(NimbFormatter, ChoosesKoreanParticlesByTheLastSyllable) {
    const struct {
        const char* word;
        const char* object;
        const char* direction;
    } cases[] = {
        {"집", "집을", "집으로"},
        {"학교", "학교를", "학교로"},
        // Words that end in rieul take the short form of this particle alone.
        {"서울", "서울을", "서울로"},
        {"Lumaret", "Lumaret를", "Lumaret로"},
        {"3", "3를", "3로"},
        {"<b>집</b>", "<b>집</b>을", "<b>집</b>으로"},
        {"집(학교)", "집(학교)를", "집(학교)로"},
        {"", "를", "로"},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(each.object, NimbFormatter::Format("{0}{0:kp:을/를}", each.word));
        EXPECT_EQ(each.direction, NimbFormatter::Format("{0}{0:kp:으로/로}", each.word));
    }
    // A number isn't a string, so it takes the form after a vowel.
    EXPECT_EQ("를", NimbFormatter::Format("{0:kp:을/를}", 3));
}

TEST(NimbFormatter, TellsOneFromMany) {
    const auto format = [](const TextArgument& count) { return NimbFormatter::Format("{0:sp:block/blocks}", count); };
    for (const TextArgument& one : {TextArgument(1), TextArgument(1.0), TextArgument(1.0f), TextArgument("1")}) {
        EXPECT_EQ("block", format(one)) << one.ToString();
    }
    for (const TextArgument& many : {TextArgument(0), TextArgument(2), TextArgument(-1), TextArgument("01")}) {
        EXPECT_EQ("blocks", format(many)) << many.ToString();
    }
    EXPECT_EQ("sheep", NimbFormatter::Format("{0:sp:sheep}", 2));
}

TEST(NimbFormatter, CountsInEnglish) {
    std::string endings;
    // 0 gets no ending, and 111 and 112 show that the last two digits decide before the last one
    // does.
    for (const int number : {0, 1, 2, 3, 4, 11, 12, 13, 21, 111, 112, 122}) {
        endings += NimbFormatter::Format("{0:on} ", number);
    }
    EXPECT_EQ("0 1st 2nd 3rd 4th 11th 12th 13th 21st 111th 112th 122nd ", endings);

    const LogOfTest log;
    EXPECT_EQ("first", NimbFormatter::Format("{0:on}", "first"));
    EXPECT_THAT(log.Lines, ElementsAre(testing::HasSubstr("arg must be type int or long")));
}

TEST(NimbFormatter, RefusesBrokenPatterns) {
    // They break in different ways, such as an index without an argument, a name or a negative
    // number as index, a lone brace, a placeholder without its end, an unknown number format and a
    // width that is too large.
    for (const char* broken :
         {"{1}", "{name}", "{0} }", "{", "{0", "{0:Z}", "{0:sp:a/b", "{0:{}", "{-1}", "{0,9999999}"}) {
        EXPECT_THROW(NimbFormatter::Format(broken, 5), FormatException) << broken;
    }
    // The outer {{ and }} are literal braces, and -2 pads the 5 on its right. In the second
    // placeholder 5 is plural, so the option behind the slash is taken and padded on its left to
    // five characters; the {{ there belongs to the first option.
    EXPECT_EQ("{5 }[    5]", NimbFormatter::Format("{{{0,-2}}}[{0,5:sp:{{/5}]", 5));
    EXPECT_EQ("[]", NimbFormatter::Format("[{0:N0}]", nullptr));
}

TEST(TextRepoUtils, FillsTextsWithTexts) {
    Texts texts{{"$client.Common.FormatLevel", "{0}{0:kp:은/는} {1:sp:one/many}"},
                {"$client.Term.Shop", "상점"},
                {"$client.Term.Name", "{name}"},
                {"Rank", "{0:on}"},
                {"Since", "{0:N0} since {1:dateTime:yyyy.MM.dd}"}};
    const TextRepo repo(std::make_unique<TextsOfTest>(texts));

    // A key as argument is replaced by its text: Shop gives 상점, which ends in a consonant and
    // takes 은.
    const FormattedTextKey formatted = Format(CommonTextKeys::FormatLevel, TermTextKeys::Shop, 1);
    EXPECT_EQ("상점은 one", TextRepoUtils::Format(repo, formatted));
    // The inner text is filled before it becomes argument 0. It ends in a Latin letter, so it
    // takes 는.
    EXPECT_EQ("상점은 one는 many", TextRepoUtils::Format(repo, CommonTextKeys::FormatLevel, formatted, 2));
    // Without arguments the text isn't read as a pattern; otherwise {name} would throw.
    EXPECT_EQ("{name}", TextRepoUtils::Format(repo, TermTextKeys::Name));

    const TextArgument rank[] = {2};
    EXPECT_EQ("2nd", TextRepoUtils::Format(repo, TextKey("Rank"), rank));
    EXPECT_EQ("2nd", TextRepoUtils::Format(repo, TextKey("Rank"), 2));
    EXPECT_EQ("1,500 since 2024.03.05", TextRepoUtils::Format(repo, TextKey("Since"), 1500, date));
}

TEST(SafeFormatter, AnswersAMessageForABrokenPattern) {
    EXPECT_EQ("1,000 (null)", SafeFormatter::Format("{0:N0} {1}", 1000, nullptr));
    const LogOfTest log;
    const std::string message = R"-(Formatting error: format="{2}" arg0="a" arg1="(null)")-";
    EXPECT_EQ(message, SafeFormatter::Format("{2}", "a", nullptr));
    EXPECT_THAT(log.Lines, ElementsAre("[SafeFormatter] " + message));
}

TEST(RichTextHelper, WrapsTexts) {
    // 0.5 * 255 rounds to 128, which is 80 in hexadecimal, and 0.25 * 255 to 64, which is 40.
    const Color color{1, 0.5f, 0, 0.25f};
    EXPECT_EQ("<color=#FF8000>12</color>", RichTextHelper::Color(color, 12));
    EXPECT_EQ("<color=#FF800040>x</color>", NimbFormatter::Format(RichTextHelper::ColorFormat(color), "x"));
    EXPECT_EQ("<b><i>x</i></b>", RichTextHelper::Bold(RichTextHelper::Italic("x")));
    EXPECT_EQ("<size=20>x</size>", NimbFormatter::Format(RichTextHelper::SizeFormat(20), "x"));
    const std::string written = RichTextHelper::AsWritten("<b>x</b>");
    EXPECT_EQ("<\u2060b>x<\u2060/b>", written);
    EXPECT_EQ(written, RichTextHelper::AsWritten(written));
}

}
