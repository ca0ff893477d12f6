#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Content/Art/Tools/ArtFolder.h"

// What buildings are made of. A block stands on the middle of its bottom; most fill a cube of four metres, and fronts
// look to +Z.
namespace Nimb::Content {

struct BlockShape {
    // As the tables name it.
    std::string Name;
    void (*Build)(Model& model);
};

// These have one colour, which the tables change.
std::vector<BlockShape> BasicBlocks();
std::vector<BlockShape> WallBlocks();
std::vector<BlockShape> RoofBlocks();
std::vector<BlockShape> NatureBlocks();
std::vector<BlockShape> StreetBlocks();
std::vector<BlockShape> SpecialBlocks();
// For courses that people run for fun.
std::vector<BlockShape> CourseBlocks();
std::vector<BlockShape> AllBlocks();

// The components by which a part of a block's template is seen.
std::string Shown(std::string_view mesh);
// How far the sails of a mill turn from its wall.
inline constexpr float sailsDistance = 1;
void BuildFlag(Model& model);
void BuildSails(Model& model);
// Without the hands of its clocks, which turn on this distance from the middle.
inline constexpr float clockDistance = 2.16f;
void BuildClockWithoutHands(Model& model);
// What flags, sails, chimneys and fountains do while one looks at a village.
void WriteMovingBlocks(ArtFolder& art, Palette& palette, const std::string& bundle);
// What some blocks do for those who walk among them.
void WriteUsableBlocks(ArtFolder& art, Palette& palette, const std::string& bundle);
void WriteCourseBlocks(ArtFolder& art, Palette& palette, const std::string& bundle);

}
