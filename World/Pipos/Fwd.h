/*
 * Forward declarations let headers name these types without including them; the using directives
 * open the lower layers' namespaces.
 */
#pragma once

#include "Framework/Assets/Fwd.h"

namespace Nimb::Game {

using namespace Engine;
using namespace Base;
using namespace Data;
using namespace Framework;

class PipoAppearanceServiceCollection;
class PipoAssetBundle;
class PipoBaseSkeleton;
class PipoMaterialSet;
class PipoStreetDetailSkeleton;
struct IPipoFadeOwner;
struct PipoAppearanceAsset;

}
