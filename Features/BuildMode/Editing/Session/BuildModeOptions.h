#pragma once

#include "Base/Types/Flags.h"
#include "Engine/Injection/Argument.h"

namespace Nimb::Game {

// What an activity leaves out: the light around the plot, the plot's own ground, and ways to be spared the work.
enum class BuildModeOptions {
    None = 0,
    DisableHighlight = 1,
    DisableSegmentSkinCreation = 2,
    DisableSkip = 4,
    DisablePreview = 8,
    DisableHintBot = 16
};

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::BuildModeOptions> = true;

namespace Nimb::Game {

inline bool IsLeftOut(const Engine::Optional<BuildModeOptions>& options, BuildModeOptions part) {
    return options && Base::Overlaps(*options, part);
}

}
