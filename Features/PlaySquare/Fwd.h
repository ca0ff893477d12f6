#pragma once

#include "Features/MapEditor/Editing/Fwd.h"

// Where players find the games that others have made, and keep their own.
namespace Nimb::Game {

class MyPlayMapListServant;
enum class PlayMapCellState;

}
