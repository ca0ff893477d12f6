/*
 * Finds the definition of a style in a language and writes its font and scaled sizes into a text.
 * A FontStyleDef turns the language into an asset name, and FontCachedController turns that into a
 * definition, from its cache or the catalog. Apply waits for the load and fills the cache;
 * ApplyOnce takes only what can be had at once and leaves the cache as it is. The registrations at
 * namespace scope make the asset types known before any of this is used.
 */
#include "Framework/Looks/Texts/FontStyles.h"

#include <unordered_map>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Records/Json.h"

namespace Nimb::Framework {

namespace {

// The keys of Loads are style names without a language, so each entry belongs to the one Language
// held here.
struct Cache {
    NimbLanguage Language = NimbLanguage::Undefined;
    std::unordered_map<std::string, Task<FontStyleLangDef*>> Loads;
};

Cache& GetCache() {
    static Cache cache;
    return cache;
}

// The name is taken by value, because the coroutine may still need it after the caller has gone
// on. An unknown key becomes null, while other exceptions stay in the task for those who await it.
Task<FontStyleLangDef*> Load(std::string referenceName) {
    if (referenceName.empty()) co_return nullptr;
    try {
        co_return co_await AssetCatalog::BuiltIn().LoadAsync<FontStyleLangDef>(std::move(referenceName));
    } catch (const InvalidKeyException&) {
        co_return nullptr;
    }
}

// Drops the fraction: 1.5 * 21 gives 31.
int Scaled(float multiplier, int size) { return static_cast<int>(multiplier * static_cast<float>(size)); }

// Everything is computed from the base values passed in, not from the current style, so applying
// twice gives the same result. The font size is left out because only Apply changes it.
void ApplySpacing(TextStyle& style, const FontStyleLangDef& definition, int minSize, int maxSize, float lineSpacing) {
    style.Font = definition.Font;
    style.BestFitMinSize = Scaled(definition.FontSizeMultiplier, minSize);
    style.BestFitMaxSize = Scaled(definition.FontSizeMultiplier, maxSize);
    style.LineSpacing = definition.LineSpacingMultiplier * lineSpacing;
}

struct FontForm {
    std::string Family;
    std::string Language;

    static void Describe(Record<FontForm>& record) {
        using Self = FontForm;
        record.Field("family", &Self::Family);
        record.Field("language", &Self::Language);
    }
};

// The JSON is read once, here. The returned function keeps the form and makes a new Font from it
// at each call.
MakeAsset ReadFont(std::string file) {
    return [form = Json::Read<FontForm>(file)](const FindAsset&) {
        return LoadedAsset(new Font(form.Family, form.Language), Retirement());
    };
}

const RegisterAssetKind fonts({"Font", {&typeid(Font)}, &ReadFont});
const RegisterSettings<FontStyleLangDef> registeredFontStyleLangDef;
const RegisterSettings<FontStyleDef> registeredFontStyleDef;
const RegisterSettings<FontStyleDatabase> registeredFontStyleDatabase;

}

Task<FontStyleLangDef*> FontCachedController::PrewarmAsync(std::string key, NimbLanguage language,
                                                           std::string referenceName) {
    Cache& cache = GetCache();
    // Another language drops all loads, since the same key would otherwise return the definition
    // of the old one.
    if (cache.Language != language) cache = {language, {}};
    const auto known = cache.Loads.find(key);
    if (known != cache.Loads.end()) return known->second;
    // The task is kept even when its result is null, so a missing style is not looked up again
    // until the language changes.
    return cache.Loads.emplace(std::move(key), Load(std::move(referenceName))).first->second;
}

FontStyleLangDef* FontCachedController::PrewarmSync(const std::string& key, NimbLanguage language,
                                                    const std::string& referenceName) {
    const Cache& cache = GetCache();
    const auto known = cache.Loads.find(key);
    // The language is compared first because the key alone doesn't tell it. An unfinished load has
    // no result to give yet, so it goes to the catalog instead.
    const bool isThere =
        cache.Language == language && known != cache.Loads.end() && known->second.Status() == TaskStatus::Succeeded;
    if (isThere) return known->second.GetResult();
    return referenceName.empty() ? nullptr : AssetCatalog::BuiltIn().Find<FontStyleLangDef>(referenceName);
}

std::string FontStyleDef::NameFor(NimbLanguage language) const {
    // A negative number would become a huge index, so the one comparison below covers both ends.
    const auto index = static_cast<std::size_t>(language);
    return index < _names.size() ? _names[index] : std::string();
}

Task<> FontStyleDef::Apply(UIText& text, NimbLanguage language, int baseFontSize, int baseResizeTextMinSize,
                           int baseResizeTextMaxSize, float baseLineSpacing) {
    // The text may be destroyed during the wait, so only this handle is used afterwards, and it is
    // checked again.
    const Handle<UIText> shown = text;
    const FontStyleLangDef* definition = co_await FontCachedController::PrewarmAsync(Name, language, NameFor(language));
    if (!definition || !shown) co_return;
    ApplySpacing(shown->Style, *definition, baseResizeTextMinSize, baseResizeTextMaxSize, baseLineSpacing);
    shown->Style.FontSize = static_cast<float>(Scaled(definition->FontSizeMultiplier, baseFontSize));
}

void FontStyleDef::ApplyOnce(UIText& text, NimbLanguage language, int baseResizeTextMinSize, int baseResizeTextMaxSize,
                             float baseLineSpacing) {
    const FontStyleLangDef* definition = FontCachedController::PrewarmSync(Name, language, NameFor(language));
    if (definition) {
        ApplySpacing(text.Style, *definition, baseResizeTextMinSize, baseResizeTextMaxSize, baseLineSpacing);
    }
}

void FontStyleLangDef::Describe(Record<FontStyleLangDef>& record) {
    using Self = FontStyleLangDef;
    record.Fields<&Self::Font, &Self::FontSizeMultiplier, &Self::LineSpacingMultiplier>();
}

void FontStyleDef::Describe(Record<FontStyleDef>& record) { record.Fields<&FontStyleDef::_names>(); }

void FontStyleDatabase::Describe(Record<FontStyleDatabase>& record) {
    using Self = FontStyleDatabase;
    record.Fields<&Self::Normal1, &Self::Normal2, &Self::Sub>();
}

}
