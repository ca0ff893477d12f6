#pragma once

#include <string>

#include "Content/Art/Screens/ScreenPart.h"

// What lists of blueprints are made of.
namespace Nimb::Content::BlueprintCards {

constexpr float cellWidth = 400, columnHeight = 864, cellGap = 16;

// One of the magazine's own texts.
std::string Phrase(std::string_view key);
// A picture in front of the sky. It fades in.
ScreenPart Sky(const char* name, float radius);
// A blueprint for sale: its building, name, maker or grade, size, likes and price.
ScreenPart SaleCell(const char* name, Vector2 size);
// Columns of one cell, of two small ones, or as wide as two, which roll to the left. They are seen beyond its left
// edge as well.
ScreenPart SaleList(const char* name);

}
