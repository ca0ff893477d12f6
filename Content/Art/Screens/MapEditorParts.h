#pragma once

#include "Content/Art/Screens/ScreenKit.h"

// What the screens of the map editor are made of. Paths begin at the root of the screen.
namespace Nimb::Content::MapEditorParts {

// Where there is more to choose from.
constexpr ScreenKit::States arrowStates{"None", "Previous", "Next", "Both"};

// What a stock looks like, for a UIStockPreview. It fills its parent but for so much.
ScreenPart StockPreview(std::string_view name, Vector2 less, Vector2 position = {});
// A text with what the server thinks of it, for a UIValidateInputFieldBehaviour. It has one line, or as many as fit.
ScreenPart CheckedInput(std::string_view name, std::string_view hintKey, Vector2 size,
                        std::string_view lines = "SingleLine");
// All kinds of things, at the lower edge. The path is that of the part.
ScreenPart StockPalette(std::string_view path);

}
