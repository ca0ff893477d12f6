#pragma once

#include <string>

#include "Content/Art/Screens/ScreenStates.h"

// What the catalogs of buildings are made of. Paths begin at the panel's root.
namespace Nimb::Content::BuildingCatalogParts {

constexpr float rowHeight = 256;
// Of a building: whether and why the player cannot build it.
constexpr ScreenKit::States unlockStates{
    "Locked",    "LockedByLevel",   "LockedByPerkPipo",    "LockedByPerkPipoCompleted",
    "Buildable", "CanNotBuildMore", "LockedByCreatorGrade"};

// One of the catalogs' own texts.
std::string Said(std::string_view key);
// The lists of buildings and of blueprints fill this place.
ScreenPart BuildingRow(const char* name = "Buildings");
ScreenPart BlueprintRow();
// With the image that shows the building, or without any.
ScreenPart Detail(std::string_view preview = "Content/Preview/Building");

}
