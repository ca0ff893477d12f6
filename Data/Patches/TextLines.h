#pragma once

#include <string>
#include <vector>

#include "Data/Patches/Fwd.h"

namespace Nimb::Data {

// At least one. The ends of lines may be those of any system.
std::vector<std::string> ToLines(std::string text);

}
