#pragma once

#include <string>

#include "Server/Fwd.h"

// What the island shows of each village from afar.
namespace Nimb::Server::Landmarks {

// The building that the owner has chosen, as it stands now, in the middle of the place that a home takes. Empty while
// there is nothing to see of it.
std::string BlocksOf(const GameRules& rules, const Protocol::ProtoVillageDetail& village);
// Neighbours take turns with what they choose.
const Protocol::ProtoSegment& Choose(const Protocol::ProtoVillageDetail& village, int seed,
                                     const SampleVillage& drawing);

}
