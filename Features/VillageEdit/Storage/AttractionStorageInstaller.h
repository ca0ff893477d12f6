#pragma once

#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game::AttractionStorageInstaller {

// For the container of an edit, which has all else that an edit needs.
void InstallBindings(Container& edit);

}
