#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// What the activities are made of in which buildings and ground are placed. Paths begin at the activity's root.
namespace Nimb::Content::VillageEditParts {

// The edit keeps places for screens of these names. The first stands in the middle of the lower edge, the second in the
// lower right corner.
constexpr std::string_view tilePalette = "UITileSetSelection", storageButton = "UIAttractionStorageButton";

enum class Storing { Offered, Hidden };

// The building in the player's hand, for a component of class HeldSegment: its copy in the world, the buttons around
// it, and above all the card with its name. It fills its parent, and lies below whatever comes later there.
ScreenPart HeldSegment(std::string_view path, Storing storing = Storing::Hidden);
// Its effect on the ground, for the activity's root.
std::string PutDownEffect();

// Three ways to look at the village, in a column at the right edge.
ScreenPart CameraButtons();

}
