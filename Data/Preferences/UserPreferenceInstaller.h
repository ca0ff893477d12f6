#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Data/Preferences/Fwd.h"

namespace Nimb::Data::UserPreferenceInstaller {

// For the player who is logged in, whose id is bound as "PlayerMid".
void InstallBindings(Container& container);
// Opens the account's preferences and binds them and a registry for each table. Throws a SqliteException.
void InstallBindings(Container& container, const Mid& mid);

}
