#pragma once

#include <string>
#include <vector>

#include "Engine/DefaultScreens/Fwd.h"
#include "Engine/Injection/Fwd.h"

namespace Nimb::Engine {

// Lets the catalog answer to the addresses of all registered screens and override files. May be repeated. An address
// that begins with "UI" and is known to nobody is logged and gives an empty object, so that whoever waits for the
// screen goes on.
void AddScreens(AssetCatalog& catalog);

// Opens every registered screen for a few frames, with its services from the container. Tells which fields stay empty
// that should not, and which screens cannot be opened.
std::vector<std::string> FindScreenFaults(Container& container);
// The same for these screens alone.
std::vector<std::string> FindScreenFaults(Container& container, const std::vector<std::string>& addresses);

}
