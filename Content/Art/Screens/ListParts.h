#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// Lists of several kinds of things, one below the other under words of their own.
namespace Nimb::Content::ListParts {

struct CategoryCells {
    Vector2 Size;
    int Columns = 1;
    float Spacing = 20;

    float Width() const { return static_cast<float>(Columns) * (Size.x + Spacing) - Spacing; }
};

constexpr CategoryCells blockCells{{186, 186}, 5};

// Fills its parent. Its component takes the categories that stand beside it.
ScreenPart CategoryList();
// The component gets these fields and the cells.
ScreenPart Category(std::string_view name, std::string_view title, const CategoryCells& cells,
                    std::string_view component, std::string_view fields);
ScreenPart BlockCategory(std::string_view name, std::string_view title);
// All blocks of a building.
ScreenPart BlockList(std::string_view name);

// A sign above its name, for a column of tabs.
ScreenPart CategoryTab(Vector2 size);
// Blocks to choose from, special ones first, in as many columns as there is room for. The cells are square.
ScreenPart BlockRows(std::string_view cellAddress, Vector2 cellSize, float width);

}
