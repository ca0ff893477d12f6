#pragma once

#include <string>
#include <vector>

#include "Base/Types/PlayerTypes.h"
#include "Engine/Interface/Font.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Looks/Fwd.h"

// Which font a text has in each language.
namespace Nimb::Framework {

// A style in one language.
struct FontStyleLangDef : Asset {
    Handle<Engine::Font> Font;
    float FontSizeMultiplier = 1;
    float LineSpacingMultiplier = 1;

    static void Describe(Record<FontStyleLangDef>& record);
};

// One kind of text, such as a heading. Texts keep their own font where it has none for the language.
class FontStyleDef : public Asset {
public:
    // Once the font is there.
    Task<> Apply(UIText& text, NimbLanguage language, int baseFontSize, int baseResizeTextMinSize,
                 int baseResizeTextMaxSize, float baseLineSpacing);
    // At once, and without changing the font size.
    void ApplyOnce(UIText& text, NimbLanguage language, int baseResizeTextMinSize, int baseResizeTextMaxSize,
                   float baseLineSpacing);

    static void Describe(Record<FontStyleDef>& record);

private:
    // Empty for a language without a name.
    std::string NameFor(NimbLanguage language) const;

    // By the numbers of the languages.
    std::vector<std::string> _names;
};

struct FontStyleDatabase : Asset {
    Handle<FontStyleDef> Normal1;
    Handle<FontStyleDef> Normal2;
    Handle<FontStyleDef> Sub;

    static void Describe(Record<FontStyleDatabase>& record);
};

// Keeps the definitions of one language at a time, by the names of their styles.
namespace FontCachedController {

// Null when there is none of that name. All who ask while it is on its way share one load.
Task<FontStyleLangDef*> PrewarmAsync(std::string key, NimbLanguage language, std::string referenceName);
FontStyleLangDef* PrewarmSync(const std::string& key, NimbLanguage language, const std::string& referenceName);

}

}
