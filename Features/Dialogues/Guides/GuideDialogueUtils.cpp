/*
 * Turns the placement text of a guide bubble into an alignment, a position and a thumbnail, and
 * names the asset for an alignment.
 */
#include "Features/Dialogues/Guides/GuideDialogueUtils.h"

#include <algorithm>

#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Text.h"

namespace Nimb::Game {

namespace {

template <class T>
T Require(const std::optional<T>& value, std::string_view placement) {
    if (value) return *value;
    throw FormatException("A bubble cannot be placed by " + std::string(placement));
}

}

GuideDialogueUtils::Placement GuideDialogueUtils::ParsePlacement(std::string_view placement) {
    std::vector<std::string> parts = Split(placement, ',');
    // "Top,120,-80,Oky" has four parts and names a thumbnail, while "Bottom,0,300" has three and
    // keeps the default of Placement.
    const bool hasThumbnail = parts.size() == 4;
    // Short input is filled up with empty parts, or reading parts[1] and parts[2] would run past
    // the end.
    parts.resize(std::max<std::size_t>(parts.size(), 3));
    Placement parsed{ParseAlignment(parts[0]),
                     {Require(ParseInt(parts[1]), placement), Require(ParseInt(parts[2]), placement)}};
    if (hasThumbnail) parsed.ThumbnailType = Require(ParseEnum<GuideDialogueThumbnailType>(parts[3]), placement);
    return parsed;
}

GuideDialogueAlignmentType GuideDialogueUtils::ParseAlignment(std::string_view token) {
    // Names are compared exactly, so "bottom" does not match Bottom.
    for (const EnumEntry& entry : EnumEntries<GuideDialogueAlignmentType>()) {
        if (entry.Name == token) return static_cast<GuideDialogueAlignmentType>(entry.Value);
    }
    throw ArgumentOutOfRangeException("token");
}

std::string GuideDialogueUtils::GetAddress(GuideDialogueAlignmentType alignmentType) {
    if (!IsDeclared(alignmentType)) throw ArgumentOutOfRangeException("alignmentType");
    return "UIGuideDialogue_" + EnumName(alignmentType);
}

}
