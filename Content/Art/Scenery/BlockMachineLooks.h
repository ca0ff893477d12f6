#pragma once

#include <span>

#include "Content/Art/Tools/Palette.h"

namespace Nimb::Content {

// How the tables call a machine, what it shows in its window, and how it paints itself and its boxes.
struct BlockMachineLook {
    const char* Name;
    const char* Block;
    Ink Emblem, Body, Frame, Inside;
};
std::span<const BlockMachineLook> BlockMachineLooks();

}
