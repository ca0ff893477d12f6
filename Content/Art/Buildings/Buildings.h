#pragma once

#include "Content/Art/Tools/ArtFolder.h"
#include "Content/Art/Tools/Palette.h"

namespace Nimb::Content {

// What stands around buildings while they are put up.
void WriteConstructionBoxes(ArtFolder& art, Palette& palette);

}
