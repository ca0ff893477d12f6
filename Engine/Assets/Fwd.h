#pragma once

#include "Engine/Objects/Fwd.h"

namespace Nimb::Engine {

class AssetBundle;
class AssetCatalog;
class AssetFolder;
class IAssetLocator;
struct AssetKind;
struct AssetLocation;

}
