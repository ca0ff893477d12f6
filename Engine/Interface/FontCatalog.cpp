/*
 * Finds the face that draws a character among the fonts of the system. FilesOf keeps one sorted
 * list of files for each family, language and weight, and that list remembers which face it gave
 * for a character. Files are opened only when a search reaches them, and one that cannot be read
 * is passed over. Nothing locks these shared lists, so calls must not overlap between threads.
 */
#include <fontconfig/fontconfig.h>

#include <map>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Interface/Font.h"
#include "Engine/Interface/FontFace.h"
#include "Engine/Interface/Theme.h"

namespace Nimb::Engine {

namespace {

// A file is read when its first letter is needed.
struct FontFile {
    std::string Path;
    int Index = 0;
    std::unique_ptr<FontFace> Face;
    // Remembers the failure, so that a bad file is tried and logged once and not for each
    // character.
    bool IsBroken = false;
};

FontFace* Open(FontFile& file) {
    if (!file.Face && !file.IsBroken) {
        try {
            file.Face = std::make_unique<FontFace>(file.Path, file.Index);
        } catch (const Exception& error) {
            Log::Error(error.Message());
            file.IsBroken = true;
        }
    }
    return file.Face.get();
}

// One of our own: the library's also serves what frames a Wayland window, up to the end of the process.
FcConfig* Configuration() {
    static const std::unique_ptr<FcConfig, decltype(&FcConfigDestroy)> configuration(FcInitLoadConfigAndFonts(),
                                                                                     &FcConfigDestroy);
    return configuration.get();
}

// The files that the system has for a family and for all that the family lacks, the best first.
class FontFiles {
public:
    FontFiles(const std::string& family, const std::string& language, FontWeight weight) {
        FcPattern* wish = FcPatternCreate();
        FcPatternAddString(wish, FC_FAMILY, reinterpret_cast<const FcChar8*>(family.c_str()));
        if (!language.empty()) {
            FcPatternAddString(wish, FC_LANG, reinterpret_cast<const FcChar8*>(language.c_str()));
        }
        FcPatternAddInteger(wish, FC_WEIGHT, weight == FontWeight::Bold ? FC_WEIGHT_BOLD : FC_WEIGHT_REGULAR);
        // This and the next line are wishes that weigh in the order, not filters. Colour is
        // declined because faces are drawn as plain coverage.
        FcPatternAddBool(wish, FC_SCALABLE, FcTrue);
        FcPatternAddBool(wish, FC_COLOR, FcFalse);
        // Both substitutions must come before the sorting, which expects a pattern completed with
        // the rules of the configuration and the defaults.
        FcConfigSubstitute(Configuration(), wish, FcMatchPattern);
        FcDefaultSubstitute(wish);
        FcResult result = FcResultMatch;
        // FcTrue trims the list: fonts that add no characters to those before them are left out.
        _sorted = FcFontSort(Configuration(), wish, FcTrue, nullptr, &result);
        FcPatternDestroy(wish);
        for (int i = 0; _sorted && i < _sorted->nfont; ++i) Add(_sorted->fonts[i]);
        if (_files.empty()) throw FileNotFoundException("The system has no fonts.");
    }
    ~FontFiles() {
        if (_sorted) FcFontSetDestroy(_sorted);
    }
    FontFiles(const FontFiles&) = delete;
    FontFiles& operator=(const FontFiles&) = delete;

    const FontFace& Main() {
        // The first file that opens wins, which need not be the first in the list.
        for (FontFile& file : _files) {
            if (FontFace* face = Open(file)) return *face;
        }
        throw FileNotFoundException("None of the system's fonts can be read.");
    }
    const FontFace& Find(char32_t character) {
        const auto [known, isNew] = _known.try_emplace(character, nullptr);
        if (isNew) known->second = &Search(character);
        return *known->second;
    }

private:
    void Add(FcPattern* pattern) {
        // The pattern keeps ownership of the path and the character set. The path is copied, but
        // the set is not, so _sorted has to live as long as this object.
        FcChar8* path = nullptr;
        int index = 0;
        FcPatternGetString(pattern, FC_FILE, 0, &path);
        FcPatternGetInteger(pattern, FC_INDEX, 0, &index);
        FcCharSet* characters = nullptr;
        FcPatternGetCharSet(pattern, FC_CHARSET, 0, &characters);
        // Skips both lists at once, since an entry in one must have its partner at the same index
        // in the other.
        if (!path || !characters) return;
        // The low 16 bits are the number of the face in its file, the high ones a named instance
        // of a variable font: 0x20001 gives 1.
        _files.push_back({reinterpret_cast<const char*>(path), index & 0xFFFF, nullptr});
        _characters.push_back(characters);
    }

    const FontFace& Search(char32_t character) {
        for (std::size_t i = 0; i < _files.size(); ++i) {
            if (!FcCharSetHasChar(_characters[i], character)) continue;
            if (const FontFace* face = Open(_files[i])) return *face;
        }
        // No readable file has the character, so the main face stands in with its sign for missing
        // glyphs.
        return Main();
    }

    FcFontSet* _sorted = nullptr;
    std::vector<FontFile> _files;
    // They belong to the sorted set.
    std::vector<FcCharSet*> _characters;
    std::map<char32_t, const FontFace*> _known;
};

FontFiles& FilesOf(const Font& font, FontWeight weight) {
    // Made first, so that it goes last.
    Configuration();
    static std::map<std::tuple<std::string, std::string, FontWeight>, std::unique_ptr<FontFiles>> all;
    auto& files = all[{font.Name, font.Language, weight}];
    // If making the list throws, the entry stays empty and the next call tries again.
    if (!files) files = std::make_unique<FontFiles>(font.Name, font.Language, weight);
    return *files;
}

}

const FontFace& FindFontFace(const Font& font, FontWeight weight, char32_t character) {
    return FilesOf(font, weight).Find(character);
}

const FontFace& MainFontFace(const Font& font, FontWeight weight) { return FilesOf(font, weight).Main(); }

Font& Font::Default() {
    // The family is read from the theme at the first call and stays for the rest of the run.
    static const Owned<Font> font = MakeOwned<Font>(Theme::Current().FontFamily);
    return *font;
}

}
