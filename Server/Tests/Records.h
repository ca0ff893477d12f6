#pragma once

#include <string>

#include "Model/Records/Fwd.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// All that the requests of the tests can change, as text.
std::string Describe(const Model::RecordCollection& records);

// Money and things, as the game knows them and as the server has saved them.
std::string DescribeBelongings(const Model::RecordCollection& records);
std::string DescribeBelongings(const Saves::Player& player);

}
