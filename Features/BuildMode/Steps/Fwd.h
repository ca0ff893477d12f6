#pragma once

#include "Data/Tables/Fwd.h"

// The order in which a building is put up. It needs nothing but lists of blocks and tables, so that the game server can
// tell it as well.
namespace Nimb::Game {

using namespace Base;
using namespace Data;

class BlueprintTutorialCreator;
struct ConnectionAnalyzeResult;

}
