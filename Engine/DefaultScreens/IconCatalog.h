#pragma once

#include <string_view>

#include "Engine/Core/Color.h"
#include "Engine/DefaultScreens/Fwd.h"
#include "Engine/Rendering/Image.h"

namespace Nimb::Engine {

// Lets the catalog answer to the addresses of icons that nobody has drawn, by a sign for one of the words in them.
// "Glyph_Mail" is the white sign alone; "Icon_Menu_Mail" has a disc behind it. May be repeated.
void AddIcons(AssetCatalog& catalog);

// A sign for one whole address, which counts before all words. Each feature registers those it shows:
//     const RegisterSign events("Glyph_Event", 0xF0ED);
// The numbers are those of the font "Material Design Icons".
struct RegisterSign {
    RegisterSign(std::string_view address, char32_t character);
};

// The sign for an address. That of a question when no word is known.
char32_t FindIconSign(std::string_view address);
// That sign in white, on a disc.
Image DrawSignOnDisc(std::string_view address, Color disc);

}
