#pragma once

#include "Framework/Assets/Fwd.h"

namespace Nimb::Framework::AssetInstaller {

// The looks of items, blocks and buildings, out of the groups that the title scene has loaded. Needs the tables.
void InstallBindings(Container& container, const AssetBundlesForMainScene& bundles);
// What is chosen by hand, and stands in the asset catalog by the name of its class.
void InstallSettings(Container& container);

}
