#pragma once

#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

namespace TableInstaller {

// Binds all tables and settings that are registered. Each file is read when something first asks for it.
void InstallBindings(Container& container, ITableLoader& tableLoader);

}

namespace JoinedTableInstaller {

// Binds the tables that are made from others. Some also need the TextRepo and an IRestrictAreaChecker.
void InstallBindings(Container& container);

}

namespace GeneralSettingsPropertyInstaller {

// Binds parts of the general settings as services of their own, some of them under a name.
void InstallBindings(Container& container);

}

}
