/*
 * Declares types of this module by name alone, so that headers can refer to them without their
 * definitions, and opens the Engine and Base namespaces to code inside Nimb::Framework.
 */
#pragma once

#include "Base/Interface/Fwd.h"
#include "Base/Scenes/Fwd.h"
#include "Engine/Assets/Fwd.h"
#include "Engine/Interface/Fwd.h"
#include "Engine/Tweens/Fwd.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

using namespace Engine;
using namespace Base;

class FullScreenBlackManager;
class FullScreenWorldScreenShotManager;
class GroupTweener;
class ManagedTexture;
class SimpleFSMController;
class UIElementImageAsync;
class UIElementRawImageAsync;
class UIElementTabButton;
class UIElementTabButtonGroup;
struct ICustomTapHandlerChain;
struct ICustomTween;
struct ISimpleFSM;

}
