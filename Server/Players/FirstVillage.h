#pragma once

#include "Server/Players/NewPlayer.h"

// The village that a player begins with.
namespace Nimb::Server::FirstVillage {

// Nothing but a little land, and the place of the home.
void Begin(Saves::Player& player, const NewPlayer& wish, const GameRules& rules, const SampleVillage& village);
// All buildings stand, the player's Pipos work in the shops, and the fountain is full.
void Build(Saves::Player& player, const NewPlayer& wish, const GameRules& rules, const SampleVillage& village);

}
