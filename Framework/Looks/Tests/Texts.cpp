/*
 * Checks how a text gets its language, font and cut, and how palette colors are compared and
 * named. The style test goes the whole way from asset files in a temporary folder, through the
 * catalog and a FontStyleDef, to the style of a UIText. The program's language is one static value
 * shared by these tests, so those that depend on it set it first.
 */
#include "Framework/Looks/Texts/FontStyleComponent.h"
#include "Framework/Looks/Texts/FontStyleStringDef.h"
#include "Framework/Looks/Texts/UITextWithEllipsis.h"

#include <fstream>
#include <random>

#include "Engine/Assets/AssetCatalog.h"
#include "Framework/Looks/Palettes/PaletteColors.h"
#include "Framework/Looks/Tests/LooksTest.h"

namespace Nimb::Framework {

using Texts = LooksTest;

TEST_F(Texts, GetTheFontThatHasTheirLetters) {
    // Numbers give back this value. No letters lead to Ru, so the 2024 case can't pass by falling
    // through to En.
    FontStyleComponent::Language = NimbLanguage::Ru;
    const std::pair<const char*, NimbLanguage> cases[] = {
        {"피포", NimbLanguage::Ko}, {"피포ピポ", NimbLanguage::Undefined},
        {"村長", NimbLanguage::Ja}, {"Pipo!", NimbLanguage::En},
        {"2024", NimbLanguage::Ru}, {"", NimbLanguage::En},
    };
    for (const auto& [text, language] : cases)
        EXPECT_EQ(language, FontStyleStringDef::GetLanguageByString(text)) << text;
}

TEST_F(Texts, EndWithDotsWhereTheyAreCut) {
    auto& text = Add<UITextWithEllipsis>("text", {200, 40});
    // Returns how many characters are visible, and checks that cutting never touched Text itself.
    const auto shownFor = [&](const std::string& value) {
        text.Text = value;
        const int count = text.Layout().VisibleCharacterCount();
        EXPECT_EQ(value, text.Text);
        return count;
    };
    EXPECT_EQ(5, shownFor("short"));
    const int cut = shownFor("a name that is much too long for its place");
    EXPECT_LE(text.Layout().Lines()[0].Width, 200);
    EXPECT_GT(cut, 10);
    EXPECT_LT(cut, 30);
    // The break stops the count at 5 letters, and the three dots make it 8.
    EXPECT_EQ(8, shownFor("first\nsecond"));
    text.Rectangle().SetSize({8, 40});
    EXPECT_LE(shownFor("narrow"), 1);
}

TEST_F(Texts, TakeTheStyleOfTheLanguage) {
    // A random name keeps runs at the same time out of each other's files.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("fonts-" + std::to_string(std::random_device()()));
    const auto write = [&](const char* name, const char* content) { std::ofstream(folder / name) << content; };
    // Comes before the writes, since an ofstream doesn't create missing folders and fails
    // silently.
    std::filesystem::create_directories(folder);
    write("manifest.json", R"({"assets": [{"address": "Fonts/Title_Ko", "type": "FontStyleLangDef", "file": "ko.asset"},
                                          {"address": "Fonts/Round", "type": "Font", "file": "round.asset"}]})");
    write("ko.asset", R"({"Font": "Fonts/Round", "FontSizeMultiplier": 1.5, "LineSpacingMultiplier": 0.8})");
    write("round.asset", R"({"family": "Round", "language": "ko"})");
    AssetCatalog::BuiltIn().AddFolder(folder);

    FontStyleDef title;
    title.Name = "Title";
    // The number of the language is the index in this list, so the third entry is the one for Ko.
    JsonReader::Read(R"({"_names": ["", "", "Fonts/Title_Ko"]})",
                     [&](JsonReader& reader) { JsonForm<FontStyleDef>::Read(reader, title); });
    auto& text = Add<UIText>("text");
    text.Style.FontSize = 21;
    objects["title"] = &title;
    // Has to be set before the component is made, because OnAwake reads it.
    FontStyleComponent::Language = NimbLanguage::Ko;
    auto& style = Make<FontStyleComponent>(R"({"_text": "text", "_fontStyle": "title"})");
    // The font arrives through a task, so frames are run until it is there. The limit turns a load
    // that never ends into a failed assertion.
    for (int i = 0; i < 1'000'000 && !text.Style.Font; ++i) FrameLoop::Run(0);
    ASSERT_TRUE(text.Style.Font);
    EXPECT_EQ("Round", text.Style.Font->Name);
    // 21 * 1.5 is 31.5, and the fraction is dropped.
    EXPECT_EQ(31, text.Style.FontSize);
    EXPECT_FLOAT_EQ(0.8f, text.Style.LineSpacing);
    // Languages without a style change nothing.
    style.ApplyOnce(NimbLanguage::Fr);
    // Fr finds an empty name, so no definition is applied and the Korean font stays.
    EXPECT_EQ("Round", text.Style.Font->Name);
    std::filesystem::remove_all(folder);
}

TEST(PaletteColors, AreComparedAsTheyAreStored) {
    // On a scale of 255 these are 127.5 and 128.52, about one step apart. The next pair is two
    // steps apart and differs.
    EXPECT_TRUE(ColorHelper::Approximately({0.5f, 0, 0}, {0.504f, 0, 0}));
    EXPECT_FALSE(ColorHelper::Approximately(Color32(100, 0, 0), Color32(102, 0, 0)));
    EXPECT_EQ(ColorType::Specular, ColorTypeUtil::GetColorType(Color32(253, 10, 10, 10)));
    EXPECT_EQ(ColorType::Default, ColorTypeUtil::GetColorType(Color32(252, 0, 0, 0)));
    EXPECT_EQ(ColorType::Additive, ColorTypeUtil::GetColorType(ColorTypeUtil::GetColor(ColorType::Additive)));
    const OriginalColor original{{1, 2, 3}, {4, 5, 6}};
    const PaletteColorKey key(original, ColorTypeUtil::GetColor(ColorType::NightGlow), 7);
    // The same original pair is enough, though only one key was given a type color and a number.
    EXPECT_TRUE(key.IsSibling(PaletteColorKey(original)));
    EXPECT_EQ("RGBA(1, 2, 3, 255), RGBA(4, 5, 6, 255) (NightGlow 7)", key.ToString());
}

}
