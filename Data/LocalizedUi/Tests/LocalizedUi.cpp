/*
 * Tries the localized components on scene objects, with a fixed pair of languages and a provider
 * that makes up its texts, and then the lookup of namespaces on a file in the temporary folder.
 * Objects are made inactive, filled and only then activated, because the tests look at what
 * activation does to a text or image. The fixture shuts the frame loop down after each of its
 * tests; the last test needs no scene and does without the fixture.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "Data/Files/PathTranslator.h"
#include "Data/LocalizedUi/LocalizedImage.h"
#include "Data/LocalizedUi/LocalizedText.h"
#include "Data/LocalizedUi/LocalizerMetaSettings.h"
#include "Data/Texts/Localization.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/Json.h"

namespace Nimb::Data {

namespace {

// The two languages differ, so that a sprite chosen for the fallback cannot pass for one of the
// current language.
struct PlatformOfTest : ILocalization {
    NimbLanguage CurrentLanguage() const override { return NimbLanguage::Ko; }
    NimbLanguage FallbackLanguage() const override { return NimbLanguage::En; }
    std::string GetLocalizedValue(const TextKey&) const override { return {}; }
};

// The text differs from its key, "Title" becoming "<Title>", so a test can tell a text that was
// looked up from a key that was copied.
struct KeysAsTexts : ITextProvider {
    std::optional<std::string> TryGet(const TextKey& key) const override { return "<" + key.Text() + ">"; }
    void Clear() override {}
};

struct LocalizedUi : testing::Test {
    void TearDown() override { FrameLoop::Shutdown(); }

    SceneObject& AddInactive(const std::string& name) {
        SceneObject& object = SceneObject::Create(name, nullptr, {&ComponentClass::Of<RectTransform>()});
        object.SetActive(false);
        return object;
    }
};

}

TEST_F(LocalizedUi, TextsTakeTheTextOfTheirKey) {
    const TextRepo repo(std::make_unique<KeysAsTexts>());
    // Without a key, activation must leave the text of the template alone.
    for (const bool hasKey : {true, false}) {
        SceneObject& object = AddInactive("title");
        auto& text = object.AddComponent<UIText>();
        text.Text = "template";
        auto& localized = object.AddComponent<LocalizedText>();
        localized.Text = text;
        if (hasKey) localized.SetKey("Title");
        object.SetActive(true);
        EXPECT_EQ(hasKey ? "<Title>" : "template", text.Text);
        EXPECT_EQ(hasKey, localized.TryGetKey() != nullptr);
    }
}

TEST_F(LocalizedUi, ImagesShowTheSpriteOfTheLanguage) {
    const PlatformOfTest platform;
    const RegisterLocalization registration(platform);
    Texture2D texture(1, 1);
    Sprite english(texture), korean(texture);
    // Read gives back a function, which makes the asset once it gets a finder for the sprites.
    // This finder answers "ko" with the Korean sprite and any other name with the English one.
    const LoadedAsset asset =
        AssetKind::Find("LocalizedSprite")
            ->Read(R"({"_en": "en", "_ko": "ko"})")(
                [&](std::string_view key, const WantedObject&) { return key == "ko" ? &korean : &english; });
    auto& sprites = dynamic_cast<LocalizedSprite&>(*asset);
    // The JSON has no sprite for this language, so the English one is expected.
    EXPECT_EQ(&english, sprites.GetSpriteByLanguage(NimbLanguage::ZhHans));

    SceneObject& object = AddInactive("banner");
    auto& image = object.AddComponent<UIImage>();
    auto& localized = object.AddComponent<LocalizedImage>();
    // The references are filled through the fields of the class, with a finder in place of a
    // scene. The cast to Object* gives both branches of the conditional a common type.
    JsonReader::Read(R"({"_image": "image", "_localizedSprite": "sprites"})", [&](JsonReader& reader) {
        reader.FindObject = [&](std::string_view name, const WantedObject&) -> Object* {
            return name == "image" ? static_cast<Object*>(&image) : &sprites;
        };
        localized.Class().Fields.Read(reader, &localized);
    });
    object.SetActive(true);
    EXPECT_EQ(&korean, image.Sprite.Get());
}

TEST_F(LocalizedUi, ControllersWantNamesOfTheirOwn) {
    auto& controller = AddInactive("panel").AddComponent<LocalizedTextController>();
    for (const char* name : {"Title", "Body", "Title"}) {
        // The object is called "TitleObject" and its text "Title", so the expected message shows
        // which name stands in which place.
        auto& text = AddInactive(std::string(name) + "Object").AddComponent<LocalizedText>();
        text.SetName(name);
        controller.LocalizedTexts.push_back(text);
    }
    std::string lines;
    const Log::Listener listener([&](const LogLine& line) { lines += line.Text; });
    EXPECT_FALSE(controller.Check());
    EXPECT_THAT(lines, testing::HasSubstr("(의도하셨나요?) TitleObject의 Name이 Title으로 중복입니다."));
    // This overwrites the second "Title", so the names are unique again and only the empty element
    // can make the check fail.
    controller.LocalizedTexts.back() = nullptr;
    EXPECT_FALSE(controller.Check());
    EXPECT_THAT(lines, testing::HasSubstr("목록에 빈 요소가 있습니다."));
    // "Title" and "Body" are left, which is a valid list.
    controller.LocalizedTexts.pop_back();
    EXPECT_TRUE(controller.Check());
}

TEST(LocalizerMetaSettings, FindsTheNamespaceOfATemplate) {
    const std::filesystem::path root = std::filesystem::path(testing::TempDir()) / "LocalizerMetaSettings";
    std::filesystem::create_directories(root / "Localization");
    std::ofstream(root / "Localization" / "_LocalizerMeta.json")
        << R"({"FeatureTemplateRelativePaths": ["Game/Features"], "CommonTemplatesRelativePaths": ["Game/Shared"],)"
        << R"("ExcludeScenes": ["Test"]})";
    const LocalizerMetaSettings settings{PathTranslator(root)};
    // The constructor has read the file already, so the queries below work without it. The last
    // expectation needs the file gone.
    std::filesystem::remove_all(root);

    EXPECT_THAT(settings.GetLocalizedTemplatePaths(), testing::ElementsAre("Game/Features", "Game/Shared"));
    EXPECT_THAT(settings.GetExcludedScenes(), testing::ElementsAre("Test"));
    EXPECT_EQ("Shop", settings.TryGetParentPath("Game/Features/Shop/Panel"));
    EXPECT_EQ("Common", settings.TryGetParentPath("Game/Shared/Button"));
    EXPECT_EQ(std::nullopt, settings.TryGetParentPath("Game/Other"));
    // After the prefix only a slash is left, so there is no folder to name.
    EXPECT_THROW(settings.TryGetParentPath("Game/Features/"), ArgumentException);
    EXPECT_THROW(LocalizerMetaSettings{PathTranslator(root)}, FileNotFoundException);
}

}
