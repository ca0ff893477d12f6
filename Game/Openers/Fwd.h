#pragma once

#include "Model/Events/Fwd.h"
#include "World/Pipos/Fwd.h"

// What features ask of each other without knowing each other.
namespace Nimb::Game {

using namespace Model;
// Not that of drawing.
using Model::CommandList;

struct IVillageRoamingStartService;

}
