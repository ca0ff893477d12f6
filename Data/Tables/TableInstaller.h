#pragma once

#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

namespace TableInstaller {

// Binds all tables and settings that are registered. Each file is read when something first asks for it.
void InstallBindings(Container& container, ITableLoader& tableLoader);

}

namespace GeneralSettingsPropertyInstaller {

// Binds parts of the general settings as services of their own, some of them under a name.
void InstallBindings(Container& container);

}

}
