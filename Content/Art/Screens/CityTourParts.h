#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// What the activity of tours is made of, besides the walk:
//     screens.Add("CityTourActivity", WalkActivity({.Panel = "UICityTourPanel", ...}).Add(EntryFilm()));
namespace Nimb::Content::CityTourParts {

// Shows the village to the player, and leads him into it.
ScreenPart EntryFilm();
// How many boxes and Pipos are left to be found, if this is a tour. The path is that of the part, and the step leads
// from one to the other. They can be tapped where a map shows the nearest one then.
ScreenPart Counters(std::string_view path, Vector2 step, std::string_view map = "");

}
