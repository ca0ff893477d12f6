/*
 * Checks how records that carry their own translations pick one for the current language. The
 * fixture registers a localization whose current language a test can change while the fallback
 * stays English. Texts try their text key first and then their languages; image addresses and file
 * paths have rules of their own for a language without an entry.
 */
#include <gmock/gmock.h>

#include "Data/Tables/LocalizedFilePath.h"
#include "Data/Tables/LocalizedImageUrls.h"
#include "Data/Tables/SelfLocalizedText.h"
#include "Data/Texts/Localization.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"

namespace Nimb::Data {

namespace {

struct PlatformOfTest : ILocalization {
    NimbLanguage Current = NimbLanguage::Ko;
    NimbLanguage CurrentLanguage() const override { return Current; }
    NimbLanguage FallbackLanguage() const override { return NimbLanguage::En; }
    std::string GetLocalizedValue(const TextKey&) const override { return {}; }
};

// Finds a text for every key and puts it in angle brackets, so it cannot be mistaken for one
// written in the JSON.
struct KeysAsTexts : ITextProvider {
    std::optional<std::string> TryGet(const TextKey& key) const override { return "<" + key.Text() + ">"; }
    void Clear() override {}
};

struct LocalizedRecords : testing::Test {
    PlatformOfTest platform;
    // Refers to the platform, so it is declared after it and is destroyed first.
    const RegisterLocalization registration{platform};
};

}

TEST_F(LocalizedRecords, TextsPreferTheirKeyThenTheLanguage) {
    std::string lines;
    // Declared after the string it appends to, so it stops listening before that string is gone.
    const Log::Listener listener([&](const LogLine& line) { lines += line.Text; });
    const TextRepo repo(std::make_unique<KeysAsTexts>());
    const auto read = [&](const char* json) { return SelfLocalizedText::Deserialize(json).GetText(repo); };

    EXPECT_EQ("<Sale>", read(R"({"TextKey": "Sale", "Languages": {"Ko": "할인"}})"));
    // A language may be given by name or by number; "2" is read as Korean here and wins over the
    // English fallback.
    EXPECT_EQ("할인", read(R"({"Languages": {"En": "Sale", "2": "할인"}})"));
    // An empty text key counts as none. Korean is absent, so English is used.
    EXPECT_EQ("Sale", read(R"({"TextKey": "", "Languages": {"En": "Sale"}})"));
    EXPECT_EQ("", lines);
    // With neither the current nor the fallback language the text is empty, and the log names the
    // languages that were present.
    EXPECT_EQ("", read(R"({"Languages": {"Ja": "セール", "Fr": "Soldes"}})"));
    EXPECT_EQ("[SelfLocalizedText] SelfLocalizedText에 적절한 언어가 포함되어있지 않습니다. (Ja, Fr)", lines);
}

TEST_F(LocalizedRecords, PicturesFallBackToEnglish) {
    const auto urls = Json::Read<LocalizedImageUrls>(R"({"en": "e", "ja": "j"})");
    const auto paths = Json::Read<LocalizedFilePath>(R"({"En": "e", "Ja": "j"})");
    // Neither record has Korean. The address falls back to English, while the path stays empty.
    EXPECT_EQ("e", urls.Get());
    EXPECT_EQ("", paths.Localized());
    platform.Current = NimbLanguage::Ja;
    EXPECT_EQ("j", urls.Get());
    EXPECT_EQ("j", paths.Localized());
    platform.Current = NimbLanguage::ZhHans;
    // For this language it is the other way round: the address throws and the path falls back to
    // English.
    EXPECT_THROW(urls.Get(), ArgumentOutOfRangeException);
    EXPECT_EQ("e", paths.Localized());
    // Two addresses were given but three are listed, so the count does not tell how many are set.
    EXPECT_EQ(3u, urls.GetEnumerable().size());
}

}
