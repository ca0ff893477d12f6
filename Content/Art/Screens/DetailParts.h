#pragma once

#include "Content/Art/Screens/ScreenKit.h"

// What the panels of buildings are made of: a card on the right, and the building in the free part between two arrows.
namespace Nimb::Content::DetailParts {

using namespace ScreenKit;

constexpr float cardWidth = 880, cardHeight = 1016, side = 36, rowWidth = cardWidth - side * 2;

// With the building's name and kind, and a button that closes the panel. Those that are less high stand at the top.
ScreenPart Card(float height = cardHeight);
// The component belongs to a panel that shows a building. Its other fields may be left out.
ScreenPart Panel(std::string_view component, std::string_view fields, ScreenPart card,
                 ScreenPart besideCard = ScreenPart("Beside"));
// The same for a building that stands alone. The part "Free" holds what is seen beside the card.
ScreenPart PanelOfOne(std::string_view component, std::string_view fields, ScreenPart card, ScreenPart free);
// One of the texts of these panels, in its own language.
// A row below the card's head, for the component of an attraction's panel that tells of its makers.
ScreenPart AttractionMakers();
// A button with a sign above its word. The word is also its name.
ScreenPart SignButton(std::string_view name, std::string_view sign, std::string_view color, Vector2 size);

}
