#pragma once

#include <string>
#include <string_view>

#include "Engine/Core/Vector.h"
#include "Game/Openers/Stories.h"

namespace Nimb::Game::GuideDialogueUtils {

struct Placement {
    GuideDialogueAlignmentType AlignmentType = GuideDialogueAlignmentType::Center;
    Vector2Int Position;
    GuideDialogueThumbnailType ThumbnailType = GuideDialogueThumbnailType::Alro;

    bool operator==(const Placement&) const = default;
};

// Such as "Bottom,0,300" or "Top,120,-80,Oky". Throws a FormatException for what is none.
Placement ParsePlacement(std::string_view placement);
// Throws an ArgumentOutOfRangeException for any other word.
GuideDialogueAlignmentType ParseAlignment(std::string_view token);
// Of the bubble for that side of the screen.
std::string GetAddress(GuideDialogueAlignmentType alignmentType);

}
