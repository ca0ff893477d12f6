#pragma once

#include <string>

#include "Base/Types/Flags.h"
#include "Features/MapEditor/Rules/Fwd.h"

namespace Nimb::Game {

// How an option is drawn. Prompts themselves mark the one that was chosen last.
enum class SelectPopupOptionType { Normal = 0, Selected = 1, CreateNew = 2, Constant = 4 };

// The text may be coloured.
template <class T>
struct SelectPopupOption {
    std::string Text;
    T Value;
    SelectPopupOptionType Type = SelectPopupOptionType::Normal;
};

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::SelectPopupOptionType> = true;
