#pragma once

#include <string>

#include "Server/Fwd.h"

// Players become creators by building an attraction on a theme.
namespace Nimb::Server::CreatorChallenge {

// On the building site.
void Start(Caller& caller, const std::string& segment);
void SelectTheme(Caller& caller, const std::string& theme);
// Does nothing for other attractions than that of the challenge.
void TryComplete(Caller& caller, const std::string& segment);

}
