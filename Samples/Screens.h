#pragma once

#include <string>

namespace Nimb::Samples {

// Shows a default screen by its address, over those that are open.
void OpenScreen(const std::string& address);

}
