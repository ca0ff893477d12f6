#pragma once

#include <optional>
#include <string>

#include "Base/Geometry/Cell.h"
#include "Server/Fwd.h"

// Where villages lie on the island. Places are told as the ids of their cells.
namespace Nimb::Server::Places {

// The place that a new village takes. Throws a Refusal when the island is full.
std::string ForNumber(PlayerStore& players, int number);
// The free place that is nearest to the cell. Throws a Refusal for a cell without land, and when the island is full.
std::string NearestTo(PlayerStore& players, const GCell2& cell);

}
