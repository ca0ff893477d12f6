#pragma once

#include <string>

#include "Server/Fwd.h"

// Both players keep each other: one among those whom he follows, the other among his followers.
namespace Nimb::Server::Follows {

void Count(Saves::Player& player);
// Nobody keeps a place for somebody who leaves for good.
void EndAll(PlayerStore& players, const std::string& leaving);

}
