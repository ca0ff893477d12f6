#pragma once

#include "Network/World/Fwd.h"

// What the game asks about players, and what they own, buy, win and share.
namespace Nimb::Network {

struct IUserQueryApi;
struct ICellSimpleRepo;

}

namespace Nimb::Protocol {

struct CellSimple;

}
