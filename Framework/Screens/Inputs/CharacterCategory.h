#pragma once

#include "Base/Types/Flags.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// What players may type into a field.
enum class CharacterCategory {
    Letter = 1,
    Number = 2,
    // All but the usual space.
    SpaceSeparator = 4,
    Punctuation = 8,
    Mark = 16,
    Symbol = 32,
    // Never two in a row.
    Space = 64,
    LineSeparator = 128,
    // All signs of a plain keyboard, spaces included.
    AsciiSpecial = 256,
};

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Framework::CharacterCategory> = true;

namespace Nimb::Framework::CharacterCategoryPreset {

using enum CharacterCategory;
inline constexpr CharacterCategory PlayMapName = Letter | Number | Space;
inline constexpr CharacterCategory PlayMapDesc = Letter | Number | Punctuation | Space | LineSeparator | AsciiSpecial;
inline constexpr CharacterCategory PlayMapText = Letter | Number | Punctuation | Space | AsciiSpecial;
inline constexpr CharacterCategory NickName = Letter | Number;
inline constexpr CharacterCategory Attraction = Letter | Number | Space;

}
