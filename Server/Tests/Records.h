#pragma once

#include <string>

#include "Model/Records/Fwd.h"

namespace Nimb::Server {

// All that the requests of the tests can change, as text.
std::string Describe(const Model::RecordCollection& records);

}
