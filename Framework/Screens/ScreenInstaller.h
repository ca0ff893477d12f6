#pragma once

#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework::ScreenInstaller {

// Binds all that opens screens. Needs what SystemInstaller binds, and the texts. Hidden popups wait below the root.
void InstallBindings(Container& container, RectTransform& uiRoot);
// With templates that the scene brings.
void InstallBindings(Container& container, RectTransform& uiRoot, const PopupAssetCatalog& assetCatalog);

}
