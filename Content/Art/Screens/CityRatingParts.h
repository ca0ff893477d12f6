#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// What the screens have in common in which villages are rated.
namespace Nimb::Content::CityRatingParts {

constexpr int scores = 5;

// Somebody's face, for a UIUserProfilePresenter. The path is that of the parent.
ScreenPart Owner(std::string_view path, std::string_view name, Vector2 corner, Vector2 position, float size);
// The player's own Pipo, in the mood of that score.
ScreenPart Face(std::string_view name, int score, Vector2 corner, Vector2 position, float size);
// For a UICityRatingFaces. The places name the faces, the lowest score first.
std::string FacesAt(std::initializer_list<std::string> places);

}
