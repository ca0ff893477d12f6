#pragma once

#include <string>
#include <vector>

#include "Content/Art/Tools/Model.h"

// What stands and moves on the land besides buildings. Fronts look to +Z.
namespace Nimb::Content {

struct SceneryPiece {
    std::string Name;
    void (*Build)(Model& model);
};

std::vector<SceneryPiece> Vehicles();
// Of these the wild sites are put together.
std::vector<SceneryPiece> SiteProps();

}
