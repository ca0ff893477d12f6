#pragma once

#include "Content/Art/Screens/ScreenKit.h"

// How a play map looks wherever it is shown.
namespace Nimb::Content::PlayMapCards {

using namespace ScreenKit;

constexpr Vector2 mapCardSize{446, 390};

// The card of lists, for a UIPlayMapCellBasePresenter or one that is derived from it, whose other fields may follow.
// Its "Star" shows in state 1 that the map is a favourite. There may be room below for buttons.
ScreenPart MapCard(std::string_view name, std::string_view component = "UIPlayMapCellBasePresenter",
                   std::string_view moreFields = {}, float roomBelow = 0);

// The middle of the map's picture, with round corners before this colour.
ScreenPart MapPicture(std::string_view name, Vector2 size, float radius, std::string_view ground = card);

enum class MapFact { Likes, Plays, Players, Size };
// A sign and a number, which is called "Number".
ScreenPart Fact(MapFact fact, float textSize, std::string_view color = text);
// What fills these parts in. They are named by their paths.
std::string ShowsPicture(std::string_view picture);
std::string ShowsText(std::string_view plug, std::string_view text);
std::string ShowsFact(MapFact fact, std::string_view part);

}
