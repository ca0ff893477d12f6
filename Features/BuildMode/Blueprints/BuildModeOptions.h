#pragma once

#include "Base/Types/Flags.h"

namespace Nimb::Game {

// What a lesson leaves out.
enum class BuildModeOptions { None = 0, DisableSkip = 4, DisablePreview = 8 };

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::BuildModeOptions> = true;
