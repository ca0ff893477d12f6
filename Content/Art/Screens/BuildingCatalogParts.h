#pragma once

#include <string>

#include "Content/Art/Screens/ScreenPart.h"

// What the catalogs of buildings are made of. Paths begin at the panel's root.
namespace Nimb::Content::BuildingCatalogParts {

constexpr float edge = 32, barHeight = 80, rowHeight = 256;
constexpr std::string_view locked = "#A9B7C1FF";

// One of the catalogs' own texts.
std::string Said(std::string_view key);
// A panel over the sky and a meadow, which the back key closes. So does its button, unless another action is given.
ScreenPart Panel(std::string_view component, std::string_view fields, ScreenPart content,
                 std::string_view leave = "PanelExitActionBehaviour");
// A plate in the upper left corner, with words behind its sign.
ScreenPart Title(float width);
ScreenPart NewMark(const char* name);
// Lets a controller show the part in the states that have a 1.
ScreenPart SeenIn(ScreenPart part, std::string_view states);
// The lists of buildings and of blueprints fill this place.
ScreenPart BuildingRow(const char* name = "Buildings");
ScreenPart BlueprintRow();
// With the image that shows the building, or without any.
ScreenPart Detail(std::string_view preview = "Content/Preview/Building");

}
