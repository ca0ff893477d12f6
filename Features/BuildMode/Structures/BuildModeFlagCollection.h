#pragma once

#include "Base/Types/Flags.h"
#include "Base/Types/ObjectSetFlag.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// The kinds of guides: where blocks can go, where decorations rest, and what the eraser takes.
enum class MagnetRenderMask { None = 0, EmptyMagnet = 1, OccupiedMagnet = 2, RemoveFace = 4, All = 7 };

// What rests while somebody is at work in build mode.
struct BuildModeFlagCollection {
    ObjectSetFlag IgnoreInput;
    // Taps on blocks and the ground alone.
    ObjectSetFlag IgnoreWorldTap;
    ObjectSetFlag SkipStepUpdate;
    ObjectSetFlag HideGuides;
    ObjectSetFlag WaitServerResponse;
    MagnetRenderMask GuideMask = MagnetRenderMask::All;
    bool SuppressCameraHeightTween = false;
    bool HideBlockRemoveEffect = false;
    bool PauseCountingBlocks = false;
};

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::MagnetRenderMask> = true;
