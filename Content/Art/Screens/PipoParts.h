#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// Residents in lists, and how far they have come.
namespace Nimb::Content::PipoParts {

// As many of them are shown as the Pipo has levels.
ScreenPart LevelDots(Vector2 corner, Vector2 position);
// A list of them by their paths, for the field of a component.
std::string LevelDotsOf(std::string_view dots);
// For a UIPipoLevelIconListPresenter, which lets each level appear as it is gained. The path is that of the parent.
ScreenPart GainedLevels(std::string_view path, Vector2 corner, Vector2 position, float size);
// A Pipo from head to foot, "Panel/Window/Pipo", with what he can do. The fields are more of the component, each after
// a comma. The panel, called "Panel", is 1360 wide, and may hold more from 460 below its upper edge, right of the Pipo.
ScreenPart WholePipoPopup(std::string_view component, std::string_view fields, ScreenPart panel, float height);
enum class NamePlace { BelowPortrait, OnPortrait };
// 180 wide and 250 high, or 180 high without room for the name. The fields are more of its component, each after a
// comma.
ScreenPart Cell(std::string_view name, std::string_view moreFields = {},
                NamePlace namePlace = NamePlace::BelowPortrait);

}
