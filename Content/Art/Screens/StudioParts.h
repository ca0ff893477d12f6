#pragma once

#include <string>

#include "Content/Art/Screens/ScreenStates.h"

// What the screens of creators are made of.
namespace Nimb::Content::StudioParts {

// What is most urgent about the player's blueprints.
constexpr ScreenKit::States dotStates{"None", "AlmostFull", "Full", "New", "Reward"};

// One of the texts about published blueprints.
std::string Phrase(std::string_view key);
// A sign with a text called "Text" behind it, 48 high.
ScreenPart Fact(const char* name, std::string_view sign, std::string_view color, float width);
// A building in front of the sky, called "Building".
ScreenPart Portrait(const char* name, float radius);
// The same, and a sign called "Loading" in its place.
ScreenPart Window(const char* name, float radius);
// A window that shows its building once that is there.
ScreenPart Picture(const char* name, float radius);
// Lets a list of blueprints tell how far the player has come in it.
ScreenPart& TellPosition(ScreenPart& list);
// Chooses between the newest, the most sold and the most liked blueprints. 240 wide.
ScreenPart SortOrder(Vector2 position);

}
