#pragma once

#include <string>
#include <vector>

#include "Content/Art/Tools/Model.h"

namespace Nimb::Content {

// A thing on a soft disc.
struct Icon {
    // As the tables name it.
    std::string Name;
    void (*Build)(Model& model);
    Ink Disc;
};

std::vector<Icon> ItemIcons();
std::vector<Icon> BuildingIcons();
Image DrawIcon(const Icon& icon, Palette& palette);

}
