/*
 * Declares graphics classes by name and opens the shared namespaces, so that headers needn't
 * include the full definitions.
 */
#pragma once

#include "Framework/Assets/Fwd.h"

namespace Nimb::Game {

using namespace Engine;
using namespace Base;
using namespace Data;
using namespace Framework;

class CameraCallbackReceiver;
class CustomModuleSystem;
class MeshRendererManipulator;
class PostProcessApplier;
class PostProcessFlag;
class SSOutlineFeed;
class SceneLightDeactivateFlag;
struct IMeshRendererModification;

}
