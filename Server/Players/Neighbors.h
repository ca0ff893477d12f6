#pragma once

#include "Server/Players/NewPlayer.h"

// Players without a client, whose villages lie around those of the others.
namespace Nimb::Server::Neighbors {

void Add(PlayerStore& players, int count, UtcTime now);
// Some of what stands in their villages is for sale.
void PublishBlueprints(PlayerStore& players, const GameRules& rules, int count, UtcTime now);
// What somebody new is called, and how the village looks.
NewPlayer Describe(const std::string& mid, int number, const std::string& cellId, UtcTime now);

}
